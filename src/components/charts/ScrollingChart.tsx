import { scaleLinear } from 'd3-scale';
import { type ReactNode, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { formatMoney, toKopecks } from '#/core/money';
import { useMonthScrolling } from './useMonthScrolling';

/** Where content is drawn: the middle of each month, and the height of each value. */
export interface Plot {
  width: number;
  height: number;
  x: (index: number) => number;
  y: (value: number) => number;
}

interface Props {
  /** From left to right: what stands over each month, and what is read out. */
  months: { label: string; description: string }[];
  selected: number;
  onSelect: (index: number) => void;
  /** The least width of a month. */
  step: number;
  /** The least and the largest value of all months. */
  min?: number;
  max: number;
  /** What the values are: stands over their axis. */
  unit: string;
  children: (plot: Plot) => ReactNode;
}

const HEIGHT = 170;
const TOP = 12;
const LABELS = 36;
const TICK = fonts.FONT_C12.lineHeight;
/** The chart around the letters doesn't grow; what they say also stands below it. */
const LARGEST = 1.3;
const keySteps: Partial<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};

/**
 * The frame of charts that show months: they move sideways behind a fixed axis of values. A month is
 * chosen by a press, by keys, or by scrolling until it rests in the middle.
 */
export function ScrollingChart({
  months,
  selected,
  onSelect,
  step: leastStep,
  min = 0,
  max,
  unit,
  children,
}: Props) {
  const [width, setWidth] = useState(0);
  const count = months.length;
  const step = Math.max(leastStep, width / count);
  const isFlat = min === max;
  const y = scaleLinear([min, isFlat ? min + 1 : max], [HEIGHT, TOP]);
  const ticks = isFlat ? [min] : y.ticks(3);

  const select = (index: number) => {
    const place = Math.min(Math.max(index, 0), count - 1);
    if (place !== selected) onSelect(place);
  };
  const scrolling = useMonthScrolling({ step, count, width }, selected, select);

  return (
    <View
      accessible
      role="slider"
      tabIndex={0}
      aria-label={unit}
      aria-valuemin={1}
      aria-valuemax={count}
      aria-valuenow={selected + 1}
      aria-valuetext={months[selected]?.description}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent: { actionName } }) =>
        select(selected + (actionName === 'increment' ? 1 : -1))
      }
      onKeyDown={(event) => {
        const move = keySteps[event.nativeEvent.key];
        if (!move) return;
        event.preventDefault();
        select(selected + move);
      }}
      style={styles.frame}
    >
      <View style={styles.plot}>
        {ticks.map((tick) => (
          <View key={tick} style={[styles.line, { top: LABELS + y(tick) }]} />
        ))}
        <ScrollView
          {...scrolling}
          horizontal
          tabIndex={-1}
          showsHorizontalScrollIndicator={false}
          snapToInterval={step}
          decelerationRate="fast"
          scrollEventThrottle={16}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          {width > 0 && (
            <View style={{ width: step * count }}>
              <View
                style={[
                  styles.mark,
                  { left: (selected + 0.5) * step - leastStep / 2, width: leastStep },
                ]}
              />
              <View pointerEvents="none" style={styles.content}>
                {children({
                  width: step * count,
                  height: HEIGHT,
                  x: (index) => (index + 0.5) * step,
                  y,
                })}
              </View>
              <View style={styles.months}>
                {months.map(({ label }, index) => (
                  <Pressable
                    // A month may have several bills.
                    key={index}
                    tabIndex={-1}
                    onPress={() => select(index)}
                    style={{ width: step }}
                  >
                    <Text
                      maxFontSizeMultiplier={LARGEST}
                      style={[styles.label, index === selected && styles.chosenLabel]}
                    >
                      {label}
                    </Text>
                  </Pressable>
                ))}
              </View>
            </View>
          )}
        </ScrollView>
      </View>
      <View style={styles.axis}>
        {ticks.map((tick) => (
          <Text
            key={tick}
            maxFontSizeMultiplier={LARGEST}
            style={[styles.tick, { top: LABELS + y(tick) - TICK / 2 }]}
          >
            {formatMoney(toKopecks(tick))}
          </Text>
        ))}
        <Text maxFontSizeMultiplier={LARGEST} style={styles.unit}>
          {unit}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    outlineOffset: -2,
    flexDirection: 'row',
    height: LABELS + HEIGHT + 8,
    marginTop: 12,
  },
  plot: { flex: 1 },
  line: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: 1,
    backgroundColor: colors.SMOKY_WHITE_1,
  },
  mark: {
    position: 'absolute',
    top: 0,
    height: LABELS + HEIGHT,
    borderRadius: 8,
    backgroundColor: '#F1592214',
  },
  content: { position: 'absolute', top: LABELS, left: 0, height: HEIGHT },
  months: { flexDirection: 'row', height: LABELS + HEIGHT },
  label: { ...fonts.FONT_C12, paddingTop: 10, color: inks.GRAY, textAlign: 'center' },
  chosenLabel: { fontWeight: '700', color: colors.GRAYISH_BLUE },
  axis: { paddingLeft: 8, paddingRight: layout.PAGE_PADDING },
  unit: { ...fonts.FONT_C12, paddingTop: 10, color: inks.GRAY, textAlign: 'right' },
  // Takes width, so that the axis is as wide as its longest value, but no height.
  tick: { ...fonts.FONT_C12, marginBottom: -TICK, color: inks.GRAY, textAlign: 'right' },
});
