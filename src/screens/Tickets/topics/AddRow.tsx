import { StyleSheet } from 'react-native';
import { PageRow, type PageRowProps } from '#/components/rows/PageRow';
import { layout } from '#/components/style/theme';

/** Adds one more of the things that a form asks about. */
export const AddRow = (props: Pick<PageRowProps, 'title' | 'onPress' | 'disabled'>) => (
  <PageRow {...props} iconName="plus" isLastElement style={styles.row} />
);

const styles = StyleSheet.create({
  row: { marginTop: 8, marginHorizontal: -layout.PAGE_PADDING },
});
