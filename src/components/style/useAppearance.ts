import { useEffect, useEffectEvent, useState } from 'react';
import { Animated } from 'react-native';
import { device } from '#/platform/device';
import { moveTo } from './motion';

/**
 * Keeps something on the screen until it has moved out. `shown` goes from 0 to 1 and back. While it
 * moves it should take no presses: they were meant for what was there before.
 */
export function useAppearance(visible: boolean, onGone?: () => void) {
  const [shown] = useState(() => new Animated.Value(0));
  const [isPresent, setPresent] = useState(visible);
  const [isMoving, setMoving] = useState(true);
  if (visible && !isPresent) setPresent(true);

  const arrive = useEffectEvent(() => {
    setMoving(!visible);
    if (visible || !isPresent) return;
    setPresent(false);
    onGone?.();
  });

  // Browsers hold the focus in a modal until it's gone, also when the customer types on elsewhere.
  const leavesAtOnce = device.isWeb && !visible;

  useEffect(() => {
    if (leavesAtOnce) {
      shown.setValue(0);
      return arrive();
    }
    const movement = moveTo(shown, visible ? 1 : 0);
    movement.start(({ finished }) => {
      if (finished) arrive();
    });
    return () => movement.stop();
  }, [visible, leavesAtOnce, shown]);

  return { shown, isPresent: isPresent && !leavesAtOnce, isMoving };
}
