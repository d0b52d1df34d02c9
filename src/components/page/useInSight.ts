import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { onAppState } from '#/platform/appState';

/**
 * Acts whenever the page comes into sight: opened, returned to, or together with the application.
 * Debts and reading windows change while nobody looks. A new value of `request` asks for it, too.
 */
export function useInSight(action: () => unknown, request?: number) {
  const isFocused = useIsFocused();
  const act = useEffectEvent(action);
  useEffect(() => {
    if (!isFocused) return;
    act();
    return onAppState((state) => {
      if (state === 'active') act();
    });
  }, [isFocused, request]);
}
