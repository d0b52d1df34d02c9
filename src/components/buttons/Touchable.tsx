import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

interface Props extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
}

/** Anything to press that isn't drawn as a button: it turns pale while it is held. */
export const Touchable = ({ style, ...rest }: Props) => (
  <Pressable
    role="button"
    {...rest}
    style={({ pressed }) => [style, pressed && { opacity: 0.5 }]}
  />
);
