/*
 * Draws a warning text in a tinted, rounded box.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts, inks, layout } from '#/components/style/theme';

interface Props {
  text: string;
  /**
   * Changes nothing but the letters' colour: its style comes second in the array and overrides the
   * brown.
   */
  important?: boolean;
  /**
   * Applied last, so it can replace the 24 of space above the box.
   */
  style?: StyleProp<ViewStyle>;
}

export const WarningBlock = ({ text, important, style }: Props) => (
  <View style={[styles.box, style]}>
    <Text style={[styles.text, important && styles.important]}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  box: {
    marginTop: 24,
    paddingVertical: 12,
    paddingHorizontal: layout.PAGE_PADDING,
    borderRadius: 8,
    backgroundColor: colors.WHITE_ORANGE,
  },
  text: { ...fonts.FONT_C14, color: colors.BROWN },
  important: { color: inks.RED },
});
