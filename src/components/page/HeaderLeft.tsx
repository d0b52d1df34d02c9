import { StyleSheet, Text } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { fonts, layout } from '#/components/style/theme';

interface Props {
  title: string;
  onPress: () => void;
  /** Given by the header. */
  tintColor?: string;
}

/** A text button in place of a header's arrow. */
export const HeaderLeft = ({ title, onPress, tintColor }: Props) => (
  <Touchable onPress={onPress} style={styles.area}>
    <Text allowFontScaling={false} style={[fonts.FONT_R17, { color: tintColor }]}>
      {title}
    </Text>
  </Touchable>
);

const styles = StyleSheet.create({
  area: { justifyContent: 'center', minHeight: layout.TOUCH, paddingHorizontal: 9 },
});
