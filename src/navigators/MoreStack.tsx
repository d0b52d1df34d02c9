import { EnterAndAuthScreen } from '#/screens/Auth/EnterAndAuthScreen';
import { MoreTabScreen } from '#/screens/More/MoreTabScreen';
import { ProfileMenuScreen } from '#/screens/More/ProfileMenuScreen';
import { createStack } from './createStack';
import { loadedLater } from './loadedLater';

export const MoreStack = createStack<'More'>(
  {
    MoreMenu: { screen: MoreTabScreen },
    Profile: { screen: ProfileMenuScreen, title: 'Мой профиль' },
    ProfileContacts: {
      screen: loadedLater(
        async () => (await import('#/screens/More/ProfileContactsScreen')).ProfileContactsScreen,
      ),
      title: 'Данные для авторизации',
    },
    EnterAndAuth: { screen: EnterAndAuthScreen, title: 'Вход и авторизация' },
  },
  'MoreMenu',
);
