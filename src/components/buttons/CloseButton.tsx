import type { StyleProp, ViewStyle } from 'react-native';
import { colors } from '#/components/style/theme';
import { IconButton } from './IconButton';

interface Props {
  onPress: () => void;
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** The cross that puts a message or a sheet away. */
export const CloseButton = ({ size = 16, color = colors.SIGNAL_BLACK, ...rest }: Props) => (
  <IconButton name="cross" label="Закрыть" size={size} color={color} {...rest} />
);
