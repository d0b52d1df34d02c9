import { useEffect, useSyncExternalStore } from 'react';
import { ActivityIndicator, Keyboard, StyleSheet, Text, View } from 'react-native';
import { colors, fonts, layout } from '#/components/style/theme';
import { Response } from '#/core/api/Response';
import { type Focused, focusAgain, lastFocused } from '#/platform/focus';
import { TopLayer } from '#/platform/TopLayer';
import { store, useAppSelector } from '#/store/store';

interface Running {
  text: string;
  /** What began the action. */
  opener: Focused;
}

let running: Running | undefined;
let redraw = () => {};

/**
 * There while the start screen, perhaps locked, stands in place of the application; tells in the end
 * whether the customer is back.
 */
let absence: Promise<boolean> | undefined;

/** Nobody else is told what an action came to. */
async function untilBack() {
  if ((await absence) === false) throw Response.cancelled();
}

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
  if (running) throw Response.cancelled();
  const opener = lastFocused();
  Keyboard.dismiss();
  show({ text, opener });
  try {
    return await action();
  } finally {
    show();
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
  const isAway = useAppSelector((state) => state.auth.isLogged === null);
  const current = useSyncExternalStore(subscribe, () => running);
  const action = isAway ? undefined : current;
  const opener = action?.opener;
  useEffect(() => {
    if (!isAway) return;
    let end = (_isBack: boolean) => {};
    absence = new Promise((resolve) => {
      end = resolve;
    });
    return () => {
      absence = undefined;
      end(store.getState().auth.isLogged === true);
    };
  }, [isAway]);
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
