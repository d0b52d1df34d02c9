/*
 * Lays out a full page with a picture, a heading, an optional text and further content that can
 * scroll, and actions that stay outside the scrolling part. FailurePage and UpdateScreen supply
 * the contents; nothing here decides what the actions do.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { ScrollArea } from '#/components/page/ScrollArea';
import { useArrival } from '#/components/page/useArrival';
import { colors, fonts, layout } from '#/components/style/theme';
import { useIsTablet } from '#/platform/device';

interface Properties {
  picture: ReactNode;
  title: string;
  /**
   * Left out when empty, so that no blank line adds a gap.
   */
  text?: string;
  children?: ReactNode;
  /** What the customer can do about it, at the bottom within reach of the thumb. */
  actions: ReactNode;
}

/** A full page that stands in the way of the application. */
export const StopPage = ({ picture, title, text, children, actions }: Properties) => (
  <SafeAreaView ref={useArrival()} style={styles.page}>
    <ScrollArea
      style={useIsTablet() && styles.closeToActions}
      contentContainerStyle={styles.content}
    >
      {picture}
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {!!text && <Text style={styles.text}>{text}</Text>}
      {children}
    </ScrollArea>
    <View style={styles.actions}>{actions}</View>
  </SafeAreaView>
);

/**
 * Shared by the content and the actions so that their edges line up: 360 wide in a window of 360,
 * but 440 and centred in one of 800. The const assertion keeps 'center' a literal, as the style
 * types require.
 */
const column = { width: '100%', maxWidth: 440, alignSelf: 'center' } as const;

/**
 * On tablets closeToActions stops the scroll area from growing, so the page centres it together
 * with the actions instead of parting them.
 */
const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: colors.WHITE },
  closeToActions: { flexGrow: 0 },
  content: {
    ...column,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: layout.PAGE_PADDING,
  },
  title: { ...fonts.FONT_H3, color: colors.GRAYISH_BLUE, textAlign: 'center', marginTop: 12 },
  text: { ...fonts.FONT_R17, color: colors.SLATE_GRAY, textAlign: 'center' },
  actions: { ...column, gap: 8, padding: layout.PAGE_PADDING },
});
