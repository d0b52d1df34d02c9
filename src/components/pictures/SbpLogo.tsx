/*
 * Draws a bolt and three letters side by side in one colour; the letters ignore the system's font
 * scale, since the bolt is asked for at a fixed 28.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts } from '#/components/style/theme';
import { Icon } from './Icon';

/** Stands for the fast-payment system. */
export const SbpLogo = () => (
  <View style={styles.badge}>
    <Icon name="bolt" size={28} color={colors.HW_PURPLE} />
    <Text style={styles.name} allowFontScaling={false}>
      СБП
    </Text>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
  name: { ...fonts.FONT_H3, color: colors.HW_PURPLE },
});
