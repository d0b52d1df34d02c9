import type { Sample } from '#/core/madeWhole';
import type { ReplyOf } from './endpoint';
import type { endpoints } from './endpoints';

type Samples = {
  [Name in keyof typeof endpoints]?: Sample<ReplyOf<(typeof endpoints)[Name]>>;
};

const customer = { client: {}, 'ticket?': { fields: [] } } as const;
const notifications = [{ payload: {}, created_at: '' }] as const;
const places = [{ accounts: [] }] as const;
const ticket = { category: {}, subcategory: {}, answer_files: [] } as const;

/** What the application relies on in an answer, also when the server has left it out. */
export const samples: Samples = {
  getBranchesList: { branches: [] },
  getBranchesEntityList: { branches: [] },

  profile: customer,
  profileEntity: customer,
  loadContacts: { contacts: [] },
  getMainMobileData: {
    client: {},
    notifications: { new: notifications, archive: notifications, push: notifications },
    modal: [],
  },
  getPromotionsList: { promotions: [] },
  getPartnersPromotionsList: { offers: [{ images: {}, location: [] }] },
  getGreenEnergyList: { green_energy: [], statistic: [] },

  getObjectsList: { objects: places },
  getOrganizations: { organizations: places },
  fetchEntityAccounts: { accounts: [{ services: [] }] },
  getPremises: { premises: [], pagination: {} },
  getEntityMetersWithLastData: { meters: {} },
  getMeterDeviceList: { meters: {}, rooms: [], services: {} },
  getObjectMeterDeviceList: { meters: {} },
  getEntityMeterDeviceList: { meters: {} },

  fetchMeterDevices: { objects: [{ meters: [] }] },
  fetchObjects: { objects: [] },
  fetchServices: { objects: [{ services: [] }] },
  fetchAccounts: { accounts: [] },
  getMeterDevicesByName: { model: [], manufacturer: [] },
  getProviders: { providers: [{ contracts: [] }] },

  getAccountBalance: { 'balance?': { services: [] }, needToShowModal: [] },
  getEntityAccountBalance: {
    periods: [{ 'first?': { docs: [] }, 'last?': { docs: [] }, fin_docs: [], payments: [] }],
    needToShowModal: [],
  },
  getAccountAccruals: { 'accruals?': { services: [] } },
  getAccountArchiveReceipts: { dates: { items: {} } },
  getReportsList: { references: [] },
  getPaymentCheck: { checks: [] },

  fetchSubscriptions: { accounts: [], contacts: {} },
  fetchEntitySubscriptions: {
    entity_subscriptions: [{ organization_info: {}, accounts: [] }],
  },

  getAccrualsStatistics: { accruals: [{ services: [] }] },
  getPaymentsStatistics: { payments: [{ services: [] }] },
  getMetersStatistics: { services: [{ data: {}, source: [] }] },
  getConsumptionFilter: { filter: { meters: [] } },
  getConsumptionStatistics: { services: [{ data: {} }] },
  getEntityAccrualsStatistics: { accruals_mobile: [{ docs: [] }] },
  getEntityPaymentsStatistics: { payments: [{ docs: [] }], sources: [] },
  // Either of them holds the readings.
  getEntityMetersData: { 'meter_data?': [{ data: {} }], 'services?': [{ data: {} }] },
  getEntityConsumptions: { consumptions: [{ volume: {} }] },
  getEntityRatesStatistics: { rates: [{ rates: [] }] },
  getEntityServices: { services: [] },

  fetchTickets: { tickets: [ticket] },
  ticketForm: {
    categories: [],
    subcategories: {},
    sub_subcategories: {},
    user: { contacts: {} },
  },
  createTicket: { ticket },
  createEntityTicket: { ticket },
  createTicketWithoutAuth: { ticket },
  complainTicket: { ticket },
  getOfficeList: { offices: [{ features: [] }] },
  getFaqList: { faq: [{ items: [] }] },
};
