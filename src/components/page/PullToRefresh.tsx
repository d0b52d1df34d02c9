import type { RefreshControlProps } from 'react-native';
import { RefreshControl } from 'react-native';
import { colors } from '#/components/style/theme';
import { useRefreshing } from './useRefreshing';

interface Props extends Omit<RefreshControlProps, 'refreshing' | 'onRefresh'> {
  onRefresh: () => Promise<unknown>;
  /** What the page begins with. */
  topColor?: string;
}

/** For `refreshControl` of a scroll view or list; spins until the reload has settled. */
export function PullToRefresh({ onRefresh, topColor = colors.WHITE, ...rest }: Props) {
  const { isRefreshing, refresh } = useRefreshing(onRefresh);
  return (
    <RefreshControl
      {...rest}
      tintColor={topColor === colors.WHITE ? colors.GRAYISH_BLUE : colors.WHITE}
      refreshing={isRefreshing}
      onRefresh={refresh}
    />
  );
}
