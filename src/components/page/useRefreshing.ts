import { useState } from 'react';
import { showFailure } from '#/core/showFailure';
import { useStillOpen } from './useStillOpen';

/** Runs a reload and tells whether it is still going on; says so when it fails. */
export function useRefreshing(onRefresh: () => Promise<unknown>) {
  const [isRefreshing, setRefreshing] = useState(false);
  const isStillOpen = useStillOpen();

  const refresh = () => {
    if (isRefreshing) return;
    setRefreshing(true);
    onRefresh()
      .catch((error) => {
        if (isStillOpen()) showFailure(error);
      })
      .finally(() => setRefreshing(false));
  };

  return { isRefreshing, refresh };
}
