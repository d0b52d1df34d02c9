import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { device } from '#/platform/device';
import { useReducedMotion } from './useReducedMotion';

/** For pictures that are alive: goes softly from -1 to 1 and back while the page is in sight. */
export function useSway(duration: number) {
  const [sway] = useState(() => new Animated.Value(0));
  const isInSight = useIsFocused();
  const isReduced = useReducedMotion();
  const isMoving = isInSight && !isReduced;

  useEffect(() => {
    if (!isMoving) return;
    const go = (toValue: number) =>
      Animated.timing(sway, {
        toValue,
        duration,
        easing: Easing.inOut(Easing.sin),
        useNativeDriver: !device.isWeb,
        isInteraction: false,
      });
    // Every round begins where the last one ended.
    const movement = Animated.loop(Animated.sequence([go(1), go(-1)]), {
      iterations: -1,
      resetBeforeIteration: false,
    });
    movement.start();
    return () => movement.stop();
  }, [isMoving, sway, duration]);

  return sway;
}
