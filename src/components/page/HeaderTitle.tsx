import { StyleSheet, Text, View } from 'react-native';
import { fonts } from '#/components/style/theme';

interface Properties {
  title: string;
  subtitle?: string;
  tintColor?: string;
}

/** The title of a stack's header, also with a smaller second line. */
export const HeaderTitle = ({ title, subtitle, tintColor }: Properties) => (
  <View style={styles.lines}>
    <Text
      role="heading"
      style={[styles.title, { color: tintColor }]}
      numberOfLines={1}
      allowFontScaling={false}
    >
      {title}
    </Text>
    {!!subtitle && (
      <Text
        style={[styles.subtitle, { color: tintColor }]}
        numberOfLines={1}
        allowFontScaling={false}
      >
        {subtitle}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  lines: { gap: 3, paddingHorizontal: 8 },
  title: { ...fonts.FONT_B17S, textAlign: 'center' },
  subtitle: { ...fonts.FONT_C12, textAlign: 'center' },
});
