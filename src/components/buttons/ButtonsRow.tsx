/*
 * Shares a row equally among buttons, or stacks them when letters are large. Empty children such
 * as `false` get no wrapper, so they take no share.
 */
import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLargeLetters } from '#/components/style/letters';

interface Props {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Buttons side by side, each as wide as the other. */
export function ButtonsRow({ children, style }: Props) {
  const isColumn = useLargeLetters();
  return (
    <View style={[styles.row, isColumn && styles.column, style]}>
      {Children.map(
        children,
        (button) => button && <View style={!isColumn && styles.place}>{button}</View>,
      )}
    </View>
  );
}

/**
 * At the full width of 440, two buttons get (440 − 8) / 2 = 216 each.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, width: '100%', maxWidth: 440 },
  column: { flexDirection: 'column' },
  place: { flex: 1 },
});
