import { useRoute } from '@react-navigation/native';
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { fonts } from '#/components/style/theme';
import { device } from '#/platform/device';

interface Properties {
  title: string;
  subtitle?: string;
  /** Cuts a long subtitle at its start. */
  keepsEnd?: boolean;
  tintColor?: string;
}

/** The title of a stack's header, also with a smaller second line. */
export const HeaderTitle = ({ title, subtitle, keepsEnd, tintColor }: Properties) => (
  <View style={styles.lines}>
    <Text
      id={useRoute().key}
      role="heading"
      style={[styles.title, { color: tintColor }]}
      numberOfLines={subtitle ? 1 : 2}
      allowFontScaling={false}
    >
      {title}
    </Text>
    {!!subtitle && (
      <Text
        style={[styles.subtitle, keepsEnd && cutAtStart, { color: tintColor }]}
        numberOfLines={1}
        ellipsizeMode={keepsEnd ? 'head' : 'tail'}
        allowFontScaling={false}
      >
        {keepsEnd && device.isWeb ? `\u2066${subtitle}\u2069` : subtitle}
      </Text>
    )}
  </View>
);

// Browsers cut a text where its line ends: on the left if it runs from right to left, as the frame
// does here; the marks around the text keep its own letters in order.
const cutAtStart: TextStyle | false = device.isWeb && { writingDirection: 'rtl' };

const styles = StyleSheet.create({
  lines: { gap: 3, paddingHorizontal: 8 },
  title: { ...fonts.FONT_B17S, textAlign: 'center' },
  subtitle: { ...fonts.FONT_C12, textAlign: 'center' },
});
