import type { FlatListProps } from 'react-native';
import { FlatList } from 'react-native';

/**
 * A list of any length. Browsers draw no more than the first rows of one that began empty and was
 * scrolled at once: it begins anew with them. Rows are known by their places, since the server's
 * ids may repeat; those that keep something of their own need a better `keyExtractor`.
 */
export const List = <Row,>(props: FlatListProps<Row>) => (
  <FlatList
    key={String(!!props.data?.length)}
    keyExtractor={(_, index) => String(index)}
    {...props}
  />
);
