import { cloneElement, type ReactElement, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, layout } from '#/components/style/theme';
import { useRefreshing } from './useRefreshing';

interface Props {
  onRefresh: () => Promise<unknown>;
  /** What the page begins with. */
  topColor?: string;
  /** The scroll view gives itself. */
  children?: ReactElement<{ children: ReactNode }>;
}

/** A browser page isn't pulled: a button does the same, and scrolls away with the content. */
export function PullToRefresh({ onRefresh, topColor = colors.WHITE, children }: Props) {
  const { isRefreshing, refresh } = useRefreshing(onRefresh);
  const ink = topColor === colors.WHITE ? colors.BLACK_69 : colors.WHITE;
  if (!children) return null;
  return cloneElement(
    children,
    {},
    <View style={[styles.bar, { backgroundColor: topColor }]}>
      <Touchable
        role="button"
        aria-busy={isRefreshing}
        onPress={refresh}
        style={[styles.button, isRefreshing && styles.busy]}
      >
        <Icon name="refresh-o" size={14} color={ink} />
        <Text style={[fonts.FONT_C13, { color: ink }]}>
          {isRefreshing ? 'Обновляем…' : 'Обновить'}
        </Text>
      </Touchable>
    </View>,
    children.props.children,
  );
}

const styles = StyleSheet.create({
  // The area to press reaches below the bar, whose height the page loses for good.
  bar: { zIndex: 1, alignItems: 'flex-end', height: 32 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 40,
    paddingBottom: 8,
    paddingHorizontal: layout.PAGE_PADDING,
  },
  busy: { opacity: 0.5 },
});
