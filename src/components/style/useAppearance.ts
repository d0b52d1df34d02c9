import { useEffect, useEffectEvent, useState } from 'react';
import { Animated } from 'react-native';
import { moveTo } from './motion';

/**
 * Keeps something on the screen until it has moved out. `shown` goes from 0 to 1 and back. While it
 * moves it takes no presses: a second one was meant for what was there before.
 */
export function useAppearance(visible: boolean, onGone?: () => void) {
  const [shown] = useState(() => new Animated.Value(0));
  const [isPresent, setPresent] = useState(visible);
  if (visible && !isPresent) setPresent(true);
  const [isInPlace, setInPlace] = useState(false);

  const arrive = useEffectEvent(() => {
    setInPlace(visible);
    if (visible || !isPresent) return;
    setPresent(false);
    onGone?.();
  });

  useEffect(() => {
    const movement = moveTo(shown, visible ? 1 : 0);
    movement.start(({ finished }) => {
      if (finished) arrive();
    });
    return () => movement.stop();
  }, [visible, shown]);

  return { shown, isPresent, isMoving: !visible || !isInPlace };
}
