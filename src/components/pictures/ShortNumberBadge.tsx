import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts } from '#/components/style/theme';

interface Props {
  /** The last digits of the number. */
  text?: string;
}

/** Stands for an account or a contract, as the end of a card's number does for the card. */
export const ShortNumberBadge = ({ text = '' }: Props) => (
  <View aria-hidden style={styles.disc}>
    <Text allowFontScaling={false} style={styles.text}>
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
    backgroundColor: colors.CARROT_ORANGE,
  },
  text: { ...fonts.FONT_T10, color: colors.WHITE },
});
