/*
 * Keeps the lock page up until a PIN or a biometric check succeeds, then calls onOpen. Both checks
 * rest on the security settings in the store: the stored PIN is compared here, and the chosen
 * biometry, if there is one, is tried on arrival and again from the shortcut key. The header also
 * offers a call to the hotline and a change of user.
 */
import { useEffect, useEffectEvent } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { Logo } from '#/components/pictures/Logo';
import { colors } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { callPhone } from '#/core/callPhone';
import { device } from '#/platform/device';
import { ask } from '#/platform/dialog';
import { useAppSelector } from '#/store/store';
import { chosenBiometry, passBiometry } from './biometry';
import { changeUser } from './changeUser';
import { PinCodeView } from './PinCodeView';
import { ENTER_PIN, WRONG_PIN } from './pinCode';

/**
 * Read once when the module loads. An empty number hides the call button.
 */
const { contact_centre_phone: phone } = AppConfig;

async function callTechSupport() {
  const answer = await ask({
    title: 'Звонок на горячую линию',
    text: `Позвонить на ${phone} (бесплатно по России). ПН-ВС 7:00-19:00`,
    buttons: ['Позвонить', 'Отменить'],
    overLock: true,
  });
  // The answer is compared with the button's own text, so both strings must change together. With
  // any other answer no call is made.
  if (answer === 'Позвонить') await callPhone(phone);
}

/** Stands in place of the application until its owner has shown up. */
export function PinLock({ onOpen }: { onOpen: () => void }) {
  const security = useAppSelector((state) => state.security);
  const biometry = chosenBiometry(security);

  // Serves the greeting and the shortcut alike. A falsy result leaves the page as it is, and the
  // PIN can still be entered.
  const tryBiometry = async () => {
    if (await passBiometry()) onOpen();
  };
  // An effect event reads the current biometry without being a dependency, so a later change in
  // the settings doesn't bring up the biometric check by itself.
  const greet = useEffectEvent(() => {
    if (biometry) tryBiometry();
  });
  useEffect(() => greet(), []);

  // Returning nothing means that the entry was right; a returned text is shown by PinCodeView as
  // the problem. The comparison is strict between strings, so leading zeros count.
  const check = (pin: string) => {
    if (pin !== security.pinCode.value) return WRONG_PIN;
    onOpen();
  };

  return (
    <>
      <StatusBar barStyle="light-content" />
      <PinCodeView
        theme="dark"
        header={
          <>
            <View style={styles.logo}>
              <Logo size={36} />
            </View>
            {!!phone && !device.isTablet && (
              <IconButton
                name="phone-call"
                label="Позвонить на горячую линию"
                color={colors.WHITE}
                onPress={callTechSupport}
              />
            )}
            <IconButton
              name="logout"
              label="Сменить пользователя"
              color={colors.WHITE}
              onPress={changeUser}
              style={styles.right}
            />
          </>
        }
        prompt={ENTER_PIN}
        onEntered={check}
        shortcut={
          biometry && {
            iconName: biometry.iconName,
            label: biometry.title,
            onPress: tryBiometry,
          }
        }
      />
    </>
  );
}

const styles = StyleSheet.create({
  logo: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  right: { marginLeft: 'auto' },
});
