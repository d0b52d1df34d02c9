import { useRef } from 'react';
import { useInSight } from './useInSight';

/**
 * For what a page has loaded and other pages may change: loads it anew when the page is next in sight
 * after that. `source` is what the store keeps of such changes; another one means that there were any.
 */
export function useOutdated(source: unknown, reload: () => Promise<unknown>) {
  const shown = useRef(source);
  useInSight(() => {
    if (shown.current === source) return;
    reload().then(
      () => {
        shown.current = source;
      },
      () => {},
    );
  });
}
