import { EnterAndAuthScreen } from '#/screens/Auth/EnterAndAuthScreen';
import { MoreTabScreen } from '#/screens/More/MoreTabScreen';
import { ProfileMenuScreen } from '#/screens/More/ProfileMenuScreen';
import { createStack } from './createStack';

export const MoreStack = createStack<'More'>(
  {
    MoreMenu: { screen: MoreTabScreen },
    Profile: { screen: ProfileMenuScreen, title: 'Мой профиль' },
    EnterAndAuth: { screen: EnterAndAuthScreen, title: 'Вход и авторизация' },
  },
  'MoreMenu',
);
