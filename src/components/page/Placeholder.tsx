/*
 * Draws pulsing grey bars where content is still loading. The row version sets four of them out as
 * a picture, two lines of text and a value at the right, and announces itself as a single progress
 * bar, since the bars themselves carry no label.
 */
import type { DimensionValue } from 'react-native';
import { Animated, StyleSheet, View } from 'react-native';
import { colors, layout } from '#/components/style/theme';
import { useSway } from '#/components/style/useSway';

interface Props {
  width: DimensionValue;
  height: number;
}

/** A bar that breathes where something is still being loaded. */
export function Placeholder({ width, height }: Props) {
  // A sway of -1 gives an opacity of 0.4, 0 gives 0.7 and 1 gives 1, so within that range the bar
  // never vanishes.
  const opacity = useSway(800).interpolate({ inputRange: [-1, 1], outputRange: [0.4, 1] });
  return <Animated.View style={[styles.bar, { width, height, opacity }]} />;
}

/** Stands for one account row. */
export const AccountPlaceholder = () => (
  <View role="progressbar" aria-label="Загрузка" style={styles.row}>
    <Placeholder width={40} height={40} />
    <View style={styles.texts}>
      <Placeholder width={150} height={18} />
      <Placeholder width="100%" height={13} />
    </View>
    <Placeholder width={60} height={20} />
  </View>
);

/**
 * The radius of 20 turns the 40 by 40 bar into a circle.
 */
const styles = StyleSheet.create({
  bar: { maxWidth: '100%', borderRadius: 20, backgroundColor: colors.SMOKY_WHITE_1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: layout.PAGE_PADDING,
    minHeight: 70,
    paddingHorizontal: layout.PAGE_PADDING,
  },
  texts: { flex: 1, maxWidth: 190, marginRight: 'auto', gap: 4 },
});
