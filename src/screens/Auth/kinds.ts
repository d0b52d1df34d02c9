import { HomePicture, OfficePicture } from './pictures';

/** What the sign-in pages say to households and to organisations. */
export const kinds = {
  individual: {
    name: 'физических лиц',
    Picture: HomePicture,
    greeting:
      'Мы обновили мобильное приложение для более удобного доступа физических лиц \nко всем функциям Корвилан',
    loginType: 'account',
    loginPlaceholder: 'Телефон (+7...)',
  },
  entity: {
    name: 'юридических лиц',
    Picture: OfficePicture,
    greeting:
      'Мы создали мобильное приложение для более удобного доступа юридических лиц \nко всем функциям Корвилан',
    loginType: 'login',
    loginPlaceholder: 'Логин, e-mail или тел. (+7...)',
  },
};
