import { useEffect, useEffectEvent, useState } from 'react';
import { Animated } from 'react-native';
import { useTurn } from '#/components/sheets/useTurn';
import { device } from '#/platform/device';
import { type Focused, focusAgain, lastFocused } from '#/platform/focus';
import { moveTo } from './motion';

/** Phones need a moment after a sheet has been taken off the screen: pickers would go with it. */
const REST = device.isWeb ? 0 : 100;

/**
 * Keeps something on the screen until it has moved out. `shown` goes from 0 to 1 and back. While it
 * moves it should take no presses: they were meant for what was there before. `onGone` may open the
 * next thing.
 */
export function useAppearance(isWanted: boolean, onGone?: () => void) {
  const [shown] = useState(() => new Animated.Value(0));
  const [isPresent, setPresent] = useState(false);
  const [isMoving, setMoving] = useState(true);
  const [isGone, setGone] = useState(true);
  const [opener, setOpener] = useState<Focused>(null);
  const visible = useTurn(isWanted || !isGone) && isWanted;
  if (visible && !isPresent) {
    setPresent(true);
    setGone(false);
    // Before a field that comes with it takes the focus.
    setOpener(lastFocused());
  }

  const arrive = useEffectEvent(() => {
    setMoving(!visible);
    if (visible) return;
    setPresent(false);
    focusAgain(opener);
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

  const leave = useEffectEvent(() => {
    setGone(true);
    onGone?.();
  });
  useEffect(() => {
    if (isPresent || isGone) return;
    const timer = setTimeout(leave, REST);
    return () => clearTimeout(timer);
  }, [isPresent, isGone]);

  return { shown, isPresent: isPresent && !leavesAtOnce, isMoving };
}
