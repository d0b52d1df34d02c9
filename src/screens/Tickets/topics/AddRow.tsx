import { StyleSheet } from 'react-native';
import { PageRow } from '#/components/rows/PageRow';
import { layout } from '#/components/style/theme';

/** Adds one more of the things that a form asks about. */
export const AddRow = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <PageRow title={title} iconName="plus" isLastElement onPress={onPress} style={styles.row} />
);

const styles = StyleSheet.create({
  row: { marginTop: 8, marginHorizontal: -layout.PAGE_PADDING },
});
