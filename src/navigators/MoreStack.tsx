/*
 * Builds the stack behind the last tab: a menu and the profile, subscription, reference, office
 * and help pages it leads to. `createStack` turns each row into a screen and works out the header
 * texts from the route's parameters. Two rows also have `onBack`, which runs in a timeout after a
 * back action has removed the page, so its navigation starts from a stack without that page. The
 * autopayment row reads the store at that moment: with contract 7 opened and 7 in the parameters
 * it shows the home tab, with 8 opened it navigates to `AccountDetail` for 7.
 */
import { sameId } from '#/core/api/endpoint';
import { NavigationService } from '#/core/NavigationService';
import { MapButton } from '#/screens/Help/Offices/MapButton';
import { store } from '#/store/store';
import { createStack } from './createStack';
import { loadedLater } from './loadedLater';
import {
  accountNumber,
  contractNumber,
  onePageAppeal,
  questions,
  ticketCreate,
} from './sharedPages';

/**
 * A list and its detail page share one module here, and so do the pairs below, so both rows call
 * the same function. The module system keeps a loaded module, and the second row gets it without
 * another load. These must stay functions: a bare `import()` at this level would start loading as
 * soon as the stack's own module is evaluated.
 */
const services = () => import('#/screens/More/References/ServicesScreen');
/**
 * Gives both `AccountsScreen` and `SettingsAccountDetailScreen`.
 */
const accounts = () => import('#/screens/More/References/AccountsScreen');
const objects = () => import('#/screens/More/References/ObjectsScreen');
const meters = () => import('#/screens/More/References/MetersScreen');
const providers = () => import('#/screens/More/References/EntityProvidersScreen');

/**
 * The last argument splits the stack on tablets. There `MoreMenu` is left out of the rows and
 * drawn beside the stack, so it has to be a key of this table. On phones it stays the first row,
 * and therefore the page the tab starts with. Moving another row above it would change that start
 * page. The keys must match the routes listed for `More`, since the table's type asks for a page
 * for each of them.
 */
export const MoreStack = createStack<'More'>(
  {
    MoreMenu: {
      screen: loadedLater(async () => (await import('#/screens/More/MoreTabScreen')).MoreTabScreen),
    },
    Profile: {
      screen: loadedLater(
        async () => (await import('#/screens/More/Profile/ProfileMenuScreen')).ProfileMenuScreen,
      ),
      title: 'Мой профиль',
    },
    ProfileEdit: {
      screen: loadedLater(
        async () => (await import('#/screens/More/Profile/ProfileScreen')).ProfileScreen,
      ),
      title: 'Общая информация',
    },
    ProfileContacts: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/More/Profile/ProfileContactsScreen')).ProfileContactsScreen,
      ),
      title: 'Данные для авторизации',
    },
    PasswordChange: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/More/Profile/ProfilePasswordChangeScreen'))
            .ProfilePasswordChangeScreen,
      ),
      title: 'Смена пароля',
    },
    ProfileAccounts: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/More/References/ProfileAccountsScreen')).ProfileAccountsScreen,
      ),
      // Parameters may be absent: `optionsOf` then passes an empty object, `isEntity` is undefined
      // and the title is the one for contracts.
      title: ({ isEntity }) => (isEntity ? 'Мои организации' : 'Мои договоры'),
    },
    ProfileAccountDetail: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/More/References/ProfileAccountDetailScreen'))
            .ProfileAccountDetailScreen,
      ),
      title: 'Мои договоры',
      subtitle: contractNumber,
    },
    SavedCards: {
      screen: loadedLater(
        async () => (await import('#/screens/Payment/SavedCardsScreen')).SavedCardsScreen,
      ),
      title: 'Сохраненные карты',
    },
    Subscriptions: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Subscriptions/SubscriptionsScreen')).SubscriptionsScreen,
      ),
      title: 'Мои подписки',
    },
    SubscriptionDetail: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Subscriptions/SubscriptionDetailScreen'))
            .SubscriptionDetailScreen,
      ),
      title: 'Мои подписки',
      subtitle: accountNumber,
      // The pages that ask for a part of this one stand in the home tab.
      onBack: ({ openedBlock }) => openedBlock && NavigationService.showTab('Accounts'),
    },
    EntityAutopayment: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Subscriptions/EntityAutopaymentScreen')).EntityAutopaymentScreen,
      ),
      // The header is shown because a title function is defined, whatever it returns. If
      // `objectName` is missing, the title becomes an empty string and the subtitle still tells
      // what the page is.
      title: ({ objectName }) => objectName,
      subtitle: 'Настройка автоплатежа',
      // To the page of the contract, as it was left unless another one has taken its place.
      onBack: ({ objectName: name, ...contract }) =>
        sameId(store.getState().account.openedAccount?.accountId, contract.accountId)
          ? NavigationService.showTab('Accounts')
          : NavigationService.navigate('AccountDetail', { ...contract, name, isEntity: true }),
    },
    SubscriptionEntityDetail: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Subscriptions/SubscriptionEntityDetailScreen'))
            .SubscriptionEntityDetailScreen,
      ),
      title: 'Мои подписки',
      // Without a `name` this gives undefined, and the header is drawn with the title alone.
      subtitle: ({ name }) => name,
    },
    SubscriptionAutoPaymentDetail: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Subscriptions/SubscriptionAutoPaymentSettings'))
            .SubscriptionAutoPaymentSettings,
      ),
      title: 'Настройки автоплатежа',
    },
    EnterAndAuth: {
      screen: loadedLater(
        async () => (await import('#/screens/Auth/EnterAndAuthScreen')).EnterAndAuthScreen,
      ),
      title: 'Вход и авторизация',
    },
    Offices: {
      screen: loadedLater(
        async () => (await import('#/screens/Help/Offices/OfficesScreen')).OfficesScreen,
      ),
      title: 'Список офисов',
      options: { headerRight: () => <MapButton /> },
    },
    OfficesMap: {
      screen: loadedLater(
        async () => (await import('#/screens/Help/Offices/OfficesMap')).OfficesMap,
        { isRare: true },
      ),
      title: 'Карта офисов',
    },
    SettingsServices: {
      screen: loadedLater(async () => (await services()).ServicesScreen),
      title: 'Мои услуги',
    },
    SettingsServiceDetail: {
      screen: loadedLater(async () => (await services()).ServiceDetailScreen),
      title: 'Мои услуги',
      // Given as `address` and not as `subtitle`, so `optionsOf` also sets `keepsEnd` and the
      // house and flat stay readable in a narrow header. An empty address counts as none and
      // leaves that flag off.
      address: ({ address }) => address,
    },
    SettingsMeters: {
      screen: loadedLater(async () => (await meters()).MetersScreen),
      title: 'Мои приборы учета',
    },
    SettingsMeterDetail: {
      screen: loadedLater(async () => (await meters()).MeterDetailScreen),
      title: 'Мои приборы учета',
      subtitle: ({ item }) => `Счетчик №${item?.number}`,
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
    SettingsObjects: {
      screen: loadedLater(async () => (await objects()).ObjectsScreen),
      title: 'Мои объекты учета',
    },
    SettingsObjectDetail: {
      screen: loadedLater(async () => (await objects()).ObjectDetailScreen),
      title: 'Мои объекты учета',
      address: ({ address }) => address,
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
        async () =>
          (await import('#/screens/More/References/HideContractsScreen')).HideContractsScreen,
      ),
      title: 'Мои организации',
    },
    FAQScreen: questions,
    HelpAndSupport: {
      screen: loadedLater(
        async () => (await import('#/screens/Help/HelpAndSupportScreen')).HelpAndSupportScreen,
        { isRare: true },
      ),
      title: 'Помощь и поддержка',
    },
    CreateTicketFromMore: onePageAppeal,
    TicketCreate: ticketCreate,
  },
  { beside: 'MoreMenu', first: ['Profile'] },
);
