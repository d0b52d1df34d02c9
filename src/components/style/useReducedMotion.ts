import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

/** The customer has asked the device for less movement. Nothing moves until that is known. */
export function useReducedMotion() {
  const [isReduced, setReduced] = useState(true);
  useEffect(() => {
    AccessibilityInfo.isReduceMotionEnabled().then(setReduced, () => {});
    const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced);
    return () => subscription?.remove();
  }, []);
  return isReduced;
}
