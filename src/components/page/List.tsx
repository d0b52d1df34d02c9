import type { FlatListProps } from 'react-native';
import { FlatList } from 'react-native';

/**
 * A list of any length. Browsers draw no more than the first rows of one that began empty and was
 * scrolled at once: it begins anew with them.
 */
export const List = <Row,>(props: FlatListProps<Row>) => (
  <FlatList key={String(!!props.data?.length)} {...props} />
);
