import { useEffect, useEffectEvent, useRef, useState } from 'react';

interface Pages<Row> {
  rows: Row[];
  /** `waiting` for the customer to ask for more. */
  state: 'loading' | 'waiting' | 'failed' | 'end';
}

/**
 * Rows that the server gives page by page: `limit` of them from an offset on, fewer when nothing
 * follows. Another filter is another list: give the component that calls this a `key` made of the
 * filter.
 */
export function usePages<Row>(
  limit: number,
  load: (part: { limit: number; offset: number }) => Promise<Row[]>,
  /** Rows in sight from before: the first answer brings all of them up to date. */
  known = 0,
) {
  const [pages, setPages] = useState<Pages<Row>>({ rows: [], state: 'loading' });
  /** The load under way; answers to any other come too late. */
  const current = useRef<object>(undefined);

  /** Puts the next page behind the given rows. When it fails, `held` is what stays. */
  const loadBehind = async (before: Row[], held: Pages<Row>) => {
    const mine = {};
    current.current = mine;
    const finish = (next: Pages<Row>) => {
      if (current.current !== mine) return false;
      current.current = undefined;
      setPages(next);
      return true;
    };
    const pagesKnown = before.length ? 1 : Math.ceil(known / limit) || 1;
    try {
      const rows = await load({ limit: limit * pagesKnown, offset: before.length });
      const isFull = rows.length > 0 && rows.length % limit === 0;
      finish({ rows: [...before, ...rows], state: isFull ? 'waiting' : 'end' });
    } catch (error) {
      if (finish(held)) throw error;
    }
  };

  /** The failure stands in the list. */
  const goOn = ({ rows }: Pages<Row>) => {
    setPages({ rows, state: 'loading' });
    loadBehind(rows, { rows, state: 'failed' }).catch(() => {});
  };

  const begin = useEffectEvent(() => goOn(pages));
  useEffect(() => {
    begin();
    return () => {
      current.current = {};
    };
  }, []);

  return {
    ...pages,
    loadMore: () => {
      if (pages.state === 'waiting' && !current.current) goOn(pages);
    },
    retry: () => goOn(pages),
    /** Begins anew; the rows stay until their successors are there. Rejects when none came. */
    refresh: () => {
      const held: Pages<Row> = pages.state === 'loading' ? { ...pages, state: 'failed' } : pages;
      if (pages.state !== 'end') setPages({ ...pages, state: 'loading' });
      return loadBehind([], held);
    },
  };
}
