/*
 * Gives a sample answer for each endpoint that replies with an object, in the form that
 * `madeWhole` reads. An empty text stands for a text, `{}` for a record whose members aren't
 * named, and a one-item list describes the items without adding one. `*` covers the members of a
 * record by id, and a name ending in `?` is completed only when that member is there. Pieces that
 * several answers share are constants, so a change to one changes each answer that uses it.
 * Numbers and flags have no sample, because `madeWhole` passes them on as they came.
 */
import type { Sample } from '#/core/madeWhole';
import type { ReplyOf } from './endpoint';
import type { endpoints } from './endpoints';

/**
 * Follows `endpoints` by itself: a new entry there appears here under the same name with its reply
 * type.
 */
type Replies = { [Name in keyof typeof endpoints]: ReplyOf<(typeof endpoints)[Name]> };

/**
 * Ties the samples to the endpoints: a new endpoint with an object reply doesn't compile until it
 * has a sample.
 */
type Samples = {
  /**
   * The `as` clause drops names whose reply isn't an object through and through, such as a plain
   * text or a union with one.
   */
  [Name in keyof Replies as Replies[Name] extends object ? Name : never]: Sample<Replies[Name]>;
};

/**
 * `as const` keeps the type `''`, which `Sample` demands; a widened `string` would not compile.
 * The same holds for the constants below, whose lists must also stay one-item tuples.
 */
const named = { code: '', name: '' } as const;
/**
 * The item is a pattern, not a default: an answer `{}` becomes `{ branches: [] }`.
 */
const branches = { branches: [{ code: '', title: '' }] } as const;
/**
 * Not a whole answer but a list inside one: it stands under `modal` on the main screen data and
 * under `needToShowModal` in both balances.
 */
const modals = [{ name: '', description: '' }] as const;

const client = { surname: '', name: '' } as const;
/**
 * With this sample `{ client: { name: null }, ticket: null }` becomes `{ client: { name: '',
 * surname: '' }, ticket: null }`: the client is made up, the ticket is not.
 */
const customer = { client, 'ticket?': { status: '', fields: [''] } } as const;
/**
 * Here the client may be missing too, so whoever reads a saved profile has to check for it, unlike
 * with `customer`.
 */
const savedCustomer = { 'client?': client, 'ticket?': customer['ticket?'] } as const;
/**
 * Four answers hold these texts at the top level; `signedIn` puts the same ones under `user`.
 */
const token = { token_type: '', access_token: '', refresh_token: '' } as const;
/**
 * `registerSimple` spreads this to add `login`; both password resets use it as it is.
 */
const signedIn = { user: token } as const;
/**
 * The payload isn't optional: a notice without one gets a record with an empty title and text, so
 * its title can be read without a check.
 */
const notices = [{ payload: { title: '', text: '' }, created_at: '' }] as const;

/**
 * Both levels are completed: `{ accounts: [null, { number: 5 }] }` gets an empty address and the
 * single account `{ number: '5', short_number: '' }`.
 */
const places = [{ address: '', accounts: [{ number: '', short_number: '' }] }] as const;
/**
 * Meters are records by id. If they come as a list, each is filed under its own `id`, or under its
 * place when it has none; null meters are left out.
 */
const meters = { '*': { number: '', unit: '', 'service?': named } } as const;
/**
 * `data` is only sure to be a record, so its single values still need checks, while `source`
 * becomes a list of texts without nulls.
 */
const readings = [
  { period: '', period_formatted: '', ...named, number: '', data: {}, date: '', source: [''] },
] as const;

const documents = [{ name: '', date: '' }] as const;
/**
 * Used for `first?` and `last?`, which must stay optional: `presentState` falls back to the first
 * state only while the last one is missing, and a made-up last state would hide it.
 */
const contractState = {
  date: '',
  debt_formatted: '',
  overpayment_formatted: '',
  docs: documents,
} as const;
/**
 * Serves one optional record for an account and the items of a list in the statistics.
 */
const accrual = {
  month: '',
  period: '',
  formatted_accrued: '',
  services: [named],
} as const;
/**
 * `references` is a list of these in `getReportsList` but a record with a single `user_report` in
 * `orderReport`.
 */
const report = { doc_type: '', request_guid: '', updated_at: '' } as const;

/**
 * The answers to creating and complaining name it without `?`, so they hold a ticket with empty
 * texts even when the server sent none. Both categories are records in any case, which lets their
 * names be read directly.
 */
const ticket = {
  created_at: '',
  category: { name: '' },
  subcategory: { name: '' },
  message: '',
  answer_files: [{ name: '', link: '' }],
} as const;

/** What the application relies on in an answer, also when the server has left it out. */
export const samples: Samples = {
  login: { user: {} },
  loginEntity: { user: {} },
  socialAuthWithAccessToken: token,
  refreshToken: token,
  verifyOldLkPhoneData: token,
  entityVerifyOldLkPhoneData: token,
  getBranchesList: branches,
  getBranchesEntityList: branches,

  register: {},
  registerEntity: {},
  registerSimple: { ...signedIn, login: '' },
  resetPasswordSendCode: {},
  resetEntityPasswordSendCode: {},
  verifyRestorePasswordContact: { token: '' },
  resetPassword: signedIn,
  resetEntityPassword: signedIn,

  profile: customer,
  profileEntity: customer,
  saveProfile: savedCustomer,
  saveEntityProfile: savedCustomer,
  uploadAvatar: { file: {} },
  loadContacts: { contacts: [{ contact: '' }] },
  verifyContact: { contact: { contact: '' } },
  getMainMobileData: {
    client,
    notifications: { new: notices, archive: notices, push: notices },
    modal: modals,
  },
  getPromotionsList: { promotions: [{ title: '', text: '' }] },
  getPartnersPromotionsList: {
    offers: [{ channel: '', images: {}, location: [{ branch: '' }], url: '' }],
  },
  getTypeShowNPS: {},
  getStatusDateNPS: {},
  getGreenEnergyList: {
    green_energy: [
      { account_id: '', created_at: '', consumption: '', full_amount: '', amount: '' },
    ],
    statistic: [{}],
  },

  getObjectsList: { objects: places },
  getOrganizations: { organizations: places },
  fetchEntityAccounts: { accounts: [{ date_start: '', date_end: '', services: [named] }] },
  getPremises: { premises: [{ address: '', fias: '' }], pagination: {} },
  getEntityPremiseWithoutMeters: { premise: {} },
  getEntityMetersWithLastData: { meters: { '*': { service_name: '', number: '' } } },
  getEntityPremiseAndMetersWithLastData: {},
  getMeterDeviceList: { meters, rooms: [''], services: { '*': [] } },
  getObjectMeterDeviceList: { meters },
  getEntityMeterDeviceList: { meters },

  fetchMeterDevices: { objects: [{ address: '', meters: [{ number: '' }] }] },
  fetchObjects: { objects: [{ address: '' }] },
  fetchServices: { objects: [{ address: '', services: [named] }] },
  fetchAccounts: { accounts: [{ number: '' }] },
  getMeterDevicesByName: {
    model: [{ model_descr: '', manufacturer_descr: '' }],
    manufacturer: [{ manufacturer_descr: '' }],
  },
  getProviders: { providers: [{ name: '', contracts: [{ contract_number: '' }] }] },

  getAccountBalance: {
    'balance?': {
      formatted_balance: '',
      month: '',
      month_rp: '',
      services: [{ ...named, formatted_actual_balance: '', formatted_end_balance: '' }],
    },
    needToShowModal: modals,
  },
  getEntityAccountBalance: {
    periods: [
      {
        month_name: '',
        month_declination: '',
        'first?': contractState,
        'last?': contractState,
        fin_docs: documents,
        fin_docs_amount_formatted: '',
        payments: documents,
        payments_amount_formatted: '',
      },
    ],
    needToShowModal: modals,
  },
  getAccountAccruals: { 'accruals?': accrual },
  getReceipt: {},
  getAccountArchiveReceipts: { dates: { items: {} } },
  getReport: {},
  getReportsList: { references: [report] },
  orderReport: { references: { user_report: report } },

  initPaymentByAmount: {},
  initPaymentByServices: {},
  initEntityPayment: {},
  getPaymentStatus: { status: '' },
  getPaymentCheck: { checks: [{ url: '', date: '' }] },
  connectAutoPayment: { url: '' },
  connectAutoPaymentEntity: { url: '' },
  getAutoPaymentStatus: {},
  getAutoPaymentCardInfo: {},
  changeAutoPaymentCard: { url: '' },

  fetchSubscriptions: {
    accounts: [{ number: '', short_number: '', address: '' }],
    contacts: { email: { value: '' }, phone: { value: '' } },
  },
  fetchEntitySubscriptions: {
    entity_subscriptions: [{ organization_info: { name: '' }, accounts: [{ account_number: '' }] }],
  },

  getAccrualsStatistics: { accruals: [accrual] },
  getPaymentsStatistics: {
    payments: [
      { created_at: '', amount_formatted: '', services: [{ name: '', amount_formatted: '' }] },
    ],
  },
  getMetersStatistics: { services: readings },
  getConsumptionFilter: { filter: { meters: [{ number: '', service_code: '', unit: '' }] } },
  getConsumptionStatistics: {
    services: [{ period: '', period_formatted: '', data: {}, date: '' }],
  },
  getEntityAccrualsStatistics: {
    accruals_mobile: [
      {
        period: '',
        name: '',
        amount_formatted: '',
        docs: [
          {
            name: '',
            number: '',
            date: '',
            period: '',
            type: '',
            formatted_amount_without_tax: '',
            formatted_tax: '',
            formatted_amount_with_tax: '',
          },
        ],
      },
    ],
  },
  downloadEntityAccrualsStatistics: {},
  getEntityPaymentsStatistics: {
    payments: [
      {
        number: '',
        date: '',
        amount_formatted: '',
        source: '',
        docs: [{ number: '', amount_formatted: '' }],
      },
    ],
    sources: [named],
  },
  // Either of them holds the readings.
  getEntityMetersData: { 'meter_data?': readings, 'services?': readings },
  downloadEntityMetersStatistics: {},
  getEntityConsumptions: {
    consumptions: [{ period: '', period_formatted: '', service: '', volume: {} }],
  },
  getEntityRatesStatistics: {
    rates: [
      {
        rates: [
          { code: '', service_name: '', period_name: '', rate_name: '', price_formatted_uom: '' },
        ],
      },
    ],
  },
  getEntityServices: { services: [named] },

  fetchTickets: { tickets: [ticket] },
  ticketForm: {
    categories: [named],
    subcategories: { '*': [named] },
    sub_subcategories: { '*': { name: '', placeholder: '', list: [named] } },
    user: { fio: '', contacts: {} },
  },
  createTicket: { ticket },
  createEntityTicket: { ticket },
  createTicketWithoutAuth: { ticket },
  uploadTicketFiles: { files: [{}] },
  complainTicket: { ticket },
  getOfficeList: { offices: [{ address: '', features: [named] }] },
  getFaqList: { faq: [{ name: '', items: [{ question: '', answer: '' }] }] },
};
