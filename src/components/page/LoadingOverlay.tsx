import { useEffect, useSyncExternalStore } from 'react';
import { ActivityIndicator, Keyboard, StyleSheet, Text, View } from 'react-native';
import { colors, fonts, layout } from '#/components/style/theme';
import { Response } from '#/core/api/Response';
import { type Focused, focusAgain, lastFocused } from '#/platform/focus';
import { TopLayer } from '#/platform/TopLayer';
import { presence } from '#/services/session';
import { store, useAppSelector } from '#/store/store';

interface Running {
  text: string;
  /** What began the action. */
  opener: Focused;
  /** The part of the application that it covers. */
  turn: number;
}

let running: Running | undefined;
let redraw = () => {};

function show(next?: Running) {
  running = next;
  redraw();
}

/**
 * Covers the screen while the action runs, then passes on what it came to. An alert or a page that
 * follows stands over the screen again, not over the overlay. "Back" doesn't end it: the server may
 * have done already what the customer would then ask for a second time. Nor does a second press that
 * comes before the overlay is drawn, as on slow phones, start anything: it counts as cancelled. What
 * ends behind the lock is passed on when the customer is back.
 */
export async function withLoading<Result>(
  action: () => Promise<Result>,
  { text = 'Загрузка...' }: { text?: string } = {},
): Promise<Result> {
  const { turn } = store.getState().auth;
  if (running?.turn === turn) throw Response.cancelled();
  const { untilBack } = presence();
  const own = { text, opener: lastFocused(), turn };
  Keyboard.dismiss();
  show(own);
  try {
    return await action();
  } finally {
    if (running === own) show();
    await untilBack();
  }
}

const subscribe = (listener: () => void) => {
  redraw = listener;
  return () => {
    redraw = () => {};
  };
};

/** Mounted once, at the root. */
export function LoadingOverlay() {
  const turn = useAppSelector((state) => state.auth.turn);
  const current = useSyncExternalStore(subscribe, () => running);
  const action = current?.turn === turn ? current : undefined;
  const opener = action?.opener;
  useEffect(() => (opener ? () => focusAgain(opener) : undefined), [opener]);
  if (!action) return null;
  const { text } = action;
  return (
    <TopLayer>
      <View style={styles.backdrop}>
        <View tabIndex={-1} style={styles.box}>
          <ActivityIndicator accessibilityLabel={text} size="large" color={colors.WHITE} />
          <Text style={styles.text}>{text}</Text>
        </View>
      </View>
    </TopLayer>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.15)',
  },
  box: {
    alignItems: 'center',
    gap: 12,
    width: '80%',
    maxWidth: 300,
    padding: 24,
    borderRadius: 12,
    backgroundColor: colors.SLATE_GRAY,
  },
  text: {
    ...fonts.FONT_C14,
    marginHorizontal: layout.PAGE_PADDING,
    color: colors.WHITE,
    textAlign: 'center',
  },
});
