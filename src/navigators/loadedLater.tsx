import { useNavigation } from '@react-navigation/native';
import { type ComponentType, useState } from 'react';
import { Page } from '#/components/page/Page';
import { useInSight } from '#/components/page/useInSight';
import { useLoaded } from '#/components/page/useLoaded';
import { replaceOldBuild } from '#/platform/updates';
import { ready, store } from '#/store/store';

/** The first page has the connection for itself until then. */
const HEAD_START = 3000;

const headStart = () => new Promise((resolve) => setTimeout(resolve, HEAD_START));

/** Older browsers don't tell when they are idle. */
const idle = () =>
  new Promise<void>((resolve) => {
    (globalThis.requestIdleCallback ?? setTimeout)(() => resolve());
  });

let urgent: Promise<unknown> | undefined;
let queue: Promise<unknown> | undefined;

/** Fetches the scripts of pages that may be opened next, one after another. */
function fetchInAdvance(fetch: () => Promise<unknown>) {
  queue = (queue ?? headStart())
    .then(() => urgent)
    .then(idle)
    .then(fetch)
    // Whoever opens the page fetches it again.
    .catch(() => undefined);
}

function ComingPage({ open }: { open: () => Promise<void> }) {
  const { isFocused } = useNavigation();
  const tryOpen = () =>
    open().catch((error) => {
      // Made ready behind another page, it must not take that one away with the old build.
      if (!isFocused()) throw error;
      return replaceOldBuild(error);
    });
  const page = useLoaded(false, tryOpen, { failure: 'Не удалось открыть страницу' });
  useInSight(() => {
    if (page.error) page.onRetry();
  });
  return <Page {...page} />;
}

/**
 * A page whose script is fetched when it is opened, or in advance as soon as the first page has had
 * its time: what few customers open keeps nobody waiting at the start. A rare one is never fetched
 * in advance: it is large.
 */
export function loadedLater(
  load: () => Promise<ComponentType>,
  { isUrgent = false, isRare = false } = {},
): ComponentType {
  let Screen: ComponentType | undefined;
  let coming: Promise<void> | undefined;
  const fetch = () => {
    coming ??= load().then(
      (screen) => {
        Screen = screen;
      },
      (error) => {
        coming = undefined;
        throw error;
      },
    );
    return coming;
  };
  if (isUrgent) {
    // Whoever isn't remembered has to sign in first.
    const isNear = () => store.getState().user.currentAccount !== null;
    urgent = ready
      .then(() => isNear() || headStart())
      .then(fetch)
      .catch(() => undefined);
  } else if (!isRare) fetchInAdvance(fetch);

  // Not `lazy`: React holds back what it has suspended for 300 ms, even when it is there already.
  return function LaterPage() {
    const [Shown, setShown] = useState(() => Screen);
    const open = async () => {
      await fetch();
      setShown(() => Screen);
    };
    return Shown ? <Shown /> : <ComingPage open={open} />;
  };
}
