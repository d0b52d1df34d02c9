import { Animated, Easing } from 'react-native';
import { device } from '#/platform/device';

/** A soft movement that doesn't wait for the script, where the platform can do that. */
export const moveTo = (value: Animated.Value, toValue: number, duration = 220) =>
  Animated.timing(value, {
    toValue,
    duration,
    easing: Easing.out(Easing.cubic),
    useNativeDriver: !device.isWeb,
    // Long lists wait with their next rows while an "interaction" runs.
    isInteraction: false,
  });
