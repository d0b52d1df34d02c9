import { EnterAndAuthScreen } from '#/screens/Auth/EnterAndAuthScreen';
import { MoreTabScreen } from '#/screens/More/MoreTabScreen';
import { ProfileMenuScreen } from '#/screens/More/ProfileMenuScreen';
import { createStack } from './createStack';
import { loadedLater } from './loadedLater';

const services = () => import('#/screens/More/References/ServicesScreen');
const accounts = () => import('#/screens/More/References/AccountsScreen');
const providers = () => import('#/screens/More/References/EntityProvidersScreen');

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
    ProfileAccounts: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/More/References/ProfileAccountsScreen')).ProfileAccountsScreen,
      ),
      title: ({ isEntity }) => (isEntity ? 'Мои организации' : 'Мои договоры'),
    },
    ProfileAccountDetail: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/More/References/ProfileAccountDetailScreen'))
            .ProfileAccountDetailScreen,
      ),
      title: 'Мои договоры',
      subtitle: ({ number }) => `Договор №${number}`,
    },
    EnterAndAuth: { screen: EnterAndAuthScreen, title: 'Вход и авторизация' },
    SettingsServices: {
      screen: loadedLater(async () => (await services()).ServicesScreen),
      title: 'Мои услуги',
    },
    SettingsServiceDetail: {
      screen: loadedLater(async () => (await services()).ServiceDetailScreen),
      title: 'Мои услуги',
      subtitle: ({ address }) => address,
    },
    SettingsAccounts: {
      screen: loadedLater(async () => (await accounts()).AccountsScreen),
      title: 'Мои лицевые счета',
    },
    SettingsAccountDetail: {
      screen: loadedLater(async () => (await accounts()).SettingsAccountDetailScreen),
      title: 'Мои лицевые счета',
      subtitle: ({ number }) => number,
    },
    SettingsEntityProviders: {
      screen: loadedLater(async () => (await providers()).EntityProvidersScreen),
      title: 'Мои поставщики',
    },
    SettingsEntityProvidersDetail: {
      screen: loadedLater(async () => (await providers()).EntityProvidersDetailScreen),
      title: 'Мои поставщики',
      subtitle: ({ providerName }) => providerName,
    },
    HideContracts: {
      screen: loadedLater(
        async () => (await import('#/screens/More/HideContractsScreen')).HideContractsScreen,
      ),
      title: 'Мои организации',
    },
  },
  'MoreMenu',
);
