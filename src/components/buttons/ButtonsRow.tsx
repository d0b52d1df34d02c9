import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface Props {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Buttons side by side, each as wide as the other. */
export const ButtonsRow = ({ children, style }: Props) => (
  <View style={[styles.row, style]}>
    {Children.map(children, (button) => button && <View style={styles.place}>{button}</View>)}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, width: '100%', maxWidth: 440 },
  place: { flex: 1 },
});
