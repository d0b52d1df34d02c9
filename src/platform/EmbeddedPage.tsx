import { type ReactElement, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import type { EmbeddedPageProps } from './embeddedPageProps';

/** iPhones are given links with the schemes of applications, which any system can open. */
const AS_IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 16_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/16.5 Mobile/15E148 Safari/604.1';

/** The page itself is there all the time, and would leave only half of the room. */
const over = (notice: ReactElement) => <View style={styles.notice}>{notice}</View>;

/** A foreign page that fills the space it is given. */
export function EmbeddedPage({
  url,
  label,
  loading,
  failure,
  onMessage,
  mayOpen,
}: EmbeddedPageProps) {
  const page = useRef<WebView<object>>(null);
  return (
    <WebView<object>
      ref={page}
      source={{ uri: url }}
      accessibilityLabel={label}
      androidLayerType="software"
      startInLoadingState
      renderLoading={() => over(loading)}
      renderError={() => over(failure(() => page.current?.reload()))}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      {...(mayOpen && {
        userAgent: AS_IPHONE,
        // All addresses come to the question below.
        originWhitelist: ['*'],
        onShouldStartLoadWithRequest: (next) => next.isTopFrame === false || mayOpen(next.url),
      })}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  notice: { ...StyleSheet.absoluteFill, backgroundColor: '#FFFFFF' },
});
