/*
 * Covers the time while the application is starting: a turning logo with the current step, or the
 * PIN lock when one is due. The step's text is written to the store by start(), which also waits
 * there for the lock to be opened. So the two work together through the state alone, without
 * calling each other. While mounted, the screen also reports the application's changes of state.
 */
import { useEffect } from 'react';
import { StatusBar, StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { VpnWarningBlock } from '#/components/messages/VpnWarningBlock';
import { VersionAndNumberComponent } from '#/components/page/VersionAndNumberComponent';
import { Logo } from '#/components/pictures/Logo';
import { colors, fonts, layout } from '#/components/style/theme';
import { EventsService } from '#/core/analytics';
import { onAppState } from '#/platform/appState';
import { PinLock } from '#/screens/Auth/PinLock';
import { isLocked, pinEntered } from '#/store/session';
import { useAppDispatch, useAppSelector } from '#/store/store';

export function InitScreen() {
  const stepText = useAppSelector((state) => state.app.loadingText);
  const isPinAsked = useAppSelector(isLocked);
  const dispatch = useAppDispatch();

  // The effect returns what onAppState returns, which React takes as the clean-up; with the empty
  // list it subscribes once per mounting.
  useEffect(
    () =>
      onAppState((state) => {
        EventsService.setStartEvent('app_state_changed');
        EventsService.sendEndedEvent('app_state_changed', { app_state: state });
      }),
    [],
  );

  // This return must stay below the hooks, since React needs the same hooks in each render.
  // start() waits on the same isLocked, so it goes on once the lock is gone.
  if (isPinAsked) return <PinLock onOpen={() => dispatch(pinEntered())} />;
  return (
    <SafeAreaView style={styles.page}>
      <StatusBar barStyle="light-content" />
      <VpnWarningBlock style={styles.notice} />
      <View style={styles.progress}>
        <Logo size={120} isTurning />
        <Text role="status" style={styles.step}>
          {stepText}
        </Text>
      </View>
      <View style={styles.footer}>
        <Text style={styles.name}>Корвилан</Text>
        <VersionAndNumberComponent color={colors.WHITE} />
      </View>
    </SafeAreaView>
  );
}

/**
 * The step's minHeight keeps room for a line while there is no text, so that the centred logo
 * doesn't jump.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: colors.CARROT_ORANGE },
  notice: {
    position: 'absolute',
    top: 64,
    left: layout.PAGE_PADDING,
    right: layout.PAGE_PADDING,
    zIndex: 10,
    maxWidth: 440,
    marginHorizontal: 'auto',
  },
  progress: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, marginTop: 80 },
  step: { ...fonts.FONT_B15R, minHeight: 20, color: colors.WHITE, textAlign: 'center' },
  footer: { alignItems: 'center', gap: 4, paddingBottom: 24 },
  name: { ...fonts.FONT_H3, color: colors.WHITE },
});
