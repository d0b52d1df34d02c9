/*
 * Builds a stack of two `SoonPage` routes, of which only `Profile` sets a title.
 */
import { createStack } from './createStack';
import { SoonPage } from './SoonPage';

export const MoreStack = createStack<'More'>(
  {
    MoreMenu: { screen: SoonPage },
    Profile: { screen: SoonPage, title: 'Мой профиль' },
  },
  'MoreMenu',
);
