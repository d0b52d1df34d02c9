/*
 * Lists titled values in two columns, or in one when letters are large. An entry can carry a
 * coloured dot that ties it to its part of the chart, and can be pressable.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { useLargeLetters } from '#/components/style/letters';
import { colors, fonts, layout } from '#/components/style/theme';

interface LegendEntry {
  title: string;
  value: string;
  valueColor?: string;
  /** Of the part of the chart that the entry explains. */
  color?: string;
  onPress?: () => void;
}

/** The figures of a chosen month, two beside each other. */
export const ChartLegend = ({ entries }: { entries: LegendEntry[] }) => (
  <View style={styles.legend}>
    {entries.map((entry, index) => (
      // Several may have one title; none moves.
      <Entry key={index} {...entry} />
    ))}
  </View>
);

function Entry({ title, value, valueColor = colors.GRAYISH_BLUE, color, onPress }: LegendEntry) {
  // The hook is called here, ahead of the return that depends on `onPress`, so that it runs in
  // every render.
  const look = [styles.entry, useLargeLetters() && styles.wide];
  const content = (
    <>
      {color && <View style={[styles.dot, { backgroundColor: color }]} />}
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text style={[styles.value, { color: valueColor }]}>{value}</Text>
      </View>
    </>
  );
  // Without an action the entry stays a plain view, since `Touchable` would give it the role of a
  // button.
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <Touchable onPress={onPress} style={look}>
      {content}
    </Touchable>
  );
}

/**
 * Two entries of 50% fill a line exactly, so the space between columns is padding inside the
 * entry; a column gap would push the second one onto the next line.
 */
const styles = StyleSheet.create({
  legend: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8, padding: layout.PAGE_PADDING },
  entry: { flexDirection: 'row', gap: 8, width: '50%', minHeight: layout.TOUCH, paddingRight: 8 },
  wide: { width: '100%' },
  dot: { width: 10, height: 10, marginTop: 4, borderRadius: 5 },
  texts: { flex: 1 },
  title: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  value: fonts.FONT_B15S,
});
