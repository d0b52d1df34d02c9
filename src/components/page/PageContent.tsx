import type { ViewProps } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { colors } from '#/components/style/theme';

interface Props extends ViewProps {
  /** Keeps forms and buttons as narrow on wide windows as they are on a phone. */
  narrowed?: boolean;
  /** Keeps what stands at both ends of a row in one view on wide windows. */
  column?: boolean;
}

/** The content of a page: fills it down to the bottom edge. */
export function PageContent({ narrowed, column, style, ...rest }: Props) {
  return (
    <View
      {...rest}
      style={[styles.content, narrowed && styles.narrow, column && styles.column, style]}
    />
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, width: '100%', backgroundColor: colors.WHITE },
  column: { alignSelf: 'center', maxWidth: 640 },
  narrow: { alignSelf: 'center', maxWidth: 440 },
});
