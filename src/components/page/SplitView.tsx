import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '#/components/style/theme';

interface Props {
  master?: ReactNode;
  /** Keeps all that is typed in it while the left pane comes and goes. */
  detail: ReactNode;
}

/** Two panes side by side: equal, but the left one is never wider than a phone's list needs. */
export const SplitView = ({ master, detail }: Props) => (
  <View style={styles.row}>
    {master && <View style={styles.master}>{master}</View>}
    <View style={styles.detail}>{detail}</View>
  </View>
);

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row' },
  master: {
    flex: 1,
    maxWidth: 400,
    borderRightWidth: 1,
    borderRightColor: colors.GAINSBOROUGH,
  },
  detail: { flex: 1, overflow: 'hidden' },
});
