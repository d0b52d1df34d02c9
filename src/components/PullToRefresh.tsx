import { useState } from 'react';
import type { RefreshControlProps } from 'react-native';
import { RefreshControl } from 'react-native';
import { colors } from './theme';

interface Props extends Omit<RefreshControlProps, 'refreshing' | 'onRefresh'> {
  onRefresh: () => Promise<unknown>;
  /** What the page begins with. */
  topColor?: string;
}

/** For `refreshControl` of a scroll view or list; spins until the reload has settled. */
export function PullToRefresh({ onRefresh, topColor = colors.WHITE, ...rest }: Props) {
  const [isRefreshing, setRefreshing] = useState(false);

  const refresh = () => {
    setRefreshing(true);
    onRefresh()
      // What went wrong stands in the page's own state.
      .catch(() => {})
      .finally(() => setRefreshing(false));
  };

  return (
    <RefreshControl
      {...rest}
      tintColor={topColor === colors.WHITE ? colors.GRAYISH_BLUE : colors.WHITE}
      refreshing={isRefreshing}
      onRefresh={refresh}
    />
  );
}
