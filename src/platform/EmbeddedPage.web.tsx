import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { EmbeddedPageProps } from './embeddedPageProps';

/** All that a bank's page needs, except taking the application's place. */
const ALLOWED =
  'allow-forms allow-scripts allow-same-origin allow-popups allow-popups-to-escape-sandbox allow-top-navigation-to-custom-protocols';

/** A foreign page that fills the space it is given. */
export function EmbeddedPage({ url, label, loading, onMessage }: EmbeddedPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [isLoaded, setLoaded] = useState(false);

  const receive = useEffectEvent(({ source, data }: MessageEvent) => {
    // Any window may post messages. Those of this frame count wherever it has moved meanwhile, as
    // banks do to confirm a card.
    if (source !== frame.current?.contentWindow) return;
    if (typeof data === 'string') onMessage?.(data);
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  return (
    <>
      {!isLoaded && loading}
      <iframe
        ref={frame}
        src={url}
        title={label}
        sandbox={ALLOWED}
        allow="payment"
        onLoad={() => setLoaded(true)}
        style={{ flex: 1, width: '100%', border: 0, display: isLoaded ? 'block' : 'none' }}
      />
    </>
  );
}
