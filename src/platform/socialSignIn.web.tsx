import { useEffect, useEffectEvent } from 'react';
import type { SocialPageProps } from './socialPageProps';

export const hasApple = false;

export const signInWithApple = async (): Promise<string | undefined> => undefined;

/** Browsers tell where another window is only while it shows a page of the same server. */
export const canReturnTo = (address: string) => address.startsWith(window.location.origin);

function addressOf(page: Window) {
  try {
    return page.location.href;
  } catch {
    return '';
  }
}

/** Networks don't let themselves be embedded: their page gets a window of its own. */
export function SocialPage({ url, returnsTo, loading, onReturn, onLeave }: SocialPageProps) {
  const end = useEffectEvent((address?: string) => (address ? onReturn(address) : onLeave()));

  useEffect(() => {
    const page = window.open(url, '_blank', 'popup,width=480,height=640');
    if (page) page.opener = null;
    const leave = () => {
      clearInterval(timer);
      page?.close();
    };
    const look = () => {
      // A window that the browser has kept from opening brings back as little as a refusal.
      const address = page ? addressOf(page) : returnsTo;
      const isBack = address.startsWith(returnsTo);
      if (!isBack && !page?.closed) return;
      leave();
      end(isBack ? address : undefined);
    };
    const timer = setInterval(look, 200);
    return leave;
  }, [url, returnsTo]);

  return loading;
}
