import { type RefObject, useEffect } from 'react';
import type { ScrollViewInstance } from 'react-native';

/** Lets an ordinary mouse wheel move a row to its sides; at an end the page moves on. */
export function useSidewaysWheel(row: RefObject<ScrollViewInstance | null>) {
  useEffect(() => {
    const element = row.current?.getScrollableNode() as HTMLElement | undefined;
    const turn = (event: WheelEvent) => {
      if (!element || Math.abs(event.deltaX) >= Math.abs(event.deltaY)) return;
      const before = element.scrollLeft;
      element.scrollLeft += event.deltaY;
      if (element.scrollLeft !== before) event.preventDefault();
    };
    element?.addEventListener('wheel', turn, { passive: false });
    return () => element?.removeEventListener('wheel', turn);
  }, [row]);
}
