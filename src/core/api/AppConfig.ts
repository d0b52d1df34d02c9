/** Deployment settings. Values come from `EXPO_PUBLIC_…` variables when the app is built. */
const host = process.env.EXPO_PUBLIC_API_HOST || pageHost();

/** In a browser build without a host the API lives where the page came from. */
function pageHost() {
  return typeof window !== 'undefined' && window.location?.host ? window.location.host : '';
}

const LOCAL_HOST =
  /^(localhost|127\.\d+\.\d+\.\d+|10\.\d+\.\d+\.\d+|192\.168\.\d+\.\d+|172\.(1[6-9]|2\d|3[01])\.\d+\.\d+|\[::1\])(:\d+)?$/;

/** Customer data never travel in the clear, except to a development server nearby. */
export const schemeFor = (address: string) =>
  LOCAL_HOST.test(address) && process.env.EXPO_PUBLIC_API_SCHEME !== 'https'
    ? 'http://'
    : 'https://';

/** A development server plays the networks itself. */
const playedNetwork = (name: string) =>
  schemeFor(host) === 'http://' ? `http://${host}/social-network/${name}` : '';

export const AppConfig = {
  base_protocol: schemeFor(host),
  base_host: host,
  test_host: process.env.EXPO_PUBLIC_TEST_API_HOST || host,
  prod_host: host,
  api_url: '/api/v1',
  reset_password_url: '/reset/',
  entity_simple_register_url: '/registration/simple/',
  social_redirect_url: '/social/',
  /** Pages on which a network's customer allows the sign-in, and the application's id there. */
  social_networks: {
    vkontakte: {
      page: process.env.EXPO_PUBLIC_VK_SIGN_IN_LINK || playedNetwork('vkontakte'),
      client_id: process.env.EXPO_PUBLIC_VK_CLIENT_ID || '',
    },
    odnoklassniki: {
      page: process.env.EXPO_PUBLIC_OK_SIGN_IN_LINK || playedNetwork('odnoklassniki'),
      client_id: process.env.EXPO_PUBLIC_OK_CLIENT_ID || '',
    },
  },
  link_help_and_support: process.env.EXPO_PUBLIC_SUPPORT_LINK || '',
  vkontakte_support_link: process.env.EXPO_PUBLIC_VK_SUPPORT_LINK || '',
  telegram_support_link: process.env.EXPO_PUBLIC_TELEGRAM_SUPPORT_LINK || '',
  viber_support_link: process.env.EXPO_PUBLIC_VIBER_SUPPORT_LINK || '',
  link_privacy: process.env.EXPO_PUBLIC_PRIVACY_LINK || '',
  ticket_max_file_count: 6,
  yandex_app_metrica_id: process.env.EXPO_PUBLIC_APPMETRICA_KEY || '',
  sentry_dsn: process.env.EXPO_PUBLIC_SENTRY_DSN || '',
  app_store_link: process.env.EXPO_PUBLIC_APP_STORE_LINK || '',
  play_store_link: process.env.EXPO_PUBLIC_PLAY_STORE_LINK || '',
  green_energy_link: process.env.EXPO_PUBLIC_GREEN_ENERGY_LINK || '',
  /** Pages of a partner's gifts, by what the customer has done for them. */
  gift_links: {
    payment: process.env.EXPO_PUBLIC_PAYMENT_GIFT_LINK || '',
    subscription: process.env.EXPO_PUBLIC_SUBSCRIPTION_GIFT_LINK || '',
    receipt: process.env.EXPO_PUBLIC_RECEIPT_GIFT_LINK || '',
    meters: process.env.EXPO_PUBLIC_METERS_GIFT_LINK || '',
  },
  /** The registration form of a partner's loyalty programme, and its variant for the application. */
  loyalty_form_link: process.env.EXPO_PUBLIC_LOYALTY_FORM_LINK || '',
  loyalty_app_form_link: process.env.EXPO_PUBLIC_LOYALTY_APP_FORM_LINK || '',
  /** Login with which the stores' reviewers get into the demo account of the test server. */
  review_login: process.env.EXPO_PUBLIC_REVIEW_LOGIN || '',
  /** The account that a demonstration shows. */
  review_account_number: process.env.EXPO_PUBLIC_REVIEW_ACCOUNT || '',
  demo_login: process.env.EXPO_PUBLIC_DEMO_LOGIN || '',
  /** Domain whose pages stay inside the fast-payment view. */
  sbp_domain: process.env.EXPO_PUBLIC_SBP_DOMAIN || '',
  /** Regional sites are `<region code>.<domain>`. */
  regional_site_domain: process.env.EXPO_PUBLIC_REGIONAL_SITE_DOMAIN || '',
  /** Host name of the public list of those who may verify meters. */
  accreditation_registry: process.env.EXPO_PUBLIC_ACCREDITATION_REGISTRY || '',
  /** Ids of the accounts whose receipts may stay in the personal account only, parted by commas. */
  cabinet_receipt_accounts: process.env.EXPO_PUBLIC_CABINET_RECEIPT_ACCOUNTS || '',
  /** Pictures of the offices' map, for browsers. */
  map_tiles: process.env.EXPO_PUBLIC_MAP_TILES || 'https://tile.openstreetmap.org/{z}/{x}/{y}.png',
  google_maps_key: process.env.EXPO_PUBLIC_GOOGLE_MAPS_KEY || '',
  /** Names the company to the chat of the contact centre. */
  chat_showcase_id: Number(process.env.EXPO_PUBLIC_CHAT_SHOWCASE_ID || 0),
  contact_centre_phone: process.env.EXPO_PUBLIC_CONTACT_CENTRE_PHONE || '',
} as const;

/** Root of the server operations on a host. */
export const apiRoot = (address: string) => schemeFor(address) + address + AppConfig.api_url;

export const EClientTypes = { INDIVIDUAL: 'individual', ENTITY: 'entity' } as const;
export type ClientType = (typeof EClientTypes)[keyof typeof EClientTypes];
