/*
 * Draws a centred column: a picture, a heading and, where given, an explanation and one button. It
 * keeps no state and goes nowhere by itself; what follows a press is up to the caller's handler.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { useArrival } from '#/components/page/useArrival';
import { SvgSuccess } from '#/components/pictures/SvgSuccess';
import { colors, fonts, layout } from '#/components/style/theme';

interface Props {
  title: string;
  /**
   * Missing or empty, it adds no line and no gap.
   */
  text?: string;
  /** What the button that ends it says. */
  button?: string;
  /**
   * Without it the button is still drawn, but a press does nothing; without `button` it is never
   * called.
   */
  onPress?: () => void;
}

/** Tells that something has worked, and what follows from it. */
export const Success = ({ title, text, button, onPress = () => {} }: Props) => (
  <View ref={useArrival()} style={styles.content}>
    <SvgSuccess />
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    {!!text && <Text style={styles.text}>{text}</Text>}
    {!!button && <Button title={button} onPress={onPress} style={styles.button} />}
  </View>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 16, padding: layout.PAGE_PADDING },
  title: { ...fonts.FONT_H3, maxWidth: 440, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  text: { ...fonts.FONT_B15R, maxWidth: 440, color: colors.SIGNAL_BLACK, textAlign: 'center' },
  button: { width: '100%', maxWidth: 440 },
});
