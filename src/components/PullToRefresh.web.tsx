import { type ReactNode, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from './Icon';
import { colors, fonts, layout } from './theme';

interface Props {
  onRefresh: () => Promise<unknown>;
  /** Given by the scroll view, together with itself as the child. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A browser page isn't pulled: a button above the content does the same. */
export function PullToRefresh({ onRefresh, style, children }: Props) {
  const [isRefreshing, setRefreshing] = useState(false);

  const refresh = () => {
    setRefreshing(true);
    onRefresh()
      // What went wrong stands in the page's own state.
      .catch(() => {})
      .finally(() => setRefreshing(false));
  };

  return (
    <View style={[styles.container, style]}>
      <Pressable
        role="button"
        aria-busy={isRefreshing}
        disabled={isRefreshing}
        onPress={refresh}
        style={({ pressed }) => [styles.button, (pressed || isRefreshing) && styles.busy]}
      >
        <Icon name="refresh-o" size={14} color={colors.BLACK_69} />
        <Text style={styles.text}>{isRefreshing ? 'Обновляем…' : 'Обновить'}</Text>
      </Pressable>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: 6,
    minHeight: layout.TOUCH,
    paddingHorizontal: layout.PAGE_PADDING,
  },
  busy: { opacity: 0.5 },
  text: { ...fonts.FONT_C13, color: colors.BLACK_69 },
});
