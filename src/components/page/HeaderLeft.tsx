import { Pressable, StyleSheet, Text } from 'react-native';
import { fonts, layout } from '#/components/style/theme';

interface Props {
  title: string;
  onPress: () => void;
  /** Given by the header. */
  tintColor?: string;
}

/** A text button in place of a header's arrow. */
export const HeaderLeft = ({ title, onPress, tintColor }: Props) => (
  <Pressable
    role="button"
    onPress={onPress}
    style={({ pressed }) => [styles.area, pressed && styles.pressed]}
  >
    <Text allowFontScaling={false} style={[fonts.FONT_R17, { color: tintColor }]}>
      {title}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  area: { justifyContent: 'center', minHeight: layout.TOUCH, paddingHorizontal: 9 },
  pressed: { opacity: 0.5 },
});
