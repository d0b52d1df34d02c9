/*
 * Builds the starting state: six invented customers, from one with no accounts to an organization
 * with hundreds of premises. Each has a function of its own that nests accounts in places and
 * hands them to makeCustomer, with the builders filling in what is not given. Logins and the
 * password come from demoLogins, so what is offered for sign-in matches what is stored. Dates are
 * mostly counted back from today, which keeps bills and tickets recent. Ids are drawn while the
 * customers are being built, so seed restarts the id cycle before anything else.
 */
import { EClientTypes } from '../src/core/api/AppConfig';
import type { Kopecks } from '../src/core/money';
import {
  account,
  coldWater,
  electricity,
  heating,
  hotWater,
  makeCustomer,
  meter,
  place,
  repairs,
  waste,
} from './builders';
import { dateIn, dayOffset, today, yearsFromNow } from './calendar';
import { type Account, type Bill, newId, type Premise, type State, startIdCycle } from './state';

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

const { password, customers } = demoLogins;

/**
 * Covers the three balances named in its title: owes is 2 for the garden's electricity, 0 in the
 * garage and -0.4 in the village, where a negative figure means overpayment.
 */
const household = () => {
  // Tickets are written newest first, day 27 before day 14, matching the way recordTicket adds
  // them. One is unanswered and one answered, so fetchTickets shows a case without an answer file
  // and a case with one. The second account has its reading window closed.
  const garden = place('Самарская обл., г. Примерск, ул. Садовая, д. 12, кв. 45', [
    account('630012004571', 'samara', {
      services: [
        electricity({ owes: 2 }),
        coldWater(),
        hotWater({ correction: { name: 'Перерасчет за отсутствие', amount: -18_420, ago: 1 } }),
        heating({
          correction: { name: 'Корректировка платы за отопление', amount: 96_315, ago: 9 },
        }),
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
      missedPayment: 5,
      advanceOffer: 450_000,
      tickets: [
        {
          id: newId(),
          number: '100391',
          number_formatted: '100391',
          created_at: dateIn(1, 27),
          category: { name: 'Жалобы и предложения' },
          subcategory: { name: 'На качество выполнения заявок' },
          message: 'Мастер не пришел опломбировать счетчик горячей воды. Когда его ждать?',
          answer: null,
          rating: 0,
          can_complain: true,
        },
        {
          id: newId(),
          number: '100245',
          number_formatted: '100245',
          created_at: dateIn(1, 14),
          category: { name: 'Консультация' },
          subcategory: { name: 'По тарифам' },
          message: 'Почему изменился тариф на электроэнергию?',
          answer: 'Здравствуйте! С 1 июля действуют новые тарифы, они опубликованы на сайте.',
          rating: 0,
          rating_view: true,
          can_complain: false,
        },
      ],
    }),
    account('630012009902', 'samara', {
      services: [electricity({ owes: 0, greenEnergy: { amount: 150, co2: 42, consumption: 120 } })],
      meters: [meter('electricity', { room: 'Кладовая' })],
      readingWindow: 'closed',
    }),
  ]);
  // Set once the place exists. The date is put into the text here and does not move on while the
  // state lives; the text carries a <br> tag, so it is meant to be shown as markup.
  garden.notice = {
    id: newId(),
    service: true,
    text: `Плановое отключение воды! ${today()} с 10:00 до 16:00 не будет холодной воды.<br>Запаситесь водой заранее.`,
  };

  // The one seeded account outside 'samara'. Its services mix an overpayment with two settled
  // balances.
  const village = place(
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
  );
  // An account with no meters passed, charged by a norm of 24 instead.
  const garage = place('Самарская обл., г. Примерск, ГСК «Образец», бокс 7', [
    account('630012011107', 'samara', { services: [electricity({ owes: 0, norm: 24 })] }),
  ]);

  // The account_id under greenEnergy is written by hand from the region and number of the garden's
  // second account, so change them together. Entries step back 30 days at a time: ago 0 is 30 days
  // old and ago 6 is 210. Their consumption of 120 and amount of 150 repeat the offer on that
  // account.
  return makeCustomer(INDIVIDUAL, {
    password,
    phone: customers.household.login,
    places: [garden, village, garage],
    card: '411111******1111',
    greenEnergy: Array.from({ length: 7 }, (_, ago) => ({
      account_id: 'samara|630012009902',
      created_at: dayOffset(-30 * (ago + 1)).toISOString(),
      consumption: 120,
      full_amount: 1250.4,
      amount: 150,
    })),
    notifications: {
      new: [
        {
          payload: {
            title: 'Пора передать показания',
            text: 'Передайте показания счетчиков по адресу ул. Садовая, д. 12, кв. 45.',
          },
          created_at: `${dayOffset(-1).format('YYYY-MM-DD')} 09:05:00`,
        },
      ],
      archive: [
        {
          payload: { title: 'Готова квитанция', text: 'Новая квитанция уже в личном кабинете.' },
          created_at: `${dayOffset(-20).format('YYYY-MM-DD')} 12:30:00`,
        },
      ],
      push: [
        {
          payload: {
            title: 'Срок поверки счетчика истекает',
            text: 'Закажите поверку заранее, чтобы начисления оставались точными.',
          },
          created_at: `${dayOffset(-3).format('YYYY-MM-DD')} 18:00:00`,
        },
      ],
    },
    client: {
      surname: 'Примерова',
      name: 'Анна',
      patronymic: 'Сергеевна',
      green_energy_enable: true,
      sex: 'female',
      birthday: '14.05.1958',
      socials: { vkontakte: true },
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
  });
};

/**
 * No owes is passed, so the debt promised in the title rests on the default of the electricity
 * builder.
 */
const oneAccount = () =>
  makeCustomer(INDIVIDUAL, {
    password,
    phone: customers.oneAccount.login,
    client: { surname: 'Образцов', name: 'Пётр', patronymic: 'Ильич' },
    places: [
      place('Самарская обл., г. Примерск, пр-т Мира, д. 3, кв. 8', [
        account('630012000815', 'samara', {
          services: [electricity()],
          meters: [meter('electricity', { usage: [141, 63] })],
        }),
      ]),
    ],
  });

/**
 * Makes 150 places with two accounts each, 300 in all. Doubling the index keeps numbers unique:
 * index 0 gives endings 000 and 001, index 149 gives 298 and 299. The remainder by 3 spreads owes
 * evenly over 0, 1 and 2, fifty places each.
 */
const manyAccounts = () =>
  makeCustomer(INDIVIDUAL, {
    password,
    phone: customers.manyAccounts.login,
    client: { surname: 'Многоквартирова', name: 'Елена', patronymic: 'Павловна' },
    places: Array.from({ length: 150 }, (_, index) =>
      place(`Самарская обл., г. Примерск, ул. Новая, д. 1, кв. ${index + 1}`, [
        account(String(630_100_000_000 + index * 2), 'samara', {
          services: [electricity({ owes: index % 3 })],
          meters: [meter('electricity')],
        }),
        account(String(630_100_000_001 + index * 2), 'samara', { services: [waste({ owes: 0 })] }),
      ]),
    ),
  });

/**
 * Passes no places, which gives the screens a customer with nothing to list.
 */
const newcomer = () =>
  makeCustomer(INDIVIDUAL, {
    password,
    phone: customers.newcomer.login,
    client: { surname: 'Новосёлова', name: 'Мария', patronymic: 'Олеговна' },
  });

/**
 * The one seeded customer created with mustConfirmPhone set.
 */
const oldCabinet = () =>
  makeCustomer(INDIVIDUAL, {
    password,
    phone: customers.oldCabinet.login,
    mustConfirmPhone: true,
    client: { surname: 'Прежний', name: 'Иван', patronymic: 'Иванович' },
    places: [
      place('Самарская обл., г. Примерск, ул. Старая, д. 1, кв. 1', [
        account('630012000101', 'samara', { services: [electricity()] }),
      ]),
    ],
  });

/**
 * Amounts are in kopecks, so 4_815_030 is 48,150.30 rubles. Whatever is settled counts as paid
 * from the start, and leaving it out makes an unpaid bill. The id is taken first because the
 * number is built from its last three digits and the month: id 4567 with ago 2 gives "567/03".
 * Type 'zacc' is dated the 10th, others the 28th.
 */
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

/**
 * Makes an account of an organization with as many premises as asked, each with one electricity
 * meter.
 */
function contract(number: string, premiseCount: number, more: Partial<Account> = {}): Account {
  // Built before the account because the meters below refer to premises by id. The padded counter
  // keeps fias in the shape of a UUID, with index 0 ending in 000000000001.
  const premises = Array.from(
    { length: premiseCount },
    (_, index): Premise => ({
      id: newId(),
      address: `Самарская обл., г. Примерск, ул. Промышленная, д. ${index + 1}`,
      fias: `00000000-0000-0000-0000-${String(index + 1).padStart(12, '0')}`,
    }),
  );
  // Heating grows with the contract: 3 premises give a norm of 13 and 320 give 330. Meters
  // alternate, two usage figures on even indexes and one on odd. The extra fields are spread last,
  // so a caller can replace anything set here, meters and services included.
  return account(number, 'samara', {
    services: [electricity(), heating({ norm: 10 + premiseCount })],
    premises,
    meters: premises.map(({ id }, index) =>
      meter('electricity', { premise: id, usage: index % 2 ? [1840] : [2150, 960] }),
    ),
    ...more,
  });
}

/**
 * The first contract has a settled bill, one with 3,120,047 kopecks left of 5,120,047, and one
 * with nothing paid. The second has 320 premises and edoc set, and the third carries an advance.
 */
const organization = () => {
  const works = place('Самарская обл., г. Примерск, ул. Промышленная, д. 1', [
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
      edoc: true,
    }),
    contract('63-000119', 1, {
      bills: [bill('zsf', 1, 1_204_400, 1_204_400)],
      advance: 350_020,
      sumsAsTexts: true,
    }),
  ]);
  // Having this record is what makes a place count as an organization: fetchEntitySubscriptions
  // skips places without it, and updateEntitySubscription does nothing for them.
  works.organization = {
    name: 'ООО «Пример»',
    fullName: 'Общество с ограниченной ответственностью «Пример»',
    inn: '0000000001',
    kpp: '000000001',
    ogrn: '0000000000001',
    email: 'buh@example.com',
    notices: 'email',
  };

  // A second organization under the same login, with notices set to 'no' and a contract that
  // passes no bills of its own.
  const library = place('Самарская обл., г. Примерск, ул. Складская, д. 4, литера Б', [
    contract('63-000240', 1),
  ]);
  library.organization = {
    name: 'АНО «Образцовый центр поддержки и развития поселковых библиотек»',
    fullName:
      'Автономная некоммерческая организация «Образцовый центр поддержки и развития поселковых библиотек»',
    inn: '0000000002',
    kpp: '000000002',
    ogrn: '0000000000002',
    email: 'office@example.com',
    notices: 'no',
  };

  // Signs in by a name rather than a phone, so login is given separately. The inn and kpp under
  // client repeat those of the first organization and need to stay equal to them.
  return makeCustomer(ENTITY, {
    login: customers.organization.login,
    password,
    phone: '+79000000006',
    places: [works, library],
    client: {
      surname: 'Бухгалтерова',
      name: 'Ольга',
      patronymic: 'Николаевна',
      organization_name: 'ООО «Пример»',
      inn: '0000000001',
      kpp: '000000001',
    },
  });
};

/**
 * The order of customers decides which ids their records get, so inserting one in the middle
 * shifts the ids of those after it.
 */
export function seed(): State {
  startIdCycle();
  // The values in socialIcons are texts, and 'false' is truthy in a plain condition, so compare
  // them as strings.
  return {
    customers: [
      household(),
      oneAccount(),
      manyAccounts(),
      newcomer(),
      oldCabinet(),
      organization(),
    ],
    transactions: [],
    files: new Map(),
    captcha: '',
    versions: {
      ios_minimal_version: '1.0.0',
      android_minimal_version: '1.0.0',
      ios_actual_version: '3.0.0',
      android_actual_version: '3.0.0',
    },
    socialIcons: { facebook: 'false', vk: 'true', odnolkassniki: 'true', appleid: 'true' },
  };
}
