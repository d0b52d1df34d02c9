/*
 * Lays two circles of the same radius over each other: a full track and, above it, an arc whose
 * dash is the done share of the circumference. The number, or whatever children are given, stands
 * centred over the drawing, which is positioned absolutely and takes no room.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { colors, fonts } from '#/components/style/theme';

interface Props {
  /** How much is done. */
  percent: number;
  radius?: number;
  width?: number;
  /** Stands in the ring in place of the number. */
  children?: ReactNode;
}

export function ProgressRing({ percent, radius = 12, width = 2, children }: Props) {
  // A stroke straddles its circle, so a radius of 12 and a width of 2 reach 13 from the centre,
  // within the 14 that half of 28 allows.
  const size = 2 * (radius + width);
  // At the default radius this is about 75.4, so 25 percent gives a dash of about 18.85. The gap
  // is one whole circumference long, which keeps a second dash from appearing.
  const length = 2 * Math.PI * radius;
  return (
    <View
      role="progressbar"
      aria-valuenow={percent}
      style={[styles.ring, { width: size, height: size }]}
    >
      <Svg width={size} height={size} style={styles.drawing}>
        {[colors.SMOKY_WHITE_1, colors.CARROT_ORANGE].map((color, index) => (
          <Circle
            key={color}
            cx={size / 2}
            cy={size / 2}
            r={radius}
            fill="none"
            stroke={color}
            strokeWidth={width}
            strokeDasharray={`${index ? (length * percent) / 100 : length} ${length}`}
          />
        ))}
      </Svg>
      {children ?? <Text style={styles.number}>{percent}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { alignItems: 'center', justifyContent: 'center' },
  // Fills from the top.
  drawing: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  number: { ...fonts.FONT_T10, color: colors.SIGNAL_BLACK },
});
