import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import Svg, { G, Path, Rect } from 'react-native-svg';
import { colors } from '#/components/style/theme';
import { device } from '#/platform/device';

// The same drawing as assets/mark.svg, from which the icons are made.
const SIDE = 64;
const LEAF = 'M0 0A22 22 0 0 1 22-22A22 22 0 0 1 0 0Z';
const LEAVES = [
  { turn: 0, opacity: 1 },
  { turn: 90, opacity: 1 },
  { turn: 180, opacity: 0.4 },
  { turn: 270, opacity: 0.4 },
];

const QUARTER = { duration: 300, rest: 800 };

/** A quarter turn and a rest, for as long as the logo is on screen. */
function useTurning(isTurning: boolean) {
  const [turn] = useState(() => new Animated.Value(0));

  useEffect(() => {
    if (!isTurning) return;
    const steps = [0.25, 0.5, 0.75, 1].flatMap((toValue) => [
      Animated.timing(turn, {
        toValue,
        duration: QUARTER.duration,
        useNativeDriver: !device.isWeb,
      }),
      Animated.delay(QUARTER.rest),
    ]);
    const loop = Animated.loop(Animated.sequence(steps));
    loop.start();
    return () => loop.stop();
  }, [isTurning, turn]);

  return turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
}

interface Properties {
  size: number;
  color?: string;
  /** Something is under way: the leaves turn. */
  isTurning?: boolean;
}

export function Logo({ size, color = colors.WHITE, isTurning = false }: Properties) {
  const rotate = useTurning(isTurning);
  return (
    <View aria-hidden style={{ width: size, height: size }}>
      <Svg width={size} height={size} viewBox={`0 0 ${SIDE} ${SIDE}`}>
        <Rect x={4} y={10} width={9} height={44} rx={4.5} fill={color} />
      </Svg>
      {/* Centred on the point around which the leaves turn. */}
      <Animated.View style={[styles.leaves, { left: (size * 5) / SIDE, transform: [{ rotate }] }]}>
        <Svg width={size} height={size} viewBox={`-32 -32 ${SIDE} ${SIDE}`}>
          {LEAVES.map(({ turn, opacity }) => (
            <G key={turn} rotation={turn}>
              <Path d={LEAF} fill={color} opacity={opacity} />
            </G>
          ))}
        </Svg>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  leaves: { position: 'absolute', top: 0 },
});
