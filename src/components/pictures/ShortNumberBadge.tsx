import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts, inks } from '#/components/style/theme';

/** Stands for an account or a contract at the left end of a row: the last digits of its number. */
export const ShortNumberBadge = ({ text }: { text: string }) => (
  <View style={styles.disc}>
    <Text maxFontSizeMultiplier={1.2} style={styles.text}>
      *{text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: inks.ORANGE,
  },
  text: { ...fonts.FONT_T11, color: colors.WHITE },
});
