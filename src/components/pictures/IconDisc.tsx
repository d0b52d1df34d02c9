import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colors } from '#/components/style/theme';
import { Icon, type IconProps } from './Icon';

/** The width of a row's disc. */
export const DISC = 40;

interface Props extends IconProps {
  /** The width of the disc, where `size` is that of the glyph. */
  disc?: number;
  backgroundColor?: string;
  /** Work takes the place of the glyph. */
  isBusy?: boolean;
}

/** A glyph on a coloured disc. */
export const IconDisc = ({
  disc = DISC,
  backgroundColor = colors.CARROT_ORANGE,
  color = colors.WHITE,
  isBusy,
  ...icon
}: Props) => (
  <View
    style={[styles.disc, { width: disc, height: disc, borderRadius: disc / 2, backgroundColor }]}
  >
    {isBusy ? <ActivityIndicator color={color} /> : <Icon {...icon} color={color} />}
  </View>
);

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center' },
});
