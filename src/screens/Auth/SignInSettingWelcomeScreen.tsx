import { EventsService } from '#/core/analytics';
import { NavigationService } from '#/core/NavigationService';
import { letIn } from '#/store/session';
import { useAppDispatch } from '#/store/store';
import { GlyphPicture, WelcomeCard, WelcomeContent } from './WelcomeCard';

/** How many newcomers have been shown round since the application was started. */
let passes = 0;

/** Lets a new customer in, on request by way of the PIN settings. */
export function SignInSettingWelcomeScreen() {
  const dispatch = useAppDispatch();
  const enter = (...page: ['EnterAndAuth'] | []) => {
    passes += 1;
    EventsService.setStartEvent('onBoarding_pass_count', { actionId: 'OnBoardCount' });
    EventsService.sendEndedEvent('onBoarding_pass_count', { count: passes });
    dispatch(letIn());
    NavigationService.restart('App', ...page);
  };
  return (
    <WelcomeCard button="Установить" onPress={() => enter('EnterAndAuth')} onSkip={() => enter()}>
      <WelcomeContent
        picture={<GlyphPicture icon="user-padlock" />}
        title="Настройки авторизации"
        text="Для удобного и быстрого входа в приложение установите способ идентификации: Pin-code, Face ID, Touch ID."
      />
    </WelcomeCard>
  );
}
