/*
 * Shows a failure or technical works, with ways to go on that depend on the route's parameters and
 * on the state of the session. Retrying either goes back to the sign-in form or starts the
 * application anew, while the other actions lead to the sign-in stack, if need be with the other
 * kind of client. The text and flags come from whoever navigates here, such as findStop and
 * openErrorPage in start.ts. On Android outside the web, a notice about certificates is added
 * under the message.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { EventsService } from '#/core/analytics';
import { AppConfig, EClientTypes } from '#/core/api/AppConfig';
import { NavigationService, useParams } from '#/core/NavigationService';
import { openPage } from '#/core/openPage';
import { device } from '#/platform/device';
import { isLogged, sentToSignIn, startedAnew } from '#/store/session';
import { setClientType } from '#/store/slices/main';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { FailurePage } from './FailurePage';

export function ErrorScreen() {
  const { title, message, error, disableSwap, isTechwork } = useParams('Error');
  const isEntity = useAppSelector((state) => state.main.isEntity);
  // Compared with false itself: if isLogged gives undefined, trying again starts anew instead of
  // going back.
  const isSigningIn = useAppSelector((state) => isLogged(state) === false);
  const dispatch = useAppDispatch();

  // What was typed into a sign-in form is still there.
  const tryAgain = () => (isSigningIn ? NavigationService.goBack() : dispatch(startedAnew()));

  // The empty list reports the page once for each mounting, with the message and code of that
  // first render; parameters that change later aren't reported.
  useEffect(() => {
    EventsService.setStartEvent('error_screen_open', { actionId: 'OpenErrScrn' });
    EventsService.sendEndedEvent('error_screen_open', {
      error_message: message,
      error_code: error,
    });
  }, []);

  // The new kind is the opposite of the one drawn on the link, and is stored before the stack is
  // restarted at Welcome.
  const swapClientKind = () => {
    dispatch(setClientType(isEntity ? EClientTypes.INDIVIDUAL : EClientTypes.ENTITY));
    dispatch(sentToSignIn());
    NavigationService.restart('Auth', 'Welcome');
  };

  // During technical works findStop passes both isTechwork and disableSwap, so trying again is the
  // only button left. For other failures the given title is dropped and FailurePage's own heading
  // stands.
  return (
    <FailurePage
      title={(isTechwork && title) || undefined}
      text={message}
      onRetry={tryAgain}
      onLeave={isTechwork ? undefined : () => dispatch(sentToSignIn())}
      actions={
        !disableSwap && (
          <Text role="link" style={[styles.link, styles.swap]} onPress={swapClientKind}>
            {isEntity ? 'Вход для физических лиц' : 'Вход для юридических лиц'}
          </Text>
        )
      }
    >
      {device.os === 'android' && !device.isWeb && <CertificateNotice />}
    </FailurePage>
  );
}

/** Old Android versions can't reach the server at all; the page can't tell that from other failures. */
const CertificateNotice = () => (
  <View style={styles.notice}>
    <Icon name="exclamation-mark" size={24} color={colors.CARROT_ORANGE} />
    <Text style={styles.noticeText}>
      {
        'Если Вы видите этот текст, значит на Вашем устройстве включён VPN или оно не поддерживает новый сертификат безопасности. С 29 января все протоколы безопасности GlobalSign используют новый корневой сертификат, который не поддерживается на устройствах Android 9 и ниже. На таких устройствах приложение останется недоступным. Рекомендуем Вам перейти в'
      }{' '}
      <Text role="link" style={styles.link} onPress={openWebAccount}>
        web-версию Личного кабинета
      </Text>{' '}
      или воспользоваться мобильным приложением на другом устройстве.
    </Text>
  </View>
);

/**
 * CertificateNotice stands above this constant but reads it only when drawn, after the whole
 * module has been evaluated.
 */
const openWebAccount = () =>
  openPage(
    `${AppConfig.base_protocol}${AppConfig.prod_host}/welcome/`,
    'Не удалось открыть ссылку',
  );

const styles = StyleSheet.create({
  link: { color: inks.ORANGE, textDecorationLine: 'underline' },
  swap: { ...fonts.FONT_B15R, paddingVertical: 12, textAlign: 'center' },
  notice: {
    flexDirection: 'row',
    gap: 12,
    marginTop: 12,
    padding: layout.PAGE_PADDING,
    borderWidth: 1,
    borderColor: colors.CARROT_ORANGE,
    borderRadius: 10,
  },
  noticeText: { ...fonts.FONT_C13, flex: 1, color: colors.GRAYISH_BLUE },
});
