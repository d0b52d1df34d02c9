import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts, layout } from '#/components/style/theme';

export interface InfoRowProps {
  title: string;
  /** Several texts stand on lines of their own. */
  body?: string | string[] | null;
  bodyStyle?: StyleProp<TextStyle>;
}

/** One entry of a page that only informs: what it is, and what it says. */
export const InfoRow = ({ title, body, bodyStyle }: InfoRowProps) => (
  <View style={styles.row}>
    <Text style={styles.title}>{title}</Text>
    {!!body?.length && (
      <Text selectable style={[styles.body, bodyStyle]}>
        {[body].flat().join('\n')}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { paddingBottom: layout.PAGE_PADDING },
  title: { ...fonts.FONT_C14, color: colors.BLACK_69 },
  body: { ...fonts.FONT_B20R, color: colors.SIGNAL_BLACK },
});
