/*
 * Describes the server operations as a table of plain data, from which KvApi makes one function
 * per key. A row's method, path, defaults and part shape the request. Its purpose, read for get
 * and write for post and upload unless withPurpose changes it, decides what becomes of the call
 * when the customer is gone. The parameter and reply types exist for the checker alone, so no
 * reply is tested against them at run time. The key also picks the sample that completes the
 * reply, so a row and its sample have to be renamed together.
 */
import type { ClientType } from './AppConfig';
import { get, type Id, post, upload, withPurpose } from './endpoint';
import type * as R from './records';

/** An operation without parameters. */
type None = Record<string, never>;

/**
 * A slice of a list. Where a row has defaults, a caller may give one value and keep the other:
 * getEntityMeterDeviceList starts from limit 12 and offset 0, so passing offset 12 alone sends
 * limit 12 and offset 12, the second dozen. Rows without defaults send neither unless told to.
 */
interface Page {
  limit?: number;
  offset?: number;
}

/**
 * Both ends are required, except in orderReport, which takes them as Partial. They are sent as
 * given: neither their format nor their order is checked here. Inside this module the name hides
 * the browser's global Window type.
 */
interface Window {
  period_from: string;
  period_to: string;
}

/**
 * The base of the parameter types below. account_id and account_number are different parameters;
 * downloadEntityAccrualsStatistics takes both, so one can't stand in for the other.
 */
interface OfAccount {
  account_id: Id;
}

/**
 * Organisations need the pair, not the account alone. As the types extend one another, a variable
 * that holds a premise also passes where a contract is wanted, and its extra premise_id is then
 * sent as well, because the client copies all the fields it is given.
 */
interface OfContract extends OfAccount {
  organization_id: Id;
}

/**
 * For rows that work on a single premise: the id is required, so the checker stops a call that
 * forgot it. Where a whole contract is a valid answer, OfPremises is used instead.
 */
interface OfPremise extends OfContract {
  premise_id: Id;
}

/** One premise, or all that the contract has. */
interface OfPremises extends OfContract {
  /**
   * Undefined counts as left out, since axios drops such values from a query. A caller that hasn't
   * chosen a premise yet therefore asks for the whole contract.
   */
  premise_id?: Id;
}

/**
 * Names a contact by its kind and value, because it has no id until it is confirmed. The send,
 * refresh and verify steps have to repeat the same pair; verifyContact is the step whose reply
 * brings the ClientContact record.
 */
interface ContactCode {
  type: R.ContactType;
  contact: string;
}

/**
 * Both fields are sent, and nothing here compares them. changePassword spells its fields
 * differently and so can't share this type.
 */
interface NewPassword {
  password: string;
  password_confirmation: string;
}

/**
 * Optional, so that one type serves both sendings of a registration. The first reply may come
 * without login and user, which is why register and registerEntity answer with a Partial: look for
 * user before opening a session. registerSimple is sent with its code at once and promises the
 * full reply.
 */
interface RegistrationCodes {
  sms_code?: string | null;
  email_code?: string | null;
}

/**
 * Shared by registerEntity and saveEntityProfile, so a new required field here has to be supplied
 * by both forms.
 */
interface EntityPerson {
  surname: string;
  name: string;
  patronymic?: string | null;
  /**
   * Required even when a patronymic is given. The type doesn't tie the two: a null patronymic with
   * false here passes the checker.
   */
  no_patronymic: boolean;
  branch_code?: string | null;
}

/**
 * One optional key per tariff zone, laid flat in the body beside meter_id instead of in a nested
 * object. A meter with a reading for one zone sends that key alone. Null and undefined differ:
 * JSON keeps the first and drops the second.
 */
type Metrics = { [Z in R.Zone]?: R.Amount | null };

/**
 * What both ways of paying from a personal account share; initPaymentByAmount adds one sum and
 * initPaymentByServices a list. Both rows are writes: if the token is refused and the customer was
 * away meanwhile, the payment isn't sent again but ends as session_interrupted, and he has to
 * start it himself.
 */
interface CardPayment extends OfAccount {
  payment_method: R.PaymentMethod;
  branch_code?: string | null;
  use_card?: boolean;
  /** Null when the server knows an address for the receipt. */
  email?: string | null;
  /**
   * One sum or a split by services. Both payment rows accept both forms, so the checker won't
   * notice a single sum sent beside a list of services.
   */
  thirteen_bill_amount?: number | R.ServiceAmount[];
  /** True for a fast payment. */
  link?: boolean;
  /**
   * The whole offer goes into the body, not just its id, so a change to that record changes what a
   * payment sends.
   */
  green_energy?: R.GreenEnergyOffer | null;
}

/**
 * The same body connects and updates an automatic payment, but the replies differ: connecting
 * brings a url, updating brings nothing. Whether an amount belongs to the chosen type isn't
 * expressed here.
 */
interface EntityAutopayment extends OfContract {
  type: R.AutopaymentType;
  amount?: R.Amount | null;
}

/**
 * Tokens wrapped in a user field, as the password resets return them. socialAuthWithAccessToken,
 * refreshToken and the old-lk verifications return the UserToken bare, so there the content itself
 * is the session, not content.user.
 */
interface User {
  user: R.UserToken;
}

/**
 * Also the reply of register, not of the entity rows alone.
 */
interface RegisteredEntity extends User {
  login: string;
}

/**
 * Reading promises client, but saving answers with a Partial of this, so after a save the caller
 * can't count on getting the profile back.
 */
interface Profile {
  client: R.ClientProfile;
  ticket?: R.PersonalDataTicket;
}

/**
 * A complaint answers with a ticket too, while evaluate returns nothing to update a list with.
 */
interface CreatedTicket {
  ticket: R.Ticket;
}

/** Every operation of the personal-account server that the application calls. */
export const endpoints = {
  // Sign-in and tokens
  login: post<R.Credentials, { user: R.LoginUser }>('/auth/login', { device_type: 'mobile' }),
  loginEntity: post<R.Credentials, { user: R.LoginUser }>('/auth/login/entity', {
    device_type: 'mobile',
  }),
  socialAuthWithAccessToken: post<R.SocialSignIn, R.UserToken>('/auth/social'),
  logout: withPurpose('session', post<None>('/auth/logout')),
  refreshToken: withPurpose(
    'session',
    post<{ refresh_token: string }, R.UserToken>('/auth/refresh'),
  ),
  sendVerifyOldLkPhoneCode: post<{ phone: string }>('/auth/old-lk/send-code'),
  refreshVerifyOldLkPhoneCode: post<{ phone: string }>('/auth/old-lk/refresh-code'),
  verifyOldLkPhoneData: post<R.Credentials & { phone: string; verify_code: string }, R.UserToken>(
    '/auth/old-lk/verify',
    { device_type: 'mobile' },
  ),
  entityVerifyOldLkPhoneData: post<
    R.Credentials & { phone: string; verify_code: string },
    R.UserToken
  >('/auth/old-lk/entity-verify'),
  getBranchesList: get<None, { branches: R.Branch[] }>('/branches'),
  getBranchesEntityList: get<None, { branches: R.Branch[] }>('/branches/entity'),

  // Registration and passwords. Registrations are sent twice: without and with the codes.
  register: post<
    {
      /**
       * Number, surname and branch together point to the account; addAccount sends the same three
       * to connect a further one.
       */
      account_number: string;
      surname: string;
      branch_code: string;
      phone: string;
      /**
       * Goes beside the plain phone. The key is sent as spelt, so giving it the underscores of its
       * neighbours would change the request.
       */
      phoneFormatted: string;
      email: string;
      /** Receipts may come by e-mail in place of paper. */
      subscription: boolean;
      client_type: ClientType;
      /**
       * An object around the value, not bare text.
       */
      login_type: { value: string };
    } & NewPassword &
      RegistrationCodes,
    Partial<RegisteredEntity>
  >('/register'),
  registerEntity: post<
    EntityPerson & {
      email: string;
      phone: string;
      organization_name: string;
      consent: boolean;
    } & NewPassword &
      RegistrationCodes,
    Partial<RegisteredEntity>
  >('/register/entity'),
  registerSimple: post<
    { email: string; token: string; phone: string; sms_code: string } & NewPassword,
    RegisteredEntity
  >('/register/entity/simple'),
  verifyEntityCode: post<{ email: string; token: string }>('/register/entity/simple/verify'),
  refreshRegisterContactCode: post<ContactCode>('/register/contacts/refresh'),
  verifyRegisterContact: post<ContactCode & { code: string }>('/register/contacts/verify'),
  resetPasswordSendCode: post<
    { contact: string; branch_code: string; captcha: string },
    { type: R.ContactType | 'organization' }
  >('/password/restore'),
  resetEntityPasswordSendCode: post<
    { contact: string; captcha: string },
    { type: R.ContactType | 'organization' }
  >('/password/restore/entity'),
  refreshRestorePasswordContactCode: post<{ contact: string }>('/password/refresh'),
  verifyRestorePasswordContact: post<{ contact: string; code: string }, { token: string }>(
    '/password/verify',
  ),
  resetPassword: post<
    { code: string; contact: string; branch_code?: string | null } & NewPassword,
    User
  >('/password/reset'),
  resetEntityPassword: post<{ code: string; contact: string } & NewPassword, User>(
    '/password/reset/entity',
  ),
  changePassword: post<{
    /**
     * The reply is typed as empty: unlike resetPassword, this row brings no user and so no tokens
     * to store.
     */
    old_password: string;
    new_password: string;
    new_password_confirmation: string;
  }>('/settings/password/change'),

  // Profile and contacts
  profile: get<None, Profile>('/settings/profile'),
  profileEntity: get<None, Profile>('/entity/settings/profile'),
  saveProfile: post<
    {
      /** Id of an uploaded picture. */
      avatar?: Id | null;
      sex?: string | null;
      timezone?: Id | null;
      /**
       * A number, not a boolean: true would reach the server as true, not as 1.
       */
      delete_file?: 0 | 1;
    },
    Partial<Profile>
  >('/settings/profile'),
  saveEntityProfile: post<
    EntityPerson & { timezone?: Id | null; avatar?: Id | null; delete_file?: 0 | 1 },
    Partial<Profile>
  >('/entity/settings/profile'),
  uploadAvatar: upload<{ file: { id: Id } }>('/settings/profile/avatar/upload', 'file'),
  removeAvatar: post<{ files: Id[] }>('/settings/profile/avatar/remove'),
  deleteCard: post<None>('/settings/profile/deletecard'),
  deleteCurrentAccount: withPurpose('session', get<None, void>('/account/deleteuser')),
  deleteCurrentEntityAccount: withPurpose('session', get<None, void>('/entity/account/deleteuser')),
  loadContacts: get<None, { contacts: Record<string, R.ClientContact> | R.ClientContact[] }>(
    '/settings/contacts/list',
  ),
  addContact: post<ContactCode>('/settings/contacts/add'),
  refreshContactCode: post<ContactCode>('/settings/contacts/refresh'),
  verifyContact: post<ContactCode & { code: string }, { contact: R.ClientContact }>(
    '/settings/contacts/verify',
  ),
  setMainContact: post<{ contact_id: Id; branch_code?: string | null }>('/settings/contacts/main'),
  setEntityMainContact: post<{ contact_id: Id }>('/entity/settings/contacts/main'),
  setContactForSubscriptions: post<{ contact_id: Id }>('/settings/contacts/account'),
  socialConnectWithAccessToken: post<R.SocialSignIn>('/settings/social/connect/token'),
  socialDisconnect: post<{ social: R.SocialNetwork }>('/settings/social/disconnect'),

  // Main data, content and notices
  getMainMobileData: get<
    None,
    { client: R.ClientProfile; notifications: R.Notifications; modal: R.InfoModalItem[] }
  >('/main/mobile'),
  getPromotionsList: get<{ branch_code: string }, { promotions: R.Promotion[] }>(
    '/promotions/list',
  ),
  getPartnersPromotionsList: get<{ branch_code: string }, { offers: R.PartnerOffer[] }>('/offers'),
  markNotificationsViewed: post<None>('/notifications/view'),
  pressModalButton: post<{ banner_id: Id; account_id: Id; button_text: string }>('/banner-close'),
  setUserDeviceToken: post<{ device_id: string; token?: string | null; os: 'android' | 'ios' }>(
    '/device',
    { token: null },
  ),
  getTypeShowNPS: get<None, { show_all: boolean }>('/nps/isShowAll'),
  getStatusDateNPS: get<{ last_show_date: number; nps_show_count: number }, { show: boolean }>(
    '/nps/show',
  ),
  createReview: post<{
    type: string;
    /**
     * A sign here, whereas evaluate scores a ticket with a number.
     */
    rating: '+' | '-';
    /**
     * Null has to be passed explicitly when the customer wrote nothing; leaving the field out
     * fails the checker.
     */
    review_text: string | null;
    /**
     * Filled in by the row's defaults, and the type allows no other value, so callers leave it
     * out.
     */
    device?: 'mobile';
  }>('/reviews/create', { device: 'mobile' }),
  getGreenEnergyList: get<{ account_id?: Id | null } & Page, R.GreenEnergy>(
    '/payment/green_energy/list',
  ),

  // Accounts and organisations
  getObjectsList: get<None, { objects: R.AccountObject[]; edoc_link?: string }>('/object/list'),
  getOrganizations: get<None, { organizations: R.AccountObject[]; edoc_link?: string }>(
    '/entity/organizations',
  ),
  addAccount: post<{ account_number: string; surname: string; branch_code: string }>(
    '/account/connect',
  ),
  deleteAccount: post<OfAccount>('/account/disconnect'),
  deleteOrganization: post<{ organization_id: Id }>('/entity/settings/accounts/delete'),
  accountVisibility: post<OfContract & { hidden: boolean }>('/entity/settings/accounts/visibility'),
  fetchEntityAccounts: get<None, { accounts: R.ContractDetails[] }>('/entity/settings/accounts'),
  entityIdentificationByOrganization: post<{
    user_type: 'entity' | 'ip';
    /**
     * Text, because a number would lose leading zeros: '0123' would become 123.
     */
    inn: string;
    /**
     * Not tied to user_type, so the checker accepts an 'entity' without it.
     */
    kpp?: string | null;
    account_number: string;
    branch_code: string;
    /**
     * Goes as true when left out, here and in entityIdentificationVerifyCode; a caller's false
     * overrides that.
     */
    agreement?: boolean;
  }>('/entity/identification', { agreement: true }),
  entityIdentificationVerifyCode: post<{ code: string; agreement?: boolean }>(
    '/entity/identification/verify',
    { agreement: true },
  ),

  // Premises
  getPremises: get<
    OfContract & Page,
    { premises: R.Premise[]; pagination: { page_count: number } }
  >('/entity/premises'),
  getEntityPremiseWithoutMeters: get<OfPremise & Page, { premise: R.PremiseInfo }>(
    '/entity/premise/info',
  ),
  getEntityMetersWithLastData: get<
    OfPremise & Page,
    { meters: Record<string, R.PremiseMeterInfo> }
  >('/entity/meter/list/detail'),
  getEntityPremiseAndMetersWithLastData: get<
    OfPremise & Page & { fias: string },
    { service?: R.ServiceNotice }
  >('/entity/premise', { limit: 10, offset: 0 }),

  // Meters
  getMeterDeviceList: get<
    OfAccount,
    { meters: Record<string, R.MeterDevice>; rooms: string[]; services: Record<string, Id[]> }
  >('/meter/list'),
  getObjectMeterDeviceList: get<OfAccount, { meters: Record<string, R.MeterDevice> }>(
    '/meter/object/list',
  ),
  getEntityMeterDeviceList: get<OfPremise & Page, { meters: Record<string, R.MeterDevice> }>(
    '/entity/meter/list',
    { limit: 12, offset: 0 },
  ),
  sendMeterDeviceMetrics: post<OfAccount & { meter_id: Id } & Metrics>('/meter/data/send'),
  sendEntityMeterDeviceMetrics: post<OfPremise & { meter_id: Id } & Metrics & Page>(
    '/entity/meter/data/send',
    { limit: 12, offset: 0 },
  ),
  setMeterRoomName: post<{ meter_id: Id; name: string }>('/meter/room/update'),
  updateMeterDeviceInfo: post<{
    /**
     * In camel case, unlike meter_id in the rows around it, and sent that way. Making the names
     * uniform would change the request.
     */
    meterId: Id;
    /** One record per changed field. */
    parameters: Partial<
      Record<'manufacturer' | 'model' | 'verification_date' | 'release_date', string>
    >[];
  }>('/meter/data/update'),

  // Reference lists
  fetchMeterDevices: get<None, { objects: R.ObjectMeters[] | Record<string, R.ObjectMeters> }>(
    '/settings/meters',
  ),
  fetchObjects: get<None, { objects: R.MeteringObject[] }>('/settings/objects'),
  fetchServices: get<None, { objects: R.ObjectServices[] }>('/settings/services'),
  fetchAccounts: get<None, { accounts: R.PersonalAccountInfo[] }>('/settings/accounts'),
  getMeterDevicesByName: get<
    { name: string },
    { model?: R.MeterModel[]; manufacturer?: Pick<R.MeterModel, 'manufacturer_descr'>[] }
  >('/settings/meters-devices-search'),
  getProviders: get<{ organization_id: Id }, { providers: R.Provider[] }>(
    '/entity/settings/providers/list',
  ),

  // Balances, receipts, documents
  getAccountBalance: get<OfAccount, { balance?: R.BalanceSummary } & R.PaymentOptions>(
    '/account/balance',
  ),
  getEntityAccountBalance: get<
    OfAccount & { organization_id?: Id },
    { periods: R.EntityBalancePeriod[] } & R.PaymentOptions
  >('/entity/organizations/balance'),
  getAccountAccruals: get<OfAccount, { accruals?: R.Accrual }>('/account/accruals'),
  getReceipt: get<OfAccount & { period: string }, { link?: string }>('/receipt/download'),
  getAccountArchiveReceipts: get<
    OfAccount & Window & { months?: 1 },
    { dates: { items: Record<string, boolean>; checked: boolean } }
  >('/receipt/periods', { months: 1 }),
  changeDeliveryMethodOfReceipt: post<
    OfAccount & { delivery_type: R.ReceiptDelivery; email?: string }
  >('/account/receipt'),
  getReport: get<
    { doc_type: string; doc_id: Id; doc_name?: string | null },
    { link?: string; filename?: string }
  >('/entity/report/download'),
  getReportsList: get<OfAccount & Page, { references: R.OrderedReport[] }>('/reports/list'),
  orderReport: post<
    {
      doc_type: string;
      /**
       * Account and period lie one level down, not at the top as in the statistics rows. The
       * period is optional, so a report can be ordered with the account alone.
       */
      parameters: OfAccount & Partial<Window>;
      /**
       * The default keeps an empty object in the body when the caller says nothing about it.
       */
      additional_parameters?: None;
    },
    { references: { user_report: R.OrderedReport } }
  >('/reports/get', { additional_parameters: {} }),

  // Payments and bank cards
  initPaymentByAmount: post<CardPayment & { amount: number }, R.PaymentInitResult>(
    '/payment/init/amount',
  ),
  initPaymentByServices: post<CardPayment & { services: R.ServiceAmount[] }, R.PaymentInitResult>(
    '/payment/init/service',
  ),
  initEntityPayment: post<
    OfContract & {
      payment_method: R.PaymentMethod;
      branch_code?: string | null;
      /**
       * Nothing here compares this sum with the lists below: 150 beside entries of 100 and 40 is
       * sent as it is. Both lists are required, so pass an empty one where there is nothing to
       * name.
       */
      amount: number;
      description: { id: Id; name: string; amount: number }[];
      fin_docs: { id: Id; name: string; amount: number; type?: string }[];
      use_card?: boolean;
    },
    R.PaymentInitResult
  >('/entity/payment/init/amount'),
  getPaymentStatus: get<{ transaction_id: Id }, R.PaymentStatusResult>('/payment/status'),
  getPaymentCheck: get<{ fiscal_id: Id }, { checks: R.PaymentCheck[] }>('/payment/paycheck'),
  connectAutoPayment: post<OfAccount, { url: string }>('/payment/card/register'),
  connectAutoPaymentEntity: post<EntityAutopayment, { url: string }>(
    '/payment/card/register-entity',
  ),
  updateAutoPaymentEntity: post<EntityAutopayment>('/payment/card/update-entity'),
  disconnectAutoPayment: post<OfAccount>('/payment/card/delete'),
  getAutoPaymentStatus: get<OfAccount, { enabled: boolean }>('/payment/card/status'),
  getAutoPaymentCardInfo: get<OfAccount, R.AutoPaymentCard>('/payment/card/get'),
  changeAutoPaymentCard: post<OfAccount, { url: string }>('/payment/card/cardUpdate'),

  // Subscriptions
  fetchSubscriptions: get<None, R.IndividualSubscriptions>('/settings/subscriptions'),
  saveSubscription: post<
    OfAccount & {
      /**
       * The channel and its address are separate fields, and the type doesn't link them: 'sms'
       * without auto_payment_phone passes the checker.
       */
      auto_payment_notify?: 'email' | 'sms' | null;
      /**
       * A plain number, with no range enforced here.
       */
      auto_payment_day?: number | null;
      auto_payment_email?: string | null;
      auto_payment_phone?: string | null;
    }
  >('/settings/subscriptions'),
  fetchEntitySubscriptions: get<None, { entity_subscriptions: R.EntitySubscription[] }>(
    '/entity/settings/subscriptions/list',
  ),
  updateEntitySubscription: post<{
    organization_id: Id;
    /**
     * One type per call, so changing two subscriptions of an organisation takes two calls.
     */
    subscriptions_type: R.EntitySubscriptionType;
    /**
     * Left out, it is sent as null by the row's defaults. Passed as undefined, it overrides that
     * null and then vanishes from the JSON, so the server gets no such field.
     */
    contact_id?: Id | null;
  }>('/entity/settings/subscriptions/update', { contact_id: null }),

  // Statistics
  getAccrualsStatistics: get<
    OfAccount & Window & Page & { client_type?: ClientType; branch?: string | null },
    { accruals: R.Accrual[] }
  >('/statistics/accruals'),
  getPaymentsStatistics: get<
    OfAccount & Window & Page & { client_type?: ClientType; branch_code?: string | null },
    { payments: R.PaymentHistoryItem[] }
  >('/statistics/payments'),
  getMetersStatistics: get<OfAccount & Window & Page, { services: R.MeterReadingHistoryItem[] }>(
    '/statistics/meters',
  ),
  getConsumptionFilter: get<OfAccount, { filter: R.ConsumptionFilter }>(
    '/statistics/consumption/filter',
  ),
  getConsumptionStatistics: get<
    OfAccount & Window & Page & { meter_id: Id },
    { services: R.ConsumptionItem[] }
  >('/statistics/consumption'),
  getEntityAccrualsStatistics: get<
    OfContract & Window & Page,
    { accruals_mobile: R.EntityAccrualItem[] }
  >('/entity/statistics/accruals'),
  downloadEntityAccrualsStatistics: get<
    OfContract & Window & { account_number?: string },
    R.ExportFile
  >('/entity/statistics/accruals/download'),
  getEntityPaymentsStatistics: get<
    OfContract & Window & Page & { source?: string | null },
    { payments: R.EntityPaymentItem[]; sources: { code: string; name: string }[] }
  >('/entity/statistics/payments'),
  getEntityMetersData: get<
    OfPremises & Window & Page,
    { meter_data?: R.MeterReadingHistoryItem[]; services?: R.MeterReadingHistoryItem[] }
  >('/entity/statistics/meters'),
  downloadEntityMetersStatistics: get<
    OfPremises & Window & { account_number?: string },
    R.ExportFile
  >('/entity/statistics/meters/download'),
  getEntityConsumptions: get<
    OfPremise & Window & Page & { service_id: Id },
    { consumptions: R.EntityConsumptionItem[] }
  >('/entity/statistics/consumptions'),
  getEntityRatesStatistics: get<
    /** `service_id` is the code of a service, or the text "null" for all. */
    OfPremise & Window & Page & { service_id: Id },
    { rates: R.EntityRatesItem[] | Record<string, R.EntityRatesItem> }
  >('/entity/statistics/rates'),
  getEntityServices: get<OfContract, { services: R.Named[] }>('/entity/services'),

  // Appeals and help
  fetchTickets: get<OfAccount & Page, { tickets: R.Ticket[] }>('/ticket/list'),
  ticketForm: get<{ account_id?: Id | null }, R.TicketFormData>('/ticket/form'),
  createTicket: withPurpose('appeal', post<R.NewTicket, CreatedTicket>('/ticket/create')),
  createEntityTicket: withPurpose(
    'appeal',
    post<R.NewEntityTicket, CreatedTicket>('/entity/ticket/create', { files: [] }),
  ),
  createTicketWithoutAuth: post<R.NewTicketWithoutAuth, CreatedTicket>(
    '/ticket/create-without-auth',
  ),
  uploadTicketFiles: upload<{ files: { id: Id }[] }>('/ticket/files/upload', 'files[]'),
  removeUploadedTicketFiles: post<{ files: Id[] }>('/ticket/files/remove'),
  complainTicket: withPurpose(
    'appeal',
    post<{ ticket_id: Id; message: string; files: Id[] }, CreatedTicket>('/ticket/complain'),
  ),
  evaluate: post<{ ticket_id: Id; score: number; comment: string }>('/ticket/evaluate'),
  getOfficeList: get<{ branch_code: string }, { offices: R.Office[] }>('/office/list'),
  getFaqList: get<{ branch_code: string }, { faq: R.FaqGroup[] }>('/faq/list'),
};
