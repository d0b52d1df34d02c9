import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colors } from '#/components/style/theme';

interface Props {
  size?: 'small' | 'large';
}

/** Takes the free space of its parent, or as much as it needs where there is none. */
export const Loading = ({ size = 'large' }: Props) => (
  <View style={styles.container}>
    <ActivityIndicator accessibilityLabel="Загрузка" size={size} color={colors.GRAYISH_BLUE} />
  </View>
);

const styles = StyleSheet.create({
  container: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 12 },
});
