/*
 * Makes a glyph pressable over an area of at least `layout.TOUCH` both ways, however small the
 * glyph itself is.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { Icon, type IconProps } from '#/components/pictures/Icon';
import { colors, layout } from '#/components/style/theme';
import { Touchable } from './Touchable';

interface Props extends IconProps {
  /** What the button does, for those who don't see the glyph. */
  label: string;
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * `color` is taken out of the icon's props so that the disabled grey can replace it; the name and
 * the size pass through untouched.
 */
export const IconButton = ({ label, onPress, disabled, style, color, ...icon }: Props) => (
  <Touchable aria-label={label} disabled={disabled} onPress={onPress} style={[styles.area, style]}>
    <Icon {...icon} color={disabled ? colors.GAINSBOROUGH : color} />
  </Touchable>
);

const styles = StyleSheet.create({
  area: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: layout.TOUCH,
    minHeight: layout.TOUCH,
  },
});
