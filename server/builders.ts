/*
 * Builds the records that the server's state is made of, from single services and meters up to
 * whole customers. Where a builder takes extra fields, they are spread over its defaults, so a
 * caller names only what differs. The pieces nest from the inside out: services and meters go into
 * an account, accounts into a place, places into a customer. A meter belongs to a service when
 * their codes are equal; no id links them.
 */
import type { ClientType } from '../src/core/api/AppConfig';
import type { ClientProfile } from '../src/core/api/records';
import { yearsFromNow } from './calendar';
import { type Account, type Customer, type Meter, newId, type Place, type Service } from './state';

const energyVendor = 'АО «Энергосбыт-Пример»';
const waterVendor = 'МУП «Водоканал-Пример»';

/**
 * Prices are in kopecks, one for each tariff zone. The norm is the monthly quantity when no meter
 * has the service's code. "owes" counts months of debt rather than money, and "paid" is what this
 * month's payments have taken off.
 */
function service(code: string, name: string, more: Partial<Service> = {}): Service {
  return {
    id: newId(),
    code,
    name,
    unit: 'м³',
    vendor: waterVendor,
    prices: [3847],
    norm: 1,
    owes: 1,
    paid: 0,
    ...more,
  };
}

/**
 * Three prices serve up to three zones. The default electric meter has one zone, so only the first
 * price applies until a caller gives more usage values.
 */
export const electricity = (more?: Partial<Service>) =>
  service('electricity', 'Электроэнергия', {
    unit: 'кВт·ч',
    vendor: energyVendor,
    prices: [682, 341, 512],
    kind: '99',
    ...more,
  });
export const coldWater = (more?: Partial<Service>) =>
  service('cold_water', 'Холодное водоснабжение', { kind: 'CW', ...more });
export const hotWater = (more?: Partial<Service>) =>
  service('hot_water', 'Горячее водоснабжение', { prices: [21_736], kind: 'HW-M3', ...more });
export const heating = (more?: Partial<Service>) =>
  service('heat', 'Отопление', {
    unit: 'Гкал',
    vendor: energyVendor,
    prices: [254_871],
    norm: 0.96,
    kind: 'HT',
    ...more,
  });
export const waste = (more?: Partial<Service>) =>
  service('tbo', 'Обращение с твёрдыми коммунальными отходами', {
    vendor: 'ООО «Чистый двор — пример»',
    prices: [11_843],
    norm: 2,
    kind: 'TR',
    ...more,
  });
export const repairs = (more?: Partial<Service>) =>
  service(
    '05_10',
    'Взнос на капитальный ремонт общего имущества собственников помещений в многоквартирном доме',
    {
      unit: 'м²',
      vendor: 'Фонд капитального ремонта (пример)',
      prices: [1_280],
      norm: 54.3,
      ...more,
    },
  );

/**
 * The kind doubles as the service code, which is how the ledger finds the meter of a service.
 */
export function meter(
  kind: 'electricity' | 'cold_water' | 'hot_water',
  more: Partial<Meter> = {},
): Meter {
  const id = newId();
  const isElectric = kind === 'electricity';
  // Taken out of the extra fields early, because the accepted readings below are computed from it
  // and must have as many zones.
  const usage = more.usage ?? [isElectric ? 184 : 4.2];
  const names = {
    electricity: 'Электроэнергия',
    cold_water: 'Холодная вода',
    hot_water: 'Горячая вода',
  };
  // Number and readings follow from the id, so meters differ without any random values. With id 20
  // the factor is 41 + 20 % 17 = 44, and an electric meter that uses 184 starts from 184 * 44 =
  // 8096.
  return {
    id,
    number: String(10_000_000 + id * 37),
    service: { code: kind, name: names[kind] },
    unit: isElectric ? 'кВт·ч' : 'м³',
    usage,
    accepted: usage.map((value, zone) => Math.round(value * (41 + (id % 17) - zone * 3))),
    manufacturer: isElectric ? 'Приборы-Пример' : 'Водомер-Пример',
    model: isElectric ? 'СЭ-102 П' : 'ВС-15 П',
    released: yearsFromNow(-5),
    verified: yearsFromNow(-5),
    nextVerification: yearsFromNow(isElectric ? 11 : 1),
    ...more,
  };
}

/**
 * The lists and the subscription are created anew on each call, so a change to one account doesn't
 * show up in another.
 */
export function account(number: string, branch: string, more: Partial<Account>): Account {
  return {
    id: newId(),
    number,
    branch,
    readingWindow: 'open',
    hidden: false,
    services: [],
    meters: [],
    payments: [],
    tickets: [],
    reports: [],
    subscription: {
      receipt_delivery_type: 'address',
      auto_payment_day: 10,
      notification_settings: { auto_payment_type: 'email' },
    },
    premises: [],
    bills: [],
    advance: 0,
    ...more,
  };
}

export const place = (address: string, accounts: Account[]): Place => ({
  id: newId(),
  address,
  accounts,
});

/**
 * The password is required here and stays among the remaining fields, which is how it reaches the
 * finished customer.
 */
interface NewCustomer extends Partial<Omit<Customer, 'client'>> {
  password: string;
  phone: string;
  email?: string;
  client: Pick<ClientProfile, 'surname' | 'name'> & Partial<ClientProfile>;
}

export function makeCustomer(
  kind: ClientType,
  { phone, email, client, places = [], ...more }: NewCustomer,
): Customer {
  const id = newId();
  const mainPhone = { id: newId(), type: 'phone' as const, value: phone };
  const mainEmail = {
    id: newId(),
    type: 'email' as const,
    value: email ?? `klient${id}@example.com`,
  };
  // Both roles point to contacts by id. The subscription gets its own copy below, so that choosing
  // another contact for one role leaves the other alone.
  const mainContacts = { phone: mainPhone.id, email: mainEmail.id };
  // The first account of the first place gives the client its branch and its personal account. A
  // customer without places gets the default branch and an empty list.
  const own = places[0]?.accounts[0];
  return {
    kind,
    contacts: [mainPhone, mainEmail],
    mainContacts,
    subscriptionContacts: { ...mainContacts },
    places,
    card: null,
    notifications: { new: [], archive: [], push: [] },
    modals: [],
    greenEnergy: [],
    ...more,
    client: {
      id,
      client_id: `client-${id}`,
      avatar: null,
      branch_code: own?.branch ?? 'samara',
      full_personal_data: true,
      has_phone: true,
      has_email: true,
      has_ccb: false,
      has_ny_action: false,
      green_energy_enable: false,
      sign_type: null,
      login: more.login ?? phone,
      accounts: { personal: own ? [{ id: own.id, number: own.number }] : [] },
      socials: { vkontakte: false, odnoklassniki: false, apple: false },
      timezone: 4,
      ...client,
    },
  };
}

/** What stands behind an account number that a customer adds. */
export const unknownPlace = (number: string, branch: string) =>
  place(`г. Примерск, ул. Новосельская, д. ${Number(number.slice(-2)) + 1}`, [
    account(number, branch, {
      services: [electricity(), waste()],
      meters: [meter('electricity')],
    }),
  ]);
