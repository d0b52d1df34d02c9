/*
 * Maps each signed-out route to its page and hands the table to `createStack`, which turns it into
 * one native stack. The first two screens are imported directly, so they are there as soon as the
 * stack is; the others go through `loadedLater`, which gets a function that imports the module
 * only when called. The last two rows are shared page definitions.
 */
import { ClientTypeScreen } from '#/screens/Auth/ClientTypeScreen';
import { WelcomeScreen, WelcomeTitle } from '#/screens/Auth/WelcomeScreen';
import { createStack } from './createStack';
import { loadedLater } from './loadedLater';
import { onePageAppeal, ticketCreate } from './sharedPages';

/**
 * The row order matters: no initial route is named, so the library starts from the first one,
 * `ClientType`. `Welcome` keeps its title although `headerTitle` replaces the text, because
 * `optionsOf` hides the header of a row without one.
 */
export const AuthStack = createStack<'Auth'>({
  ClientType: { screen: ClientTypeScreen },
  Welcome: {
    screen: WelcomeScreen,
    title: 'Вход',
    options: { headerTitle: ({ tintColor }) => <WelcomeTitle tintColor={tintColor} /> },
  },
  Login: {
    screen: loadedLater(async () => (await import('#/screens/Auth/LoginScreen')).LoginScreen),
    title: 'Вход',
  },
  Register: {
    screen: loadedLater(async () => (await import('#/screens/Auth/RegisterScreen')).RegisterScreen),
    title: 'Регистрация',
  },
  EntitySimpleRegister: {
    screen: loadedLater(
      async () =>
        (await import('#/screens/Auth/EntitySimpleRegisterScreen')).EntitySimpleRegisterScreen,
    ),
    title: 'Регистрация',
  },
  RecoveryPassword: {
    screen: loadedLater(
      async () => (await import('#/screens/Auth/RecoveryPasswordScreen')).RecoveryPasswordScreen,
    ),
    title: 'Забыли пароль',
  },
  ResetPassword: {
    screen: loadedLater(
      async () => (await import('#/screens/Auth/ResetPasswordScreen')).ResetPasswordScreen,
    ),
    title: 'Восстановление пароля',
  },
  VerifyOldLkPhone: {
    screen: loadedLater(
      async () => (await import('#/screens/Auth/VerifyOldLkPhoneScreen')).VerifyOldLkPhoneScreen,
    ),
    title: 'Вход',
  },
  WelcomeSlider: {
    screen: loadedLater(
      async () => (await import('#/screens/Auth/WelcomeSliderScreen')).WelcomeSliderScreen,
    ),
  },
  SignInSettingWelcomeScreen: {
    screen: loadedLater(
      async () =>
        (await import('#/screens/Auth/SignInSettingWelcomeScreen')).SignInSettingWelcomeScreen,
    ),
  },
  TicketCreate: ticketCreate,
  CreateTicketFromMore: onePageAppeal,
});
