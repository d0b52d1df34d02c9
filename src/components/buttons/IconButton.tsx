import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable, StyleSheet } from 'react-native';
import { Icon, type IconProps } from '#/components/pictures/Icon';
import { colors, layout } from '#/components/style/theme';

interface Props extends IconProps {
  /** What the button does, for those who don't see the glyph. */
  label: string;
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export const IconButton = ({ label, onPress, disabled, style, color, ...icon }: Props) => (
  <Pressable
    role="button"
    aria-label={label}
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [styles.area, style, pressed && styles.pressed]}
  >
    <Icon {...icon} color={disabled ? colors.GAINSBOROUGH : color} />
  </Pressable>
);

const styles = StyleSheet.create({
  area: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: layout.TOUCH,
    minHeight: layout.TOUCH,
  },
  pressed: { opacity: 0.5 },
});
