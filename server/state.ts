import type { ClientType } from '../src/core/api/AppConfig';
import type { Id } from '../src/core/api/endpoint';
import type {
  AccountSubscription,
  Amount,
  AppVersions,
  AutopaymentType,
  ClientProfile,
  ContactType,
  EntitySubscriptionType,
  GreenEnergyContribution,
  GreenEnergyOffer,
  InfoModalItem,
  Notifications,
  OrderedReport,
  PaymentMethod,
  PersonalDataTicket,
  ServiceNotice,
  SocialIcons,
  Ticket,
} from '../src/core/api/records';
import type { Kopecks } from '../src/core/money';

/** A service of a household's account. Past months are calculated from it, see `ledger.ts`. */
export interface Service {
  id: number;
  code: string;
  name: string;
  kind?: string;
  unit: string;
  vendor: string;
  /** Per unit, one for each tariff zone. */
  prices: Kopecks[];
  /** Units a month where no meter counts them. */
  norm: number;
  /** How many monthly bills were unpaid when this month began; below 0 is an advance. */
  owes: number;
  paid: Kopecks;
  correction?: { name: string; amount: Kopecks; ago: number };
  greenEnergy?: GreenEnergyOffer;
}

/** Past readings are calculated back from the last accepted ones, see `meters.ts`. */
export interface Meter {
  id: number;
  number: string;
  service: { code: string; name: string };
  unit: string;
  room?: string;
  premise?: number;
  /** The usual consumption of a month, one value for each tariff zone. */
  usage: number[];
  accepted: number[];
  sent?: { date: string; values: number[] };
  expired?: boolean;
  isVirtual?: boolean;
  manufacturer: string;
  model: string;
  released: string;
  verified: string;
  nextVerification: string;
}

export interface Payment {
  id: number;
  date: string;
  amount: Kopecks;
  services: { id: Id; name: string; amount: Kopecks }[];
  source: string;
}

/** A bill or another accounting document of a contract. */
export interface Bill {
  id: number;
  ago: number;
  type: 'zacc' | 'zsf';
  number: string;
  date: string;
  amount: Kopecks;
  /** Paid before this month began, and by now. */
  settled: Kopecks;
  paid: Kopecks;
}

export interface Premise {
  id: number;
  address: string;
  fias: string;
  notice?: ServiceNotice;
}

export interface Autopayment {
  type: AutopaymentType;
  amount?: Amount | null;
  card: string;
}

/** A household's account or an organisation's contract. */
export interface Account {
  id: number;
  number: string;
  branch: string;
  readingWindow: 'open' | 'closed';
  hidden: boolean;
  services: Service[];
  meters: Meter[];
  payments: Payment[];
  tickets: Ticket[];
  reports: OrderedReport[];
  subscription: Pick<
    AccountSubscription,
    'receipt_delivery_type' | 'receipt_delivery_address' | 'auto_payment_day'
  > & { notification_settings: NonNullable<AccountSubscription['notification_settings']> };
  autopayment?: Autopayment;
  /** How many months ago the customer forgot to pay. */
  missedPayment?: number;
  /** The customer is bankrupt. */
  moratorium?: boolean;
  /** The New-Year offer to pay in advance. */
  advanceOffer?: Kopecks;

  premises: Premise[];
  bills: Bill[];
  /** Paid beyond all bills. */
  advance: Kopecks;
  /** Documents are exchanged electronically. */
  edoc?: boolean;
  /** This contract's sums travel as texts, as some do. */
  sumsAsTexts?: boolean;
}

/** An address of a household or an organisation. */
export interface Place {
  id: number;
  address: string;
  notice?: ServiceNotice;
  accounts: Account[];
  organization?: {
    name: string;
    fullName: string;
    inn: string;
    kpp: string;
    ogrn: string;
    email: string;
    notices: EntitySubscriptionType;
    noticePhone?: Id;
  };
}

export interface Contact {
  id: number;
  type: ContactType;
  value: string;
}

export interface Customer {
  kind: ClientType;
  /** A login name; telephone and e-mail are found among the contacts. */
  login?: string;
  password: string;
  /** Carried over from the old cabinet: the first sign-in must confirm a telephone. */
  mustConfirmPhone?: boolean;
  client: ClientProfile;
  contacts: Contact[];
  mainContacts: Partial<Record<ContactType, Id>>;
  subscriptionContacts: Partial<Record<ContactType, Id>>;
  pendingChange?: PersonalDataTicket;
  places: Place[];
  /** An organisation's contract that waits for its confirmation code. */
  unconfirmedPlace?: Place;
  card: string | null;
  notifications: Notifications;
  /** Those with an account are shown on its page, the others on the home screen. */
  modals: InfoModalItem[];
  greenEnergy: GreenEnergyContribution[];
}

/** A started card payment, fast payment or card binding. */
export interface Transaction {
  id: number;
  /** What the bank's page says. */
  purpose: string;
  amount?: Kopecks;
  method: PaymentMethod;
  status: 'new' | 'registered' | 'register_start' | 'declined';
  /** Where the customer wanted the receipt, when typed on the bank's page. */
  email?: string;
  /** What happens when the customer agrees on the bank's page. */
  complete: () => void;
}

interface StoredFile {
  type: string;
  content: Uint8Array<ArrayBuffer>;
}

/** All that the server knows. Tests read and change it directly. */
export interface State {
  customers: Customer[];
  transactions: Transaction[];
  files: Map<string, StoredFile>;
  captcha: string;
  versions: AppVersions;
  socialIcons: SocialIcons;
  /** While set, the version check announces technical works. */
  technicalWorks?: { title: string; text: string };
  /** While set, every operation answers with status 523. */
  maintenance?: { message: string; error: string };
}

const FIRST_ID = 100_000;
/** Seeded figures vary with the ids and repeat after so many. */
const ID_CYCLE = 17 * 31;

let lastId = FIRST_ID;
export const newId = () => ++lastId;

/** Lets every server of a process begin with the same figures. */
export function startIdCycle() {
  lastId = FIRST_ID + Math.ceil((lastId - FIRST_ID) / ID_CYCLE) * ID_CYCLE;
}

export const accountsOf = (customer: Customer) =>
  customer.places.flatMap((place) => place.accounts);
