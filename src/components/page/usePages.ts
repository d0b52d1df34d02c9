import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** What one call of the server brings. */
export interface NextPage<Row> {
  rows: Row[];
  /** Nothing comes after these rows. */
  isEnd: boolean;
}

/** For the servers' usual way: so many rows from an offset on, fewer when nothing follows. */
export const byOffset =
  <Row>(limit: number, load: (part: { limit: number; offset: number }) => Promise<Row[]>) =>
  async (_: number, before: Row[]): Promise<NextPage<Row>> => {
    const rows = await load({ limit, offset: before.length });
    return { rows, isEnd: rows.length < limit };
  };

interface Pages<Row> {
  rows: Row[];
  /** How many pages these rows came in. */
  count: number;
  /** `waiting` for the customer to scroll on. */
  state: 'loading' | 'waiting' | 'failed' | 'end';
}

/**
 * Rows that the server gives page by page. `loadPage` gets the number of the page, from 0, and the
 * rows before it. Another filter is another list: give the component that calls this a `key` made
 * of the filter.
 */
export function usePages<Row>(loadPage: (index: number, before: Row[]) => Promise<NextPage<Row>>) {
  const [pages, setPages] = useState<Pages<Row>>({
    rows: [],
    count: 0,
    state: 'loading',
  });
  /** The load under way; answers to any other come too late. */
  const current = useRef<object>(undefined);

  const load = async ({ rows, count }: Pick<Pages<Row>, 'rows' | 'count'>) => {
    const mine = {};
    current.current = mine;
    setPages((shown) => ({ ...shown, state: 'loading' }));
    let next: Pages<Row> = { rows, count, state: 'waiting' };
    try {
      // A list that doesn't grow would never ask for more: empty pages are passed over.
      while (next.state === 'waiting' && next.rows === rows && current.current === mine) {
        const page = await loadPage(next.count, rows);
        next = {
          rows: page.rows.length ? [...rows, ...page.rows] : rows,
          count: next.count + 1,
          state: page.isEnd ? 'end' : 'waiting',
        };
      }
    } catch {
      next = { ...next, state: 'failed' };
    }
    if (current.current !== mine) return;
    current.current = undefined;
    setPages(next);
  };

  const begin = useEffectEvent(() => load({ rows: [], count: 0 }));
  useEffect(() => {
    begin();
    return () => {
      current.current = {};
    };
  }, []);

  return {
    ...pages,
    loadMore: () => {
      if (pages.state === 'waiting' && !current.current) load(pages);
    },
    retry: () => load(pages),
    refresh: () => load({ rows: [], count: 0 }),
  };
}
