/*
 * Shows how far a block has been watched and reports when the time of the current card is up. Bars
 * before the current one are full and later ones empty. The running bar is mounted inside the
 * current track, so another card gets a new one with its full time.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { colors } from '#/components/style/theme';
import { device } from '#/platform/device';

/**
 * Milliseconds for a card, pauses not counted.
 */
const DURATION = 5000;

interface Props {
  count: number;
  current: number;
  isPaused: boolean;
  /** The time of the current card is up. */
  onEnd: () => void;
}

/** A bar for each card of a block; that of the current one fills while the card is shown. */
export const StoryProgress = ({ count, current, isPaused, onEnd }: Props) => (
  <View style={styles.row}>
    {Array.from({ length: count }, (_, index) => (
      <View key={index} style={styles.track}>
        {index < current && <View style={styles.filled} />}
        {index === current && <Running isPaused={isPaused} onEnd={onEnd} />}
      </View>
    ))}
  </View>
);

function Running({ isPaused, onEnd }: Pick<Props, 'isPaused' | 'onEnd'>) {
  // Outlives a pause, so the bar goes on from where it stopped.
  const [passed] = useState(() => new Animated.Value(0));
  // A pause after 2000 ms leaves 3000 here, and the rest of the bar takes that long.
  const left = useRef(DURATION);
  // Calls the latest `onEnd` without making it a dependency, which would restart the movement
  // whenever the parent renders.
  const end = useEffectEvent(onEnd);

  useEffect(() => {
    if (isPaused) return;
    const begun = Date.now();
    const movement = Animated.timing(passed, {
      toValue: 1,
      duration: left.current,
      easing: Easing.linear,
      useNativeDriver: !device.isWeb,
      isInteraction: false,
    });
    // Stopping also calls this, with `finished` false, so a pause does not turn the card.
    movement.start(({ finished }) => finished && end());
    return () => {
      movement.stop();
      left.current -= Date.now() - begun;
    };
  }, [isPaused, passed]);

  return <Animated.View style={[styles.filled, { transform: [{ scaleX: passed }] }]} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 8 },
  track: { flex: 1, height: 4, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  filled: { flex: 1, backgroundColor: colors.WHITE, transformOrigin: 'left' },
});
