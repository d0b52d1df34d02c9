import { Image, StyleSheet, View } from 'react-native';
import { colors } from '#/components/style/theme';
import { Icon } from './Icon';

interface Props {
  /** Address of the customer's picture. */
  source?: string | null;
  size?: number;
  backgroundColor?: string;
}

/** The customer's picture in a circle, or a figure until there is one. */
export const Avatar = ({ source, size = 40, backgroundColor = colors.CARROT_ORANGE }: Props) => (
  <View style={[styles.circle, { width: size, height: size, backgroundColor }]}>
    <Icon name="user" size={size * 0.56} color={colors.WHITE} />
    {!!source && <Image key={source} source={{ uri: source }} style={styles.picture} />}
  </View>
);

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 1000,
  },
  picture: { position: 'absolute', width: '100%', height: '100%' },
});
