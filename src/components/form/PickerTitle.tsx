/*
 * Renders a small caption, inset from the sides by the page's padding and with space added above
 * but not below.
 */
import { StyleSheet, Text } from 'react-native';
import { colors, fonts, layout } from '#/components/style/theme';

/** Stands over a picker. */
export const PickerTitle = ({ text }: { text: string }) => <Text style={styles.title}>{text}</Text>;

const styles = StyleSheet.create({
  title: {
    ...fonts.FONT_C13,
    paddingTop: 12,
    paddingHorizontal: layout.PAGE_PADDING,
    color: colors.BLACK_69,
  },
});
