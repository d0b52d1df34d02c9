import { ClientTypeScreen } from '#/screens/Auth/ClientTypeScreen';
import { LoginScreen } from '#/screens/Auth/LoginScreen';
import { VerifyOldLkPhoneScreen } from '#/screens/Auth/VerifyOldLkPhoneScreen';
import { WelcomeScreen, WelcomeTitle } from '#/screens/Auth/WelcomeScreen';
import { createStack } from './createStack';
import { ticketCreate } from './ticketCreate';

export const AuthStack = createStack<'Auth'>({
  ClientType: { screen: ClientTypeScreen },
  Welcome: {
    screen: WelcomeScreen,
    title: 'Вход',
    options: { headerTitle: ({ tintColor }) => <WelcomeTitle tintColor={tintColor} /> },
  },
  Login: { screen: LoginScreen, title: 'Вход' },
  VerifyOldLkPhone: { screen: VerifyOldLkPhoneScreen, title: 'Вход' },
  TicketCreate: ticketCreate,
});
