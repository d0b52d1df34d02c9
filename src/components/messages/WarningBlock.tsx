import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts, layout } from '#/components/style/theme';

interface Props {
  text: string;
  style?: StyleProp<ViewStyle>;
}

export const WarningBlock = ({ text, style }: Props) => (
  <View style={[styles.box, style]}>
    <Text style={styles.text}>{text}</Text>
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
});
