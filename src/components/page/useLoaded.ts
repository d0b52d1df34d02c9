import { useEffect, useEffectEvent, useState } from 'react';

interface Options {
  /** Asks again at every opening; what is there stays in sight meanwhile. */
  isRefreshed?: boolean;
  failure?: string;
}

/**
 * How a page stands with something that the store keeps: asks for it when it's missing, also when
 * the store has given it up meanwhile. What comes back goes to `Page`.
 */
export function useLoaded(
  isKnown: boolean,
  load: () => Promise<unknown>,
  { isRefreshed = false, failure = 'Не удалось загрузить данные' }: Options = {},
) {
  const [course, setCourse] = useState<'loading' | 'done' | 'failed'>(
    isKnown && !isRefreshed ? 'done' : 'loading',
  );
  if (course === 'done' && !isKnown) setCourse('loading');

  const start = useEffectEvent(() => {
    load().then(
      () => setCourse('done'),
      () => setCourse('failed'),
    );
  });
  useEffect(() => {
    if (course === 'loading') start();
  }, [course]);

  return {
    isLoading: !isKnown && course !== 'failed',
    error: !isKnown && course === 'failed' && failure,
    onRetry: () => setCourse('loading'),
  };
}
