import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { colors, fonts, layout } from '#/components/style/theme';

interface Props {
  text: string;
  onRetry?: () => void;
  /** A way out that isn't another attempt. */
  button?: { title: string; onPress: () => void };
}

/** Says, in the middle of the free space, why there is nothing to see. */
export const Message = ({ text, onRetry, button }: Props) => (
  <View role={onRetry && 'alert'} style={styles.container}>
    <Text style={styles.text}>{text}</Text>
    {onRetry && <Button title="Повторить" onPress={onRetry} style={styles.button} />}
    {button && <Button {...button} style={styles.button} />}
  </View>
);

const styles = StyleSheet.create({
  container: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: layout.PAGE_PADDING,
    padding: 2 * layout.PAGE_PADDING,
  },
  text: { ...fonts.FONT_R17, maxWidth: 400, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  button: { paddingHorizontal: 40 },
});
