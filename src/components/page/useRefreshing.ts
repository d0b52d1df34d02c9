import { useState } from 'react';

/** Runs a reload and tells whether it is still going on. */
export function useRefreshing(onRefresh: () => Promise<unknown>) {
  const [isRefreshing, setRefreshing] = useState(false);

  const refresh = () => {
    setRefreshing(true);
    onRefresh()
      // What went wrong stands in the page's own state.
      .catch(() => {})
      .finally(() => setRefreshing(false));
  };

  return { isRefreshing, refresh };
}
