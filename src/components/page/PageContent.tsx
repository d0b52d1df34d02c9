import type { ViewProps } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { colors } from '#/components/style/theme';
import { useIsTablet } from '#/platform/device';

interface Props extends ViewProps {
  /** Keeps forms and buttons as narrow on wide screens as they are on a phone. */
  narrowed?: boolean;
}

/** The content of a page: fills it down to the bottom edge. */
export function PageContent({ narrowed, style, ...rest }: Props) {
  const isTablet = useIsTablet();
  return <View {...rest} style={[styles.content, narrowed && isTablet && styles.narrow, style]} />;
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, width: '100%', backgroundColor: colors.WHITE },
  narrow: { alignSelf: 'center', maxWidth: 440 },
});
