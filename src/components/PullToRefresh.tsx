import { useState } from 'react';
import type { RefreshControlProps } from 'react-native';
import { RefreshControl } from 'react-native';

interface Props extends Omit<RefreshControlProps, 'refreshing' | 'onRefresh'> {
  onRefresh: () => Promise<unknown>;
}

/** For `refreshControl` of a scroll view or list; spins until the reload has settled. */
export function PullToRefresh({ onRefresh, ...rest }: Props) {
  const [isRefreshing, setRefreshing] = useState(false);

  const refresh = () => {
    setRefreshing(true);
    onRefresh()
      // What went wrong stands in the page's own state.
      .catch(() => {})
      .finally(() => setRefreshing(false));
  };

  return <RefreshControl {...rest} refreshing={isRefreshing} onRefresh={refresh} />;
}
