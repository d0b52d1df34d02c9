import type { Id } from '#/core/api/endpoint';
import type {
  MeterDevice,
  MeterDeviceInfo,
  ServiceNotice,
  UtilityService,
} from '#/core/api/records';

/** An individual's account or an organisation's contract, with the number that headers show. */
interface AccountRoute {
  accountId: Id;
  number: string;
  objectId?: Id;
  isEntity?: boolean;
}

interface PremiseRoute {
  accountId: Id;
  organizationId: Id;
  premiseId: Id;
  address: string;
}

/** Versions of the application with illustrated news. */
export type StoryBlock = '2.7.1' | '2.7.3' | '2.7.6';

/**
 * The parameters of each route's screen: ids and small plain records, no functions, passwords or
 * documents. A route can be opened once it stands in one of the lists below.
 */
export interface RouteParams {
  Init: undefined;
  Update: undefined;
  App: undefined;
  Auth: undefined;
  Error: {
    title?: string;
    message?: string;
    error?: string;
    disableSwap?: boolean;
    isTechwork?: boolean;
  };
  PaymentConfirmation: { url?: string; title?: string };
  StoriesScreen: { storyBlocks: StoryBlock[]; initialIndex?: number };
  WebScreen: { uri: string; title: string };

  ClientType: undefined;
  Welcome: undefined;
  Login: undefined;
  Register: undefined;
  EntitySimpleRegister: undefined;
  RecoveryPassword: undefined;
  ResetPassword: undefined;
  VerifyOldLkPhone: undefined;
  WelcomeSlider: undefined;
  SignInSettingWelcomeScreen: undefined;

  AccountList: undefined;
  Loading: undefined;
  /** The first account opens by itself where there is room beside the list. */
  AccountDetail: AccountRoute & { name?: string; address?: string; isByItself?: boolean };
  AddAccount: undefined;
  AddContractByIdentification: undefined;
  DeleteAccountsScreen: undefined;
  AccountBalance: { id: Id; number: string };
  AccountBalanceGraph: { id: Id; number: string };
  AccountAccruals: { id: Id; number: string };
  AccountAccrualsGraph: { id: Id; number: string };
  AccountEntityBalance: { id: Id; number: string; object_id: Id };
  AccountPersonalMeters: { accountId: Id };
  AccountObjectMeters: { accountId: Id };
  AccountPersonalMeterInfo: { device: MeterDevice };
  AccountMetersStatistics: AccountRoute;
  /** Opens on a month of the history, "MM.YYYY". */
  AccountMeterDetailStatistics: AccountRoute & { period: string };
  AccountBalancePay: { accountId: Id };
  AccountPaymentStatistics: AccountRoute;
  EntityAccountPaymentStatistics: AccountRoute;
  AccountAccrualsStatistics: AccountRoute;
  /** Opens on a bill of the history: a month may have several. */
  AccountAccrualDetailStatistics: AccountRoute & { index: number };
  EntityAccountAccrualsStatistics: AccountRoute;
  EntityAccountAccrualDetailStatistics: AccountRoute & { period: string };
  EntityAccountConsumptionStatistics: AccountRoute;
  EntityRatesStatistics: AccountRoute;
  AccountConsumptionStatistics: AccountRoute & { metricsSendingAvailable?: boolean };
  NewAccountAccrualsScreen: { id: Id; number: string };
  AccountArchiveReceiptsScreen: AccountRoute;
  AccountReportsScreen: { accountId: Id };
  AccountPremises: { accountId: Id; organizationId: Id };
  AccountPremiseDetail: PremiseRoute & { service?: ServiceNotice };
  AccountPremiseMeters: PremiseRoute;
  AccountPremiseInfo: PremiseRoute;
  Notifications: undefined;
  PromoDetail: { promo: { id: Id; title: string } };
  PartnersPromotions: undefined;
  GreenEnergy: undefined;
  NewSubscriptionDetail: undefined;
  /** With `goToCreate` a new appeal opens over the list. */
  Tickets: AccountRoute & { goToCreate?: boolean };
  /** An appeal of the account `id`. */
  TicketDetail: { id: Id; number: string; ticketId: Id; numberFormatted?: string | null };
  CreateEvaluationTicket: { accountId: Id; ticketId: Id };
  TicketCreate: {
    id?: Id;
    organizationId?: Id;
    call_type?: string;
    /** The topic and the reason, when the page before has settled them. */
    categoryCode?: string;
    subcategoryCode?: string;
    /** Laid over what the form of that reason starts with. */
    prefilledData?: object;
    /** Before the sign-in: what the customer tried, in words. */
    ticketTextPlaceholder?: string;
  };

  MetersList: undefined;
  MeterInfo: { device: MeterDevice };
  PaymentScreen: undefined;
  ChatScreen: undefined;
  NaumenChatScreen: undefined;

  MoreMenu: undefined;
  Profile: undefined;
  ProfileEdit: undefined;
  PasswordChange: undefined;
  ProfileContacts:
    | { emailPopup?: boolean; newEmail?: string; phonePopup?: boolean; newPhone?: string }
    | undefined;
  SavedCards: undefined;
  Subscriptions: undefined;
  SubscriptionDetail: { id: Id; number: string; openedBlock?: 'receipt' | 'autopayment' };
  EntityAutopayment: { accountId: Id; objectName: string; objectId: Id; number: string };
  SubscriptionEntityDetail: { id: Id; name: string };
  SubscriptionAutoPaymentDetail: { id: Id };
  EnterAndAuth: undefined;
  FAQScreen: undefined;
  HelpAndSupport: undefined;
  /** About a certain account or contract, or one to be chosen. */
  CreateTicketFromMore:
    | {
        /** Who called for the appeal. */
        call_type?: string;
        id?: Id;
        organizationId?: Id;
        number?: string;
        isEntity?: boolean;
        categoryCode?: string;
        subcategoryCode?: string;
      }
    | undefined;
  Offices: undefined;
  /** The office to begin with, else the first one. */
  OfficesMap: { initialElement?: Id };
  SettingsServices: undefined;
  SettingsServiceDetail: { address: string; item: UtilityService };
  SettingsMeters: undefined;
  /** The account is the one to which an appeal about the meter belongs. */
  SettingsMeterDetail: { item: MeterDeviceInfo; accountId?: Id };
  SettingsAccounts: undefined;
  SettingsAccountDetail: { id: Id; number: string };
  SettingsObjects: undefined;
  SettingsObjectDetail: { id: Id; address: string };
  ProfileAccounts: { isEntity?: boolean } | undefined;
  ProfileAccountDetail: { accountId: Id; number: string };
  SettingsEntityProviders: undefined;
  SettingsEntityProvidersDetail: { organizationId: Id; id: Id; providerName: string };
  HideContracts: undefined;
}

/** The routes above all stacks. */
type RootName =
  | 'Init'
  | 'Update'
  | 'App'
  | 'Auth'
  | 'Error'
  | 'PaymentConfirmation'
  | 'StoriesScreen'
  | 'WebScreen';

/**
 * The routes of each stack: the stack's own file draws exactly these, in this order, and
 * navigation by name finds them here. A route may stand in several stacks: the open tab is tried
 * first.
 *
 * These are complete, but so far no control leads to them: AccountAccruals with its
 * AccountAccrualsGraph, AccountObjectMeters, AccountPersonalMeterInfo, AccountReportsScreen,
 * EntityAccountConsumptionStatistics, EntityRatesStatistics, NewSubscriptionDetail and
 * PartnersPromotions; MeterInfo; HelpAndSupport with its CreateTicketFromMore; and, above the
 * stacks, StoriesScreen.
 */
export const stacks = {
  Auth: [
    'ClientType',
    'Welcome',
    'Login',
    'Register',
    'EntitySimpleRegister',
    'RecoveryPassword',
    'ResetPassword',
    'VerifyOldLkPhone',
    'WelcomeSlider',
    'SignInSettingWelcomeScreen',
    'TicketCreate',
    // Nothing leads here: the help with signing in opens the appeal by steps.
    'CreateTicketFromMore',
  ],
  Accounts: [
    'AccountList',
    'Loading',
    'AddAccount',
    'DeleteAccountsScreen',
    'AddContractByIdentification',
    'AccountDetail',
    'Notifications',
    'PromoDetail',
    'PartnersPromotions',
    'GreenEnergy',
    'AccountPremises',
    'AccountPremiseDetail',
    'AccountPremiseMeters',
    'AccountPremiseInfo',
    'AccountPersonalMeters',
    'AccountObjectMeters',
    'AccountBalancePay',
    'AccountBalance',
    'AccountBalanceGraph',
    'AccountAccruals',
    'AccountAccrualsGraph',
    'AccountEntityBalance',
    'AccountArchiveReceiptsScreen',
    'AccountReportsScreen',
    'NewAccountAccrualsScreen',
    'AccountPersonalMeterInfo',
    'AccountMetersStatistics',
    'AccountMeterDetailStatistics',
    'AccountAccrualsStatistics',
    'AccountAccrualDetailStatistics',
    'NewSubscriptionDetail',
    'AccountPaymentStatistics',
    'AccountConsumptionStatistics',
    'EntityAccountAccrualsStatistics',
    'EntityAccountAccrualDetailStatistics',
    'EntityAccountPaymentStatistics',
    'EntityAccountConsumptionStatistics',
    'EntityRatesStatistics',
    'Tickets',
    'TicketDetail',
    'CreateEvaluationTicket',
    'TicketCreate',
  ],
  Meters: ['MetersList', 'MeterInfo'],
  Payment: ['PaymentScreen'],
  Help: ['ChatScreen', 'NaumenChatScreen', 'FAQScreen', 'TicketCreate'],
  More: [
    'MoreMenu',
    'Profile',
    'ProfileEdit',
    'ProfileContacts',
    'PasswordChange',
    'SavedCards',
    'ProfileAccounts',
    'ProfileAccountDetail',
    'Subscriptions',
    'SubscriptionDetail',
    'EntityAutopayment',
    'SubscriptionEntityDetail',
    'SubscriptionAutoPaymentDetail',
    'EnterAndAuth',
    'Offices',
    'OfficesMap',
    'SettingsServices',
    'SettingsServiceDetail',
    'SettingsMeters',
    'SettingsMeterDetail',
    'SettingsAccounts',
    'SettingsAccountDetail',
    'SettingsObjects',
    'SettingsObjectDetail',
    'SettingsEntityProviders',
    'SettingsEntityProvidersDetail',
    'HideContracts',
    'FAQScreen',
    'HelpAndSupport',
    'CreateTicketFromMore',
    'TicketCreate',
  ],
} as const satisfies Record<string, readonly (keyof RouteParams)[]>;

export type StackName = keyof typeof stacks;
export type TabName = Exclude<StackName, 'Auth'>;

export type RouteName = RootName | (typeof stacks)[StackName][number];
