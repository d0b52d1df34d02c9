import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { NavigationService } from '#/core/NavigationService';

/**
 * Closes the page that has served its purpose, and never another one: when the customer has gone on
 * to a page above it or to another tab, it closes as soon as it is in front again.
 */
export function useClose() {
  const isFocused = useIsFocused();
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    if (!isOver || !isFocused) return;
    setOver(false);
    NavigationService.goBack();
  }, [isOver, isFocused]);
  return () => setOver(true);
}
