import { type ReactElement, useRef, useState } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { Message } from '#/components/messages/Message';
import { layout } from '#/components/style/theme';
import { goOnAt } from '#/platform/focus';
import { List } from './List';
import { Loading } from './Loading';
import { PullToRefresh } from './PullToRefresh';
import type { usePages } from './usePages';

interface Props<Row> {
  /** What `usePages` returned. */
  pages: ReturnType<typeof usePages<Row>>;
  renderRow: (row: Row, index: number, isLast: boolean) => ReactElement;
  /** What to say, or show, when the whole list is there and has no rows. */
  empty: string | ReactElement;
  /** What to say when a page of it could not be loaded. */
  failure?: string;
  header?: ReactElement;
  /** The button that brings the next page. Without a title the list loads on while it's scrolled. */
  more?: string | null;
}

/** What is there stays when a further page, or a refresh, fails. */
export function PagedList<Row>({
  pages,
  renderRow,
  empty,
  failure = 'Не удалось загрузить данные',
  header,
  more = 'Загрузить еще',
}: Props<Row>) {
  const { rows, state } = pages;
  const visible = useRef(0);
  /** The place of the first row that a press on the button brings. */
  const [awaited, setAwaited] = useState<number>();
  const arrive = (row: HostInstance | null) => {
    if (!row) return;
    goOnAt(row);
    setAwaited(undefined);
  };
  const button = more && rows.length > 0 && (
    <Button
      // The one that waits is another: it leaves the focus to the rows that come.
      key={state}
      inverted
      title={more}
      isLoading={state === 'loading'}
      onPress={() => {
        setAwaited(rows.length);
        pages.loadMore();
      }}
      style={styles.more}
    />
  );
  const rest = {
    loading: button || <Loading />,
    waiting: button || undefined,
    failed: <Message text={failure} onRetry={pages.retry} />,
    end: rows.length ? undefined : typeof empty === 'string' ? <Message text={empty} /> : empty,
  }[state];
  const loadOn = () => {
    if (!more) pages.loadMore();
  };

  return (
    <List
      data={rows}
      renderItem={({ item, index }) => (
        <View ref={index === awaited ? arrive : undefined}>
          {renderRow(item, index, index === rows.length - 1)}
        </View>
      )}
      extraData={awaited}
      contentContainerStyle={state !== 'waiting' && styles.content}
      refreshControl={<PullToRefresh onRefresh={pages.refresh} />}
      ListHeaderComponent={header}
      ListFooterComponent={rest}
      ListFooterComponentStyle={styles.rest}
      onEndReached={loadOn}
      onEndReachedThreshold={1}
      // A page that its first rows don't fill can't be scrolled on.
      onLayout={({ nativeEvent }) => {
        visible.current = nativeEvent.layout.height;
      }}
      onContentSizeChange={(_, height) => {
        if (height < visible.current) loadOn();
      }}
    />
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  rest: { flexGrow: 1 },
  more: { margin: layout.PAGE_PADDING },
});
