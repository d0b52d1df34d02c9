/*
 * Describes the pages of the accounts tab: for each route a screen, and where needed a title, a
 * subtitle, an address and header options. Texts that depend on the account are functions of the
 * route's parameters, so whoever opens a page must pass the number, name or address its header
 * shows. The list, the first account, the account page and the balance are imported directly; the
 * other screens written out here sit behind `import()` in a callback, so loading this module
 * doesn't pull them in. The resulting stack is drawn inside `HomeStart`.
 */
import { AccountDetailScreen } from '#/screens/Account/AccountDetailScreen';
import { AccountBalanceScreen, ChartButton } from '#/screens/Finances/AccountBalanceScreen';
import { FirstAccount } from '#/screens/Home/FirstAccount';
import { HomeStart } from '#/screens/Home/HomeStart';
import { HomeTabScreen } from '#/screens/Home/HomeTabScreen';
import { torchHeader } from '#/screens/Meters/TorchButton';
import { NewTicketButton } from '#/screens/Tickets/NewTicketButton';
import { useAppSelector } from '#/store/store';
import { createStack, darkHeader } from './createStack';
import { loadedLater } from './loadedLater';
import {
  accountNumber,
  contractNumber,
  eitherNumber,
  meterInfo,
  ticketCreate,
} from './sharedPages';

/**
 * Two pages, the accruals and their graph, live in this one module. Both go through this function,
 * so the path stands in one place, and since a module is evaluated once, the page opened second
 * reuses what the first one loaded.
 */
const accruals = () => import('#/screens/Finances/AccountAccrualsScreen');

/**
 * Made once, outside `AccountPage`. Were it made during a render, React could meet a new component
 * type each time and would then mount the demo page afresh, losing its state.
 */
const DemoAccount = loadedLater(
  async () => (await import('#/screens/Account/DemoAccountDetailScreen')).DemoAccountDetailScreen,
);

/**
 * The flag is read through a hook, so a change while the page is open swaps the screens at once;
 * as they are different components, React unmounts one with its local state and mounts the other.
 * Neither gets any props here, so both have to find the route's parameters themselves.
 */
function AccountPage() {
  const isDemo = useAppSelector((state) => state.auth.isDemoModeActivated);
  return isDemo ? <DemoAccount /> : <AccountDetailScreen />;
}

/**
 * The keys follow the `Accounts` list in routes.ts: a route added, renamed or removed there needs
 * the same change here. A heading is either a fixed text or a function that gets that route's
 * parameters. The second argument refers to three of the routes by name, so renaming
 * `AccountList`, `Loading` or `AccountDetail` touches it too.
 */
const Stack = createStack<'Accounts'>(
  {
    AccountList: { screen: HomeTabScreen },
    Loading: { screen: FirstAccount },
    AddAccount: {
      screen: loadedLater(
        async () => (await import('#/screens/Account/AddAccountScreen')).AddAccountScreen,
      ),
      title: 'Добавить лицевой счет',
    },
    DeleteAccountsScreen: {
      screen: loadedLater(
        async () => (await import('#/screens/Account/DeleteAccountsScreen')).DeleteAccountsScreen,
      ),
      title: 'Удаление лицевого счета',
    },
    AddContractByIdentification: {
      screen: loadedLater(
        async () => (await import('#/screens/Account/IdentificationScreen')).IdentificationScreen,
      ),
      title: 'Добавить организацию',
    },
    AccountDetail: {
      screen: AccountPage,
      title: eitherNumber,
      // The number is already the title here, so the second line is free for the name. It is
      // optional in the route: without it the subtitle is undefined.
      subtitle: ({ name }) => name,
      // The address is withheld for organisations even when the caller passed one. A missing
      // `isEntity` counts as an individual's account, so its address is given.
      address: ({ isEntity, address }) => (isEntity ? undefined : address),
      // The page goes on in the colour of the header.
      options: { ...darkHeader, headerShadowVisible: false },
    },
    Notifications: {
      screen: loadedLater(
        async () => (await import('#/screens/Home/NotificationsScreen')).NotificationsScreen,
      ),
      title: 'Уведомления',
    },
    PromoDetail: {
      screen: loadedLater(
        async () => (await import('#/screens/Home/Promotions/PromoDetailScreen')).PromoDetailScreen,
      ),
      // The optional chaining lets the header be drawn even if the route was opened without its
      // promo, which the type alone can't prevent at run time. With `||` an empty title falls back
      // to the general word as well.
      title: ({ promo }) => promo?.title || 'Акция',
    },
    PartnersPromotions: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Home/Promotions/PartnersPromotions')).PartnersPromotions,
      ),
      title: 'Предложения партнеров',
    },
    GreenEnergy: {
      screen: loadedLater(
        async () => (await import('#/screens/GreenEnergy/GreenEnergyScreen')).GreenEnergyScreen,
      ),
      title: 'Зеленая энергия',
    },
    AccountPremises: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Account/Premises/AccountPremisesScreen')).AccountPremisesScreen,
      ),
      title: 'Объекты ресурсоснабжения',
    },
    AccountPremiseDetail: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Account/Premises/AccountPremiseDetailScreen'))
            .AccountPremiseDetailScreen,
      ),
      title: 'Объект',
      // The address comes from the parameters and isn't looked up by `premiseId`. A page that
      // leads on to the premise's meters or general information has to hand it over again, because
      // their headers read it the same way.
      address: ({ address }) => address,
    },
    AccountPremiseMeters: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Account/Premises/AccountPremiseMetersScreen'))
            .AccountPremiseMetersScreen,
      ),
      title: 'ПУ объекта',
      // The title is the same for all premises, so the address is what tells their meters apart in
      // the header.
      address: ({ address }) => address,
    },
    AccountPremiseInfo: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Account/Premises/AccountPremiseInfoScreen'))
            .AccountPremiseInfoScreen,
      ),
      title: 'Общая информация',
      address: ({ address }) => address,
    },
    AccountPersonalMeters: {
      screen: loadedLater(
        async () => (await import('#/screens/Meters/MeterSendingPage')).AccountPersonalMetersScreen,
      ),
      title: 'Передача показаний',
      options: torchHeader,
    },
    AccountObjectMeters: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Meters/AccountObjectMetersScreen')).AccountObjectMetersScreen,
        { isRare: true },
      ),
      title: 'Счетчики жильцов',
    },
    AccountBalancePay: {
      screen: loadedLater(
        async () => (await import('#/screens/Payment/PaymentPage')).AccountBalancePay,
      ),
      title: 'Оплата задолженности',
    },
    AccountBalance: {
      screen: AccountBalanceScreen,
      title: 'Баланс',
      subtitle: accountNumber,
      options: {
        // The button is told the route's name but no account, so it must learn the account by
        // itself. `AccountBalanceGraph` takes the same `id` and `number` as this page; a change to
        // the parameters of one has to be made in the other.
        headerRight: () => <ChartButton route="AccountBalanceGraph" label="Анализ задолженности" />,
      },
    },
    AccountBalanceGraph: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Finances/AccountBalanceGraphScreen')).AccountBalanceGraphScreen,
      ),
      title: 'Анализ задолженности',
      subtitle: accountNumber,
    },
    AccountAccruals: {
      screen: loadedLater(async () => (await accruals()).AccountAccrualsScreen),
      title: 'Начисления',
      subtitle: accountNumber,
      options: {
        // As on the balance page, the button leads to the graph of the same account: both accruals
        // routes take an `id` and a `number`.
        headerRight: () => <ChartButton route="AccountAccrualsGraph" label="Анализ начислений" />,
      },
    },
    AccountAccrualsGraph: {
      screen: loadedLater(async () => (await accruals()).AccountAccrualsGraphScreen),
      title: 'Анализ начислений',
      subtitle: accountNumber,
    },
    AccountEntityBalance: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Finances/AccountEntityBalanceScreen'))
            .AccountEntityBalanceScreen,
      ),
      title: 'Баланс',
      subtitle: contractNumber,
    },
    AccountArchiveReceiptsScreen: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Finances/AccountArchiveReceiptsScreen'))
            .AccountArchiveReceiptsScreen,
      ),
      title: 'Архив квитанций',
      subtitle: accountNumber,
    },
    AccountReportsScreen: {
      screen: loadedLater(
        async () => (await import('#/screens/Finances/AccountReportsScreen')).AccountReportsScreen,
      ),
      title: 'Заказать справки',
    },
    NewAccountAccrualsScreen: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/NewAccountAccrualsScreen')).NewAccountAccrualsScreen,
      ),
      title: 'Начисления',
      subtitle: accountNumber,
    },
    AccountPersonalMeterInfo: meterInfo,
    AccountMetersStatistics: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/AccountMetersStatisticsScreen'))
            .AccountMetersStatisticsScreen,
      ),
      title: 'Показания приборов',
      subtitle: eitherNumber,
    },
    AccountMeterDetailStatistics: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/AccountMeterDetailStatisticsScreen'))
            .AccountMeterDetailStatisticsScreen,
      ),
      title: 'Показания приборов',
      subtitle: eitherNumber,
    },
    AccountAccrualsStatistics: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/AccountAccrualsStatisticsScreen'))
            .AccountAccrualsStatisticsScreen,
      ),
      title: 'История начислений',
      subtitle: accountNumber,
    },
    AccountAccrualDetailStatistics: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/AccountAccrualDetailStatisticsScreen'))
            .AccountAccrualDetailStatisticsScreen,
      ),
      title: 'Анализ начислений',
      subtitle: accountNumber,
    },
    AccountPaymentStatistics: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/AccountPaymentStatisticsScreen'))
            .AccountPaymentStatisticsScreen,
      ),
      title: 'Платежи',
      subtitle: accountNumber,
    },
    AccountConsumptionStatistics: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/AccountConsumptionStatisticsScreen'))
            .AccountConsumptionStatisticsScreen,
      ),
      title: 'Потребление',
      subtitle: accountNumber,
    },
    EntityAccountAccrualsStatistics: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/EntityAccountAccrualsStatisticsScreen'))
            .EntityAccountAccrualsStatisticsScreen,
      ),
      title: 'Начисления',
      subtitle: contractNumber,
    },
    EntityAccountAccrualDetailStatistics: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/EntityAccountAccrualDetailStatisticsScreen'))
            .EntityAccountAccrualDetailStatisticsScreen,
      ),
      // The period goes into the title exactly as the caller wrote it, so its format is settled
      // where the page is opened. It is required in the route's parameters; left out, the word
      // "undefined" would appear after the slash.
      title: ({ period }) => `Начисления/${period}`,
      subtitle: contractNumber,
    },
    EntityAccountPaymentStatistics: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/EntityAccountPaymentStatisticsScreen'))
            .EntityAccountPaymentStatisticsScreen,
      ),
      title: 'Платежи',
      subtitle: contractNumber,
    },
    EntityAccountConsumptionStatistics: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/EntityAccountConsumptionStatisticsScreen'))
            .EntityAccountConsumptionStatisticsScreen,
      ),
      title: 'Потребление',
      subtitle: contractNumber,
    },
    EntityRatesStatistics: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Statistics/EntityRatesStatisticsScreen'))
            .EntityRatesStatisticsScreen,
      ),
      title: 'Тарифы',
    },
    NewSubscriptionDetail: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Subscriptions/NewSubscriptionDetailScreen'))
            .NewSubscriptionDetailScreen,
      ),
      title: 'Подписка на эл. квитанцию',
    },
    Tickets: {
      screen: loadedLater(
        async () => (await import('#/screens/Tickets/TicketsScreen')).TicketsScreen,
      ),
      title: 'Мои обращения',
      subtitle: eitherNumber,
      options: { headerRight: () => <NewTicketButton /> },
    },
    TicketDetail: {
      screen: loadedLater(
        async () => (await import('#/screens/Tickets/TicketDetailScreen')).TicketDetailScreen,
      ),
      // `numberFormatted` may be missing, null or empty, and `||` turns all three into the heading
      // of a new appeal; `??` would leave an empty heading for the last. The subtitle is about the
      // account, not the appeal: in this route `id` is the account and `ticketId` the appeal.
      title: ({ numberFormatted }) => numberFormatted || 'Новое обращение',
      subtitle: accountNumber,
    },
    CreateEvaluationTicket: {
      screen: loadedLater(
        async () =>
          (await import('#/screens/Tickets/CreateEvaluationTicket')).CreateEvaluationTicket,
      ),
      title: 'Пожаловаться на скорость ответа',
    },
    TicketCreate: ticketCreate,
  },
  { beside: 'AccountList', first: ['Loading', 'AccountDetail'] },
);

/**
 * `HomeStart` stands around the whole stack and not around one screen, so moving between pages
 * doesn't mount it again. It receives the stack as its child and therefore decides when the pages
 * are drawn.
 */
export const AccountsStack = () => (
  <HomeStart>
    <Stack />
  </HomeStart>
);
