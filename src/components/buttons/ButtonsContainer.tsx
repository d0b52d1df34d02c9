import type { ViewProps } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { layout } from '#/components/style/theme';
import { useIsTablet } from '#/platform/device';

/** The buttons of a form: where a thumb reaches them best, or right below it on wide windows. */
export function ButtonsContainer({ style, ...rest }: ViewProps) {
  const isTablet = useIsTablet();
  return <View {...rest} style={[styles.container, !isTablet && styles.low, style]} />;
}

const styles = StyleSheet.create({
  container: {
    alignSelf: 'center',
    gap: 8,
    width: '100%',
    maxWidth: 440,
    padding: layout.PAGE_PADDING,
    paddingTop: 40,
  },
  low: { flexGrow: 1, justifyContent: 'flex-end' },
});
