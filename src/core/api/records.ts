import type { ClientType } from './AppConfig';
import type { Id } from './endpoint';

/**
 * What the server's answers hold. Dates are "DD.MM.YYYY" and periods "MM.YYYY"; money is in roubles.
 * A `…_formatted` or `formatted_…` text is ready to be shown.
 */

/** Some answers carry sums and readings as texts. */
export type Amount = number | string;

export type Zone = 't1' | 't2' | 't3';

/** A value for each tariff zone that a meter has, each with its text to show. */
export type ByZone<Value, Zones extends string = Zone> = { [Z in Zones]?: Value | null } & {
  [Z in `${Zones}_formatted`]?: string | null;
};

interface ZoneReading {
  value?: Amount | null;
  name?: string;
}

export type ZoneValues = ByZone<ZoneReading>;

export interface Named {
  id: Id;
  code: string;
  name: string;
}

// Sign-in

export interface UserToken {
  token_type: string;
  access_token: string;
  refresh_token: string;
  expires_in: number;
}

/** Tokens, or the demand to confirm the phone of an account carried over from the old cabinet. */
export type LoginUser = Partial<UserToken> & { verify?: boolean };

export interface Credentials {
  login_type: string;
  login: string;
  password: string;
  branch_code?: string | null;
  device_type?: 'mobile';
}

export type SocialNetwork = 'vkontakte' | 'odnoklassniki' | 'apple';

export interface SocialSignIn {
  social: SocialNetwork;
  /** The network's access token or authorisation code. */
  code: string;
  os: 'android' | 'ios';
}

/** Which social sign-ins are offered. */
export type SocialIcons = Record<'facebook' | 'vk' | 'odnolkassniki' | 'appleid', 'true' | 'false'>;

export interface AppVersions {
  ios_minimal_version: string;
  android_minimal_version: string;
  ios_actual_version: string;
  android_actual_version: string;
}

export interface Branch {
  code: string;
  title: string;
  /** The region's contact centre. */
  phone2?: string;
}

// The customer

export type ContactType = 'email' | 'phone';

export interface ClientContact {
  id: Id;
  type: ContactType;
  /** Phones are masked: "+7912*****34". */
  contact: string;
}

type MainContacts = Partial<Record<ContactType, string>>;

interface ClientDocument {
  name?: string;
  document_serial?: string;
  document_number?: string;
  department_code?: string;
  issue_date?: string;
  issued_by?: string;
  birthplace?: string;
}

/** The main-data answer carries only a part of it. */
export interface ClientProfile {
  id?: Id | null;
  client_id?: string | null;
  surname: string;
  name: string;
  patronymic?: string | null;
  avatar?: string | null;
  branch_code?: string | null;
  full_personal_data?: boolean;
  has_phone?: boolean;
  has_email?: boolean;
  has_ccb?: boolean;
  has_ny_action?: boolean;
  green_energy_enable?: boolean;
  sign_type?: string | null;
  organization_name?: string | null;
  inn?: string | null;
  kpp?: string | null;
  login?: string | null;
  contacts?: MainContacts;
  socials?: Partial<Record<SocialNetwork, boolean>>;
  accounts?: { personal?: { id: Id; number: string }[] };
  birthday?: string;
  snils?: string;
  sex?: string | null;
  timezone?: Id | null;
  document?: ClientDocument;
  files?: { id: Id; name?: string }[];
}

/** A change of personal data that the company still examines. */
export interface PersonalDataTicket {
  status: string;
  id: Id;
  /** Titles of the changed fields. */
  fields: string[];
}

export interface NotificationItem {
  payload: { title: string; text: string };
  created_at: string;
}

export interface Notifications {
  new: NotificationItem[];
  archive: NotificationItem[];
  push: NotificationItem[];
}

export interface InfoModalItem {
  id: Id;
  account_id?: Id | null;
  name: string;
  description: string;
  image?: string | null;
  link?: string | null;
  button_text?: string | null;
  options?: {
    show?: 'once' | 'every_login' | 'every_time';
    /** "1" when meant for the application. */
    mobile?: string;
    button_text2?: string;
  };
}

export interface Promotion {
  id: Id;
  title: string;
  text: string;
  url?: string | null;
  mobile_image_preview?: string;
  mobile_image_detail?: string;
  start_day?: Amount;
  start_month?: Amount;
  start_year?: Amount;
  end_day?: Amount;
  end_month?: Amount;
  end_year?: Amount;
  button_name?: string | null;
  button_link?: string | null;
  button_type?: string | null;
}

export interface OfferTextStyle {
  size?: Amount;
  color?: string;
  isBold?: boolean;
  isItalic?: boolean;
  isUnderLined?: boolean;
  background_color?: string;
}

type OfferText = 'mainText' | 'additionalText' | 'secondAdditionalText';

export interface PartnerOffer extends Partial<Record<OfferText, string>> {
  channel: string;
  images: { image?: string; landingImage?: string; imageSize?: string };
  location: { branch: string; city?: string }[];
  sort: number;
  url: string;
  styles?: Partial<Record<OfferText, OfferTextStyle>>;
}

export interface GreenEnergyContribution {
  /** A prefix, "|" and the account number. */
  account_id: string;
  created_at: string;
  consumption: Amount;
  full_amount: Amount;
  amount: Amount;
}

interface GreenEnergyStatistic {
  co2: Amount;
  count: Amount;
}

export interface GreenEnergy {
  green_energy: GreenEnergyContribution[];
  statistic: GreenEnergyStatistic[];
}

// Accounts, premises and meters

export interface ServiceNotice {
  id?: Id;
  /** Set while the notice is in force. */
  service?: unknown;
  text?: string;
}

/** A personal account of a household or a contract of an organisation. */
export interface Account {
  id: Id;
  number: string;
  short_number: string;
  auto_payment_enabled?: boolean;
  metrics_send_available?: boolean;
  /** Time until the reading window closes, or opens while it is closed. */
  metrics_until_value?: number | null;
  metrics_until_value_formatted?: string | null;
  all_meters_sent?: boolean;
  has_meters?: boolean;

  balance?: number;
  balance_formatted?: string;
  el_receipt_subscribed?: boolean;
  green_energy_count?: number;
  services_list?: { kind: string }[];
  /** The customer is bankrupt: the debt brings no penalties. */
  moratorium?: boolean;

  branch_code?: string;
  organization?: { id: Id };
  debt?: Amount;
  debt_formatted?: string;
  overpayment?: Amount;
  overpayment_formatted?: string;
  edoc?: boolean;
  edocLink?: string;
  /** Reading windows of apartment buildings (false), detached buildings (true) or both (2). */
  meters_type?: boolean | 2;
  hidden?: boolean;
}

/** An address of a household or an organisation. */
export interface AccountObject {
  id: Id;
  address: string;
  name?: string;
  branch?: { code: string };
  service?: ServiceNotice;
  accounts: Account[];
}

export type MeterStatus = 'open' | 'closed' | 'blocked' | 'sent';

export interface MeterDevice {
  id: Id;
  number: string;
  service?: { code: string; name: string; kind?: string };
  /** Stands in for `service.code` in some answers. */
  code?: string;
  zoning: number;
  unit: string;
  status: MeterStatus;
  room?: string;
  current?: ZoneValues;
  accepted?: ZoneValues & { date?: string; period?: string };
  sent?: ZoneValues & { date?: string };
  t1_name?: string;
  error_period?: string | null;
  error_period_text?: string | null;
  is_virtual?: boolean;
  release_date?: string;
  /** The end of the verification term. */
  verification_period?: string;
  /** Only in the list of a whole building. */
  address?: string;
}

export interface Premise {
  id: Id;
  address: string;
  fias: string;
}

export interface PremiseInfo {
  type?: string;
  meters_count?: Amount;
  square?: Amount;
  floor_count?: Amount;
  building_year?: Amount;
  connection_point?: string;
  attached_power?: Amount;
  max_power?: Amount;
}

export interface PremiseMeterInfo {
  id: Id;
  service_name: string;
  number: string;
  model?: string;
  type?: string;
  install_date?: string;
  verifivation_date?: string;
  verifivation_period?: string;
  sent?: ZoneValues & { date?: string };
  tariffs?: ZoneValues;
  place?: string;
  current_transformer?: string;
  voltage_transformer?: string;
  transformation_ratio?: Amount;
  code?: string;
  room?: string;
  status?: MeterStatus;
}

// Reference lists

export interface MeterDeviceInfo {
  id: Id;
  name?: string;
  number: string;
  service?: { code: string };
  code?: string;
  status?: MeterStatus;
  room?: string;
  manufacturer?: string;
  mark?: string;
  model?: string;
  digits?: Amount;
  tariff1?: string;
  tariff2?: string;
  tariff3?: string;
  installed_date?: string;
  release_date?: string;
  verification_date?: string;
  /** The date of the next verification. */
  verification_period?: string;
  /** The passport data are placeholders. */
  is_virtual?: boolean;
}

export interface ObjectMeters {
  id: Id;
  address: string;
  meters: MeterDeviceInfo[];
}

/** Counts and areas are "-" while unknown. */
export interface MeteringObject {
  id: Id;
  address: string;
  prescribed_number?: Amount;
  living_number?: Amount;
  owners_number?: Amount;
  absents_number?: Amount;
  total_space?: Amount;
  living_space?: Amount;
  common_space?: Amount;
  object_type?: string;
  ownership_type?: string;
  livability_type?: string;
  cooking_type?: string;
}

export interface UtilityService extends Named {
  status?: string;
  vendor_name?: string;
  /** Whether there is one, as a text to show. */
  privilege?: string;
  privilege_category?: string;
}

export interface ObjectServices {
  address: string;
  services?: UtilityService[];
}

interface OwnerDocument extends ClientDocument {
  number?: string;
  birthdate?: string;
  registration_address?: string;
}

export interface PersonalAccountInfo {
  id: Id;
  number: string;
  object?: { address: string };
  owner?: {
    fio?: string;
    fio_splitted?: { surname?: string; name?: string; patronymic?: string };
    address?: string;
    birthdate?: string;
    inn?: string;
    snils?: string;
    document?: OwnerDocument;
  };
}

export interface ContractDetails {
  id: Id;
  org_id: Id;
  org_full_name?: string;
  org_name?: string;
  inn?: string;
  kpp?: string;
  ogrn?: string;
  date_start?: string;
  date_end?: string;
  bank_account_number?: string;
  services?: { code: string; name: string }[];
}

export interface Provider {
  id: Id;
  name: string;
  inn?: string;
  kpp?: string;
  ogrn?: string;
  registration_date?: string;
  bik?: string;
  email?: string;
  legal_address?: string;
  balance_deb_formatted?: string;
  contracts: {
    contract_number: string;
    short_contract_number?: string;
    contract_date?: string;
    status?: string;
    is_active?: boolean;
  }[];
}

export interface MeterModel {
  model_descr: string;
  manufacturer_descr: string;
}

// Balances, accruals, documents

export interface GreenEnergyOffer {
  amount: number;
  co2: number;
  consumption: number;
}

export interface ServiceBalance extends Named {
  /** "99" and "199" mark green energy. */
  kind?: string;
  green_energy?: GreenEnergyOffer;
  /** What is left to pay; above 0 is a debt. */
  actual_balance: number;
  formatted_actual_balance: string;
  end_balance: number;
  formatted_end_balance: string;
  formatted_payed_in_period?: string;
  recalculation?: { name: string; amount: number; amount_formatted: string }[];
}

export interface AdvancePaymentCampaign {
  need_to_show_banner: boolean;
  bill_exists?: boolean;
  amount: number;
  text?: string;
  services?: { id: Id; name: string; amount: number }[] | null;
}

export interface BalanceSummary {
  balance: number;
  formatted_balance: string;
  month: string;
  /** The month's name in the genitive. */
  month_rp: string;
  year: number;
  period?: string;
  services: ServiceBalance[];
  thirteen_bill?: AdvancePaymentCampaign | null;
}

export interface FinancialDocument {
  id: Id;
  name: string;
  number?: string;
  date: string;
  /** "acc" and "zacc" are bills. */
  type_code?: string;
  type?: string;
  amount_formatted?: string;
  debt?: number;
  debt_formatted?: string;
}

export interface ContractState {
  date: string;
  debt: Amount;
  debt_formatted: string;
  overpayment: Amount;
  overpayment_formatted: string;
  docs: FinancialDocument[];
}

export interface EntityBalancePeriod {
  month_name: string;
  month_declination: string;
  year: number;
  first?: ContractState;
  last?: ContractState;
  fin_docs: FinancialDocument[];
  fin_docs_amount_formatted: string;
  payments: FinancialDocument[];
  payments_amount_formatted: string;
}

/** What both kinds of balance answer say about paying. */
export interface PaymentOptions {
  /** The saved bank card, masked. */
  card: string | null;
  /** Fast payment is offered. */
  sbp: boolean;
  have_email: boolean;
  needToShowModal: InfoModalItem[];
}

export type AccrualSum =
  | 'accrued'
  | 'payed'
  | 'penalty'
  | 'benefits'
  | 'recalculation'
  | 'increase_ratio_amount'
  | 'start_balance'
  | 'end_balance';

type AccrualZones = ByZone<number, Zone | 't4'>;

export type ServiceAccrual = Named & { [Sum in AccrualSum]?: number } & {
  [Sum in `formatted_${AccrualSum}`]?: string;
} & {
  unit?: string;
  zoning?: number;
  increase_ratio_value?: number;
  formatted_percent_accrued?: string;
  previous_data?: AccrualZones;
  current_data?: AccrualZones;
  consumption?: AccrualZones;
  cost?: AccrualZones;
  calculation_type?: ByZone<Amount, Zone | 't4'>;
};

export interface Accrual {
  month: string;
  year: number;
  period: string;
  accrued: number;
  formatted_accrued: string;
  show_receipt_button?: boolean;
  services?: ServiceAccrual[];
}

/** A statement that the customer ordered. */
export interface OrderedReport {
  doc_type: string;
  link?: string;
  request_guid: string;
  updated_at: string;
}

/** An export that is ready to be fetched, or the reason why there is none. */
export interface ExportFile {
  link?: string;
  file_name?: string;
  error_message?: string;
}

// Payments and subscriptions

export type PaymentMethod = 'credit-card' | 'qr-sbp';

export interface ServiceAmount {
  id: Id;
  amount: number;
}

export interface PaymentInitResult {
  /** The acquirer's page of a card payment. */
  url?: string;
  transaction_id?: Id;
  /** The page of a fast payment. */
  link?: string;
}

export interface PaymentStatusResult {
  /** "registered" and "register_start" count as paid. */
  status: string;
  add_email?: string | null;
}

export interface PaymentCheck {
  id: Id;
  url: string;
  date: string;
}

export type AutopaymentType = 'by_debt' | 'fixed';

export interface AutoPaymentCard {
  /** Masked. */
  card?: string;
  /** The card's payment system. */
  financial_service?: string;
}

export interface AutopaymentParams {
  amount?: Amount | null;
  is_connected?: boolean;
  type?: AutopaymentType;
}

export type ReceiptDelivery = 'email' | 'address' | 'lkk';

export interface AccountSubscription {
  id: Id;
  number: string;
  short_number: string;
  address: string;
  receipt_delivery_type: ReceiptDelivery;
  receipt_delivery_address?: string;
  main_is_used?: boolean;
  auto_payment_enabled?: boolean;
  auto_payment_day?: number;
  notification_settings?: {
    email?: string | null;
    sms?: string | null;
    auto_payment_type?: 'email' | 'sms';
    auto_payment_email?: string | null;
    auto_payment_phone?: string | null;
  };
}

export interface IndividualSubscriptions {
  accounts: AccountSubscription[];
  contacts: Record<ContactType, { id: Id; value: string }>;
}

export type EntitySubscriptionType = 'no' | 'email' | 'sms_email';

export interface EntitySubscription {
  organization_id: Id;
  organization_info: { name: string; inn?: string; kpp?: string; email?: string | string[] };
  subscriptions_type: EntitySubscriptionType;
  selected_contact?: { id: Id };
  edoc_accounts_count: number;
  accounts_count: number;
  accounts: { account_id: Id; account_number: string; autopayment_params?: AutopaymentParams }[];
}

// Statistics

export interface PaymentHistoryItem {
  id: Id;
  created_at: string;
  /** False while the payment is being processed. */
  accepted?: boolean;
  amount: number;
  amount_formatted: string;
  fiscal_id?: Id | null;
  services: { id: Id; name: string; amount_formatted: string }[];
  source_payment?: string;
}

export interface MeterReadingHistoryItem {
  period: string;
  period_formatted: string;
  code: string;
  number: string;
  name: string;
  category?: string;
  zoning: number;
  /** Plain numbers for a household, records for an organisation. */
  data: { [Z in Zone]?: number | ZoneReading | null };
  date: string;
  /** "Системный расчет" marks a computed value. */
  source: string[];
}

export interface ConsumptionFilter {
  meters: { id: Id; number: string; service_code: string; unit: string }[];
}

export interface ConsumptionItem {
  id: Id;
  period: string;
  period_formatted: string;
  zoning: number;
  data: ByZone<number>;
  date: string;
  source?: string[];
}

export interface Invoice {
  id: Id;
  name: string;
  number: string;
  date: string;
  period: string;
  type: string;
  formatted_amount_without_tax: string;
  formatted_tax: string;
  formatted_amount_with_tax: string;
}

export interface EntityAccrualItem {
  period: string;
  name: string;
  amount_formatted: string;
  docs?: Invoice[];
}

export interface EntityPaymentItem {
  id: Id;
  number: string;
  date: string;
  amount_formatted: string;
  source: string;
  docs?: { number: string; amount_formatted: string }[];
}

export interface EntityConsumptionItem {
  period: string;
  period_formatted: string;
  service: string;
  volume: { [Z in Zone]?: { name: string; formatted_value: string } };
}

export interface EntityRatesItem {
  rates: {
    id: Id;
    code: string;
    service_id: Id;
    service_name: string;
    period_name: string;
    rate_name: string;
    price_formatted_uom: string;
  }[];
}

// Appeals and help

export interface Ticket {
  id: Id;
  number?: string | null;
  number_formatted?: string | null;
  created_at: string;
  category: { name: string };
  subcategory: { name: string };
  message: string;
  answer?: string | null;
  answer2?: string | null;
  answer_files?: { id: Id; name: string; link: string }[];
  rating?: number;
  rating_view?: boolean;
  can_complain?: boolean;
}

export interface TicketCategory extends Named {
  /** Names of the documents to attach to an appeal of this subcategory. */
  documents?: string[] | null;
}

interface TicketServiceChoice {
  name: string;
  placeholder: string;
  list: { code: string; name: string }[];
}

export interface TicketFormData {
  categories: TicketCategory[];
  /** By code of the category. */
  subcategories: Record<string, TicketCategory[]>;
  /** By code of the subcategory. */
  sub_subcategories: Record<string, TicketServiceChoice>;
  service?: { code: string; name: string }[];
  user: {
    fio: string;
    contacts: MainContacts;
    /** An organisation's contracts stand under the ids of its organisations. */
    accounts: TicketAccount[] | Record<string, TicketAccount[] | null> | null;
    organizations?: { id: Id }[];
  };
}

export interface TicketAccount {
  id: Id;
  number: string;
}

interface Applicant {
  full_name?: string;
  phone?: string | null;
  email?: string | null;
  account_id?: Id | null;
  category_code: string;
  subcategory_code: string;
  way_communications?: string | null;
  message: string;
}

interface FailedSignIn {
  client_type?: ClientType;
  surname?: string | null;
  name?: string | null;
  patronymic?: string | null;
  account_number?: string | null;
  login_type?: string | null;
  branch_code?: string | null;
  ticketErrorCode?: string | null;
  ticketErrorMessage?: string | null;
}

/** A household's appeal. */
export interface NewTicket extends Applicant, FailedSignIn {
  /** "+7 (912) 123-45-67" */
  phoneFormatted?: string;
  object_id?: Id | false | null;
  service_code?: string | null;
  files: Id[];
  /** Changed personal data, with an appeal of the profile form. */
  detail?: Record<string, unknown>;
}

export interface NewEntityTicket extends Applicant {
  organization_id?: Id | null;
  files?: Id[];
}

export interface NewTicketWithoutAuth
  extends Omit<Applicant, 'full_name' | 'account_id'>,
    FailedSignIn {
  login?: string | null;
}

export interface FaqGroup {
  name: string;
  items: { id: Id; question: string; answer: string }[];
}

export interface OfficeHours {
  phone?: string;
  schedule?: string[];
}

export interface Office {
  id: Id;
  address: string;
  lat: Amount;
  lon: Amount;
  individual?: OfficeHours | null;
  entity?: OfficeHours | null;
  features: Named[];
}
