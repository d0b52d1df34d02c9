import { HeaderHeightContext } from '@react-navigation/elements';
import { useIsFocused, useRoute } from '@react-navigation/native';
import { type ReactNode, type Ref, use } from 'react';
import type { ScrollViewInstance, ViewStyle } from 'react-native';
import { KeyboardAvoidingView, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colors, layout } from '#/components/style/theme';
import { device } from '#/platform/device';
import { Loaded, type LoadedProps } from './Loaded';
import { PullToRefresh } from './PullToRefresh';
import { ScrollArea } from './ScrollArea';
import { useArrival } from './useArrival';

interface Props extends LoadedProps {
  /** Stays above the content, whatever the page shows. */
  header?: ReactNode;
  /** Loads again what the page shows; settles when that is done. */
  onRefresh?: () => Promise<unknown>;
  /** Off for pages that hold a list of their own. */
  scrolls?: boolean;
  scrollRef?: Ref<ScrollViewInstance>;
  /** Stays at the bottom edge while the content scrolls. */
  footer?: ReactNode;
  /** Colour of what the page begins with; the status bar and the space above follow it. */
  topColor?: string;
}

/** The frame of every screen. */
export function Page({
  header,
  onRefresh,
  scrolls = true,
  scrollRef,
  footer,
  topColor = colors.WHITE,
  ...loaded
}: Props) {
  const isFocused = useIsFocused();
  const frame = useArrival(isFocused, useRoute().key);
  const headerHeight = use(HeaderHeightContext) ?? 0;

  const content = <Loaded {...loaded} />;
  const isReady = !loaded.isLoading && !loaded.error && !loaded.empty;

  return (
    <SafeAreaView
      edges={['top', 'left', 'right']}
      style={[styles.fill, { backgroundColor: topColor }]}
    >
      {isFocused && (
        <StatusBar barStyle={topColor === colors.WHITE ? 'dark-content' : 'light-content'} />
      )}
      <SafeAreaView ref={frame} edges={['bottom']} style={[styles.fill, styles.page]}>
        {header}
        <KeyboardAvoidingView
          // iOS scroll views make room for the keyboard themselves, and scroll to the field.
          enabled={device.os === 'android' || !scrolls}
          behavior="padding"
          keyboardVerticalOffset={headerHeight}
          style={styles.fill}
        >
          {scrolls ? (
            <ScrollArea
              ref={scrollRef}
              automaticallyAdjustKeyboardInsets
              keyboardShouldPersistTaps="handled"
              contentContainerStyle={styles.content}
              style={topColor === colors.GRAYISH_BLUE && styles.darkBar}
              refreshControl={
                onRefresh && <PullToRefresh onRefresh={onRefresh} topColor={topColor} />
              }
            >
              {topColor !== colors.WHITE && (
                <View style={[styles.above, { backgroundColor: topColor }]} />
              )}
              {content}
            </ScrollArea>
          ) : (
            content
          )}
          {isReady && footer && <View style={styles.footer}>{footer}</View>}
        </KeyboardAvoidingView>
      </SafeAreaView>
    </SafeAreaView>
  );
}

const OVERSCROLL = 800;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { backgroundColor: colors.WHITE },
  content: { flexGrow: 1 },
  // Where the scroll bar has a place of its own, it would be a white strip beside the dark top.
  darkBar: { scrollbarColor: `${colors.SILVER_GRAY} ${colors.GRAYISH_BLUE}` } as ViewStyle,
  footer: {
    alignItems: 'center',
    borderTopWidth: 1,
    borderTopColor: colors.GAINSBOROUGH,
    padding: layout.PAGE_PADDING,
  },
  // Seen only while the page is pulled down.
  above: { position: 'absolute', top: -OVERSCROLL, left: 0, right: 0, height: OVERSCROLL },
});
