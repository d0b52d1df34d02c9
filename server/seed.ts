import { EClientTypes } from '#/core/api/AppConfig';
import type { Kopecks } from '#/core/money';
import { dateIn, today, yearsFromNow } from './calendar';
import {
  type Account,
  type Bill,
  type Customer,
  type Meter,
  newId,
  type Place,
  type Premise,
  type Service,
  type State,
} from './state';

const { INDIVIDUAL, ENTITY } = EClientTypes;

/** Sign-ins for trying the application; all customers and places are invented. */
export const demoLogins = {
  password: 'Primer2025',
  /** Accepted wherever a code from an SMS or a letter is asked for. */
  code: '123456',
  customers: {
    household: {
      kind: INDIVIDUAL,
      login: '+79000000001',
      title: 'Несколько адресов: долг, оплачено, переплата',
    },
    oneAccount: { kind: INDIVIDUAL, login: '+79000000002', title: 'Один лицевой счет с долгом' },
    manyAccounts: { kind: INDIVIDUAL, login: '+79000000003', title: '300 лицевых счетов' },
    newcomer: { kind: INDIVIDUAL, login: '+79000000004', title: 'Без лицевых счетов' },
    oldCabinet: {
      kind: INDIVIDUAL,
      login: '+79000000005',
      title: 'Вход с подтверждением телефона',
    },
    organization: { kind: ENTITY, login: 'primer', title: 'Организация с договорами' },
  },
};

type DemoLogin = (typeof demoLogins.customers)[keyof typeof demoLogins.customers];

// Services and meters

const energyVendor = 'АО «Энергосбыт-Пример»';
const waterVendor = 'МУП «Водоканал-Пример»';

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

const electricity = (more?: Partial<Service>) =>
  service('electricity', 'Электроэнергия', {
    unit: 'кВт·ч',
    vendor: energyVendor,
    prices: [682, 341, 512],
    kind: '99',
    ...more,
  });
const coldWater = (more?: Partial<Service>) =>
  service('cold_water', 'Холодное водоснабжение', { kind: 'CW', ...more });
const hotWater = (more?: Partial<Service>) =>
  service('hot_water', 'Горячее водоснабжение', { prices: [21_736], kind: 'HW-M3', ...more });
const heating = (more?: Partial<Service>) =>
  service('heat', 'Отопление', {
    unit: 'Гкал',
    vendor: energyVendor,
    prices: [254_871],
    norm: 0.96,
    kind: 'HT',
    ...more,
  });
const waste = (more?: Partial<Service>) =>
  service('tbo', 'Обращение с твёрдыми коммунальными отходами', {
    vendor: 'ООО «Чистый двор — пример»',
    prices: [11_843],
    norm: 2,
    kind: 'TR',
    ...more,
  });
const repairs = (more?: Partial<Service>) =>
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

function meter(kind: 'electricity' | 'cold_water' | 'hot_water', more: Partial<Meter>): Meter {
  const id = newId();
  const isElectric = kind === 'electricity';
  const usage = more.usage ?? [isElectric ? 184 : 4.2];
  const names = {
    electricity: 'Электроэнергия',
    cold_water: 'Холодная вода',
    hot_water: 'Горячая вода',
  };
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

// Accounts

function account(number: string, branch: string, more: Partial<Account>): Account {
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

const place = (address: string, accounts: Account[], more?: Partial<Place>): Place => ({
  id: newId(),
  address,
  accounts,
  ...more,
});

function customer(
  { kind, login }: DemoLogin,
  [surname = '', name = '', patronymic = '']: string[],
  places: Place[],
  more: Partial<Customer> = {},
): Customer {
  const id = newId();
  const isPhone = login.startsWith('+');
  const phone = { id: newId(), type: 'phone' as const, value: isPhone ? login : '+79000000006' };
  const email = { id: newId(), type: 'email' as const, value: `klient${id}@example.com` };
  const own = places.flatMap(({ accounts }) => accounts).slice(0, 1);
  return {
    kind,
    login: isPhone ? undefined : login,
    password: demoLogins.password,
    contacts: [phone, email],
    mainContacts: { phone: phone.id, email: email.id },
    subscriptionContacts: { phone: phone.id, email: email.id },
    places,
    card: null,
    notifications: { new: [], archive: [], push: [] },
    modals: [],
    greenEnergy: [],
    ...more,
    client: {
      id,
      client_id: `client-${id}`,
      surname,
      name,
      patronymic,
      avatar: null,
      branch_code: own[0]?.branch ?? 'samara',
      full_personal_data: true,
      has_phone: true,
      has_email: true,
      has_ccb: false,
      has_ny_action: false,
      green_energy_enable: false,
      sign_type: null,
      login,
      accounts: { personal: own.map(({ id, number }) => ({ id, number })) },
      socials: { vkontakte: false, odnoklassniki: false, apple: false },
      timezone: 4,
      ...more.client,
    },
  };
}

// Households

const household = () =>
  customer(
    demoLogins.customers.household,
    ['Примерова', 'Анна', 'Сергеевна'],
    [
      place(
        'Самарская обл., г. Примерск, ул. Садовая, д. 12, кв. 45',
        [
          account('630012004571', 'samara', {
            services: [
              electricity({ owes: 2 }),
              coldWater(),
              hotWater({ correction: { name: 'Перерасчет за отсутствие', amount: -18_420 } }),
              heating(),
              waste(),
              repairs(),
            ],
            meters: [
              meter('electricity', { usage: [132, 68], room: 'Прихожая' }),
              meter('cold_water', { room: 'Кухня' }),
              meter('hot_water', {
                usage: [2.7],
                room: 'Кухня',
                expired: true,
                nextVerification: yearsFromNow(-1),
              }),
            ],
            advanceOffer: 450_000,
          }),
          account('630012009902', 'samara', {
            services: [
              electricity({ owes: 0, greenEnergy: { amount: 150, co2: 42, consumption: 120 } }),
            ],
            meters: [meter('electricity', { room: 'Кладовая' })],
            readingWindow: 'closed',
          }),
        ],
        {
          notice: {
            id: newId(),
            service: true,
            text: `Плановое отключение воды! ${today()} с 10:00 до 16:00 не будет холодной воды.<br>Запаситесь водой заранее.`,
          },
        },
      ),
      place(
        'Нижегородская обл., Примерский р-н, с. Верхние Образцовые Выселки-на-Реке, ул. Пятидесятилетия Первой Поселковой Библиотеки, д. 128, корп. 2, стр. 1',
        [
          account('520700318840', 'novgorod', {
            services: [electricity({ owes: -0.4 }), coldWater({ owes: 0 }), waste({ owes: 0 })],
            meters: [
              meter('electricity', { usage: [96, 54, 71], accepted: [1_045_210, 61_004, 9_817] }),
              meter('cold_water', { isVirtual: true }),
            ],
          }),
        ],
      ),
      place('Самарская обл., г. Примерск, ГСК «Образец», бокс 7', [
        account('630012011107', 'samara', { services: [electricity({ owes: 0, norm: 24 })] }),
      ]),
    ],
    {
      card: '411111******1111',
      notifications: {
        new: [
          {
            payload: {
              title: 'Пора передать показания',
              text: 'Передайте показания счетчиков по адресу ул. Садовая, д. 12, кв. 45.',
            },
            created_at: `${dateIn(0, 1)} 09:00`,
          },
        ],
        archive: [
          {
            payload: { title: 'Готова квитанция', text: 'Новая квитанция уже в личном кабинете.' },
            created_at: `${dateIn(1, 5)} 12:30`,
          },
        ],
        push: [],
      },
      client: {
        surname: 'Примерова',
        name: 'Анна',
        patronymic: 'Сергеевна',
        green_energy_enable: true,
        sex: 'female',
        birthday: '14.05.1958',
        inn: '000000000001',
        snils: '000-000-000 01',
        document: {
          name: 'Паспорт РФ',
          document_serial: '0000',
          document_number: '000001',
          department_code: '000-001',
          issue_date: '20.06.2003',
          issued_by: 'Отделом внутренних дел г. Примерска',
          birthplace: 'г. Примерск',
        },
      },
    },
  );

const oneAccount = () =>
  customer(
    demoLogins.customers.oneAccount,
    ['Образцов', 'Пётр', 'Ильич'],
    [
      place('Самарская обл., г. Примерск, пр-т Мира, д. 3, кв. 8', [
        account('630012000815', 'samara', {
          services: [electricity()],
          meters: [meter('electricity', { usage: [141, 63] })],
        }),
      ]),
    ],
  );

const manyAccounts = () =>
  customer(
    demoLogins.customers.manyAccounts,
    ['Многоквартирова', 'Елена', 'Павловна'],
    Array.from({ length: 150 }, (_, index) =>
      place(
        `Самарская обл., г. Примерск, ул. Новая, д. ${1 + Math.floor(index / 10)}, кв. ${index + 1}`,
        [0, 1].map((part) =>
          account(String(630_100_000_000 + index * 10 + part), 'samara', {
            services: part ? [waste({ owes: 0 })] : [electricity({ owes: index % 3 })],
            meters: part ? [] : [meter('electricity', {})],
          }),
        ),
      ),
    ),
  );

const newcomer = () =>
  customer(demoLogins.customers.newcomer, ['Новосёлова', 'Мария', 'Олеговна'], []);

const oldCabinet = () =>
  customer(
    demoLogins.customers.oldCabinet,
    ['Прежний', 'Иван', 'Иванович'],
    [
      place('Самарская обл., г. Примерск, ул. Старая, д. 1, кв. 1', [
        account('630012000101', 'samara', { services: [electricity()] }),
      ]),
    ],
    { mustConfirmPhone: true },
  );

// Organisations

function bill(type: Bill['type'], ago: number, amount: Kopecks, settled = 0): Bill {
  const id = newId();
  return {
    id,
    ago,
    type,
    number: `${id % 1000}/${String(ago + 1).padStart(2, '0')}`,
    date: dateIn(ago, type === 'zacc' ? 10 : 28),
    amount,
    settled,
    paid: settled,
  };
}

function contract(number: string, premiseCount: number, more: Partial<Account>): Account {
  const premises = Array.from(
    { length: premiseCount },
    (_, index): Premise => ({
      id: newId(),
      address: `Самарская обл., г. Примерск, ул. Промышленная, д. ${index + 1}`,
      fias: `00000000-0000-0000-0000-${String(index + 1).padStart(12, '0')}`,
    }),
  );
  return account(number, 'samara', {
    services: [electricity(), heating()],
    premises,
    meters: premises.map((premise, index) =>
      meter('electricity', {
        premise: premise.id,
        usage: index % 2 ? [1840] : [2150, 960],
      }),
    ),
    ...more,
  });
}

const organization = () =>
  customer(
    demoLogins.customers.organization,
    ['Бухгалтерова', 'Ольга', 'Николаевна'],
    [
      place(
        'Самарская обл., г. Примерск, ул. Промышленная, д. 1',
        [
          contract('63-000117', 3, {
            bills: [
              bill('zsf', 2, 4_815_030, 4_815_030),
              bill('zsf', 1, 5_120_047, 2_000_000),
              bill('zacc', 0, 3_600_000),
            ],
          }),
          contract('63-000118', 320, {
            bills: [bill('zsf', 1, 98_760_015, 98_760_015), bill('zacc', 0, 70_000_000)],
            readingWindow: 'closed',
          }),
          contract('63-000119', 1, {
            bills: [bill('zsf', 1, 1_204_400, 1_204_400)],
            advance: 350_020,
            sumsAsTexts: true,
          }),
        ],
        {
          organization: {
            name: 'ООО «Пример»',
            fullName: 'Общество с ограниченной ответственностью «Пример»',
            inn: '0000000001',
            kpp: '000000001',
            ogrn: '0000000000001',
            email: 'buh@example.com',
            notices: 'email',
          },
        },
      ),
      place(
        'Самарская обл., г. Примерск, ул. Складская, д. 4, литера Б',
        [contract('63-000240', 1, {})],
        {
          organization: {
            name: 'АНО «Образцовый центр поддержки и развития поселковых библиотек»',
            fullName:
              'Автономная некоммерческая организация «Образцовый центр поддержки и развития поселковых библиотек»',
            inn: '0000000002',
            kpp: '000000002',
            ogrn: '0000000000002',
            email: 'office@example.com',
            notices: 'no',
          },
        },
      ),
    ],
    {
      client: {
        surname: 'Бухгалтерова',
        name: 'Ольга',
        patronymic: 'Николаевна',
        organization_name: 'ООО «Пример»',
        inn: '0000000001',
        kpp: '000000001',
      },
    },
  );

export const seed = (): State => ({
  customers: [household, oneAccount, manyAccounts, newcomer, oldCabinet, organization].map((make) =>
    make(),
  ),
  transactions: [],
  files: new Map(),
  captcha: '',
  versions: {
    ios_minimal_version: '1.0.0',
    android_minimal_version: '1.0.0',
    ios_actual_version: '3.0.0',
    android_actual_version: '3.0.0',
  },
  socialIcons: { facebook: 'false', vk: 'false', odnolkassniki: 'false', appleid: 'false' },
});
