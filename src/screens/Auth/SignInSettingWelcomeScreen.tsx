import { switchTo } from '#/services/switchTo';
import { useAppDispatch } from '#/store/store';
import { GlyphPicture, WelcomeCard, WelcomeContent } from './WelcomeCard';

/** Lets a new customer in, on request by way of the PIN settings. */
export function SignInSettingWelcomeScreen() {
  const dispatch = useAppDispatch();
  return (
    <WelcomeCard
      button="Установить"
      onPress={() => dispatch(switchTo(true, 'EnterAndAuth'))}
      onSkip={() => dispatch(switchTo(true))}
    >
      <WelcomeContent
        picture={<GlyphPicture icon="user-padlock" />}
        title="Настройки авторизации"
        text="Для удобного и быстрого входа в приложение установите способ идентификации: Pin-code, Face ID, Touch ID."
      />
    </WelcomeCard>
  );
}
