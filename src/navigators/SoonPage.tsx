import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts, layout } from '#/components/style/theme';

/** Stands in for the first page of a tab until that page is built. */
export const SoonPage = () => (
  <View style={styles.page}>
    <Text style={styles.title}>Раздел скоро появится</Text>
    <Text style={styles.text}>Мы уже работаем над ним.</Text>
  </View>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: layout.PAGE_PADDING,
    backgroundColor: colors.WHITE,
  },
  title: { ...fonts.FONT_B20, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  text: { ...fonts.FONT_B15R, color: colors.SLATE_GRAY, textAlign: 'center' },
});
