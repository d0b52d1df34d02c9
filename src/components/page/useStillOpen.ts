import { NavigationContext } from '@react-navigation/native';
import { createContext, use, useLayoutEffect, useRef } from 'react';

/** Whether the sheet around a component is open, and not on its way out. */
export const SheetOpen = createContext(true);

/**
 * Tells, after a wait, whether the page or sheet that began something is still the one in front of
 * the customer. What follows an answer, such as closing a page or asking for more, would otherwise
 * happen to whatever has been opened since.
 */
export function useStillOpen() {
  const navigation = use(NavigationContext);
  const isSheetOpen = use(SheetOpen);
  const isShown = useRef(false);
  useLayoutEffect(() => {
    isShown.current = isSheetOpen;
    return () => {
      isShown.current = false;
    };
  }, [isSheetOpen]);
  return () => isShown.current && (navigation?.isFocused() ?? true);
}
