import { type ReactElement, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { Message } from '#/components/messages/Message';
import { List } from './List';
import { Loading } from './Loading';
import { PullToRefresh } from './PullToRefresh';
import type { usePages } from './usePages';

interface Props<Row> {
  /** What `usePages` returned. */
  pages: Omit<ReturnType<typeof usePages<Row>>, 'count'>;
  keyOf: (row: Row) => string;
  renderRow: (row: Row, index: number, isLast: boolean) => ReactElement;
  /** What to say, or show, when the whole list is there and has no rows. */
  empty: string | ReactElement;
  /** What to say when a page of it could not be loaded. */
  failure?: string;
  header?: ReactElement;
}

/** Loads on while the customer scrolls; what is there stays when a further page fails. */
export function PagedList<Row>({
  pages,
  keyOf,
  renderRow,
  empty,
  failure = 'Не удалось загрузить данные',
  header,
}: Props<Row>) {
  const { rows, state } = pages;
  const visible = useRef(0);
  const rest = {
    loading: <Loading />,
    waiting: undefined,
    failed: <Message text={failure} onRetry={pages.retry} />,
    end: rows.length ? undefined : typeof empty === 'string' ? <Message text={empty} /> : empty,
  }[state];

  return (
    <List
      data={rows}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => renderRow(item, index, index === rows.length - 1)}
      contentContainerStyle={state !== 'waiting' && styles.content}
      refreshControl={<PullToRefresh onRefresh={pages.refresh} />}
      ListHeaderComponent={header}
      ListFooterComponent={rest}
      ListFooterComponentStyle={styles.rest}
      onEndReached={pages.loadMore}
      onEndReachedThreshold={1}
      // A page that its first rows don't fill can't be scrolled on.
      onLayout={({ nativeEvent }) => {
        visible.current = nativeEvent.layout.height;
      }}
      onContentSizeChange={(_, height) => {
        if (height < visible.current) pages.loadMore();
      }}
    />
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1 }, rest: { flexGrow: 1 } });
