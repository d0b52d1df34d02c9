/*
 * Draws one bar per month over a plot whose scales come from the caller: x gives the middle of a
 * bar, and differences of y give the heights of its parts. A month without parts gets a thin strip
 * instead.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '#/components/style/theme';
import type { Plot } from './ScrollingChart';

interface Bar {
  /** From the bottom up. */
  parts: { value: number; color: string }[];
}

interface Props {
  bars: Bar[];
  selected: number;
  plot: Plot;
}

/**
 * Half of it is taken off x to centre a bar: with x at 100 the bar begins at 83.
 */
const WIDTH = 34;

/** What the amount of each month consists of. */
export const StackedBars = ({ bars, selected, plot: { height, x, y } }: Props) =>
  bars.map(({ parts }, index) => (
    <View
      key={x(index)}
      style={[styles.bar, { left: x(index) - WIDTH / 2, bottom: height - y(0) }]}
    >
      <View style={[styles.parts, index !== selected && styles.other]}>
        {parts.map(({ value, color }, place) => (
          <View key={place} style={{ height: y(0) - y(value), backgroundColor: color }} />
        ))}
        {!parts.length && <View style={styles.nothing} />}
      </View>
    </View>
  ));

/**
 * The fading sits on the inner view, so the white backing of the bar stays opaque.
 */
const styles = StyleSheet.create({
  // Lines behind the chart don't shine through the pale bars.
  bar: {
    position: 'absolute',
    width: WIDTH,
    overflow: 'hidden',
    borderTopLeftRadius: 5,
    borderTopRightRadius: 5,
    backgroundColor: colors.WHITE,
  },
  parts: { flexDirection: 'column-reverse' },
  other: { opacity: 0.4 },
  nothing: { height: 3, backgroundColor: colors.DIM_GRAY },
});
