import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { moveTo } from '#/components/style/motion';
import { colors, layout } from '#/components/style/theme';

interface Props {
  /** Where its upper edge may rest, in points below the parent's: from open to closed. */
  stops: number[];
  /** Follows the upper edge while it moves. */
  onMove: (top: number) => void;
  children: ReactNode;
}

/** How far a sheet that is let go while it moves would still have gone, in milliseconds. */
const SWING = 150;

/** A panel over the lower part of a page, to be drawn up in steps. It never goes away. */
export function StopSheet({ stops, onMove, children }: Props) {
  const lowest = stops.length - 1;
  const [stop, setStop] = useState(lowest);
  const rest = stops[stop] ?? 0;
  const [top] = useState(() => new Animated.Value(rest));

  const report = useEffectEvent(onMove);
  useEffect(() => {
    const listener = top.addListener(({ value }) => report(value));
    return () => top.removeListener(listener);
  }, [top]);

  // Also when the window has changed its height.
  useEffect(() => moveTo(top, rest).start(), [top, rest]);

  const latest = useRef({ stops, rest });
  useEffect(() => {
    latest.current = { stops, rest };
  });
  // The page is drawn anew at every movement: one responder has to see the whole gesture.
  const [dragging] = useState(() =>
    PanResponder.create({
      // Also from a button on the sheet, once the finger moves.
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
        Math.abs(dy) > Math.max(5, Math.abs(dx)),
      onPanResponderMove: (_, { dy }) => top.setValue(Math.max(latest.current.rest + dy, 0)),
      onPanResponderRelease: (_, { dy, vy }) => {
        const { stops, rest } = latest.current;
        const aim = rest + dy + vy * SWING;
        const distances = stops.map((place) => Math.abs(place - aim));
        const nearest = distances.indexOf(Math.min(...distances));
        setStop(nearest);
        moveTo(top, stops[nearest] ?? 0).start();
      },
      onPanResponderTerminate: () => moveTo(top, latest.current.rest).start(),
    }),
  );

  return (
    <Animated.View
      {...dragging.panHandlers}
      style={[styles.panel, { transform: [{ translateY: top }] }]}
    >
      <Pressable
        role="button"
        aria-label={stop > 0 ? 'Развернуть' : 'Свернуть'}
        aria-expanded={stop !== lowest}
        onPress={() => setStop(stop > 0 ? stop - 1 : lowest)}
        style={styles.grip}
      >
        <View style={styles.grabBar} />
      </Pressable>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: colors.WHITE,
    // A mouse that selects text drags nothing.
    userSelect: 'none',
    boxShadow: '0 -2px 12px rgba(0, 0, 0, 0.15)',
  },
  grip: { alignItems: 'center', height: layout.TOUCH - 16, paddingTop: 8 },
  grabBar: { width: 36, height: 4, borderRadius: 2, backgroundColor: colors.SILVER },
});
