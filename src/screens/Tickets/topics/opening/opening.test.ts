/*
 * Tests the topic of opening an account through its public object: the text of the appeal, the
 * summary, the errors of the check and the list of documents. One filled house is the base of the
 * tests, and each case lays a small change over it, so a difference in the result comes from that
 * change. The helpers from testing run the topic and return plain lines, blocks or errors to
 * compare.
 */
import { REQUIRED } from '#/core/identityRules';
import { contextWith, linesWith, summaryWith, wrongIn } from '../testing';
import { emptyMeter } from './meter';
import { opening } from './opening';
import { emptyOwner, ORGANISATION } from './owner';
import { emptyOpening, type Opening } from './property';

// Months count from zero, so this is noon on 10 March 2025. The cases with dates of today and
// tomorrow depend on it.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 10, 12) }));
afterEach(() => jest.useRealTimers());

const HOUSE = 'Частный дом (домовладение)';
const GARDEN_PLOT =
  'Земельный участок/ жилой или садовый дом, расположенные в границах территории садоводческого или огороднического некоммерческого товарищества';

/**
 * Leaves inn and phone as they are in emptyOwner; the expected text has no lines for them.
 */
const person = {
  ...emptyOwner,
  type: 'Физическое лицо',
  full_name: 'Белов Олег',
  date_birth: '01.02.1960',
  address_birth: 'Самара',
  snils: '112-233-445 95',
  email: 'oleg@example.com',
  passport_data: {
    ...emptyOwner.passport_data,
    series: '3600',
    number: '123456',
    date_issue: '10.03.2005',
    issued_by: 'ОВД Самары',
  },
};
const company = { ...emptyOwner, type: ORGANISATION, full_name: 'ООО Пример', kpp: '630001001' };

/**
 * Both t1 and t2 are filled, though the tariff from emptyMeter has one zone. The text for heat
 * therefore has to show 12.30 and leave 5.00 out.
 */
const meter = {
  ...emptyMeter,
  model_metering_device: 'СЕ 102',
  number_metering_device: '77',
  location_metering_device: 'Кухня',
  installed_date: '10.05.2020',
  t1: '12.30',
  t2: '5.00',
};

/**
 * Hot water has a meter here but no contract, so it must not turn up in the text, the summary or
 * the errors. The order of contracts, heat before electricity, is the order in which the devices
 * are expected.
 */
const house: Opening = {
  ...emptyOpening,
  region: { code: 'oren', title: 'Оренбургский' },
  type: HOUSE,
  contract_types: ['Теплоснабжение', 'Энергоснабжение'],
  address: 'Самара, ул. Лесная, 2',
  total_area: '80.000',
  land_area: '400.500',
  number_rooms: '3',
  reason_object: 'В собственности',
  direction_electricity_consumption: ['Для коммунально-бытовых нужд', 'Прочее'],
  number_registered: '2',
  one_owner: false,
  owners: [person, company],
  metering: {
    electricity: {
      isMetered: true,
      meters: [{ ...meter, type_metering_device: 'Двухтарифный' }],
    },
    hotWater: { isMetered: true, meters: [meter] },
    heat: { isMetered: true, meters: [meter] },
  },
  power_devices_used: '1500.000',
};

// The first four lines are cut off and not tested here. Optional dates left empty are expected as
// '-', and the zones of electricity by their codes, T1 and T2.
test('the text lists property, owners and meters', () => {
  expect(linesWith(opening, house).slice(4)).toEqual([
    'Статус заявителя: Собственник',
    ' ',
    'Данные об объекте, услугах и о приборах учета',
    'Тип объекта недвижимости: Частный дом (домовладение)',
    'Тип договора: Теплоснабжение, Энергоснабжение',
    ' ',
    'Данные объекта недвижимости',
    'Регион: Оренбургский',
    'Адрес: Самара, ул. Лесная, 2',
    'Общая площадь: 80.000',
    'Площадь земельного участка: 400.500',
    'Количество комнат: 3',
    'Основание пользования объектом: В собственности',
    'Количество зарегистрированных: 2',
    'Направление потребления электроэнергии: Для коммунально-бытовых нужд, Прочее',
    'Мощность применяемых устройств: 1500.000 Вт',
    'Заявитель является собственником объекта недвижимости? Нет',
    'Лицевой счет открывается на заявителя? Да',
    ' ',
    'Данные обо всех собственниках объекта недвижимости',
    ' ',
    'Собственник 1',
    'Физическое лицо',
    'ФИО": Белов Олег',
    'Дата рождения": 01.02.1960',
    'Место рождения": Самара',
    'СНИЛС": 112-233-445 95',
    'e-mail": oleg@example.com',
    'Данные документа, удостоверяющего личность:',
    'Серия": 3600',
    'Номер": 123456',
    'Дата выдачи": 10.03.2005',
    'Кем выдан": ОВД Самары',
    ' ',
    'Собственник 2',
    'Юридическое лицо',
    'Полное наименование юридического лица": ООО Пример',
    'КПП": 630001001',
    ' ',
    'Данные о приборах',
    ' ',
    'Прибор 1',
    'Теплоснабжение',
    'Модель прибора учета: СЕ 102',
    'Номер прибора учета: 77',
    'Расположение прибора учета: Кухня',
    'Дата выпуска: 10.05.2020',
    'Дата последней поверки: -',
    'Дата очередной поверки: -',
    'Текущие показания прибора учета: 12.30',
    ' ',
    'Прибор 2',
    'Энергоснабжение',
    'Модель прибора учета: СЕ 102',
    'Тип прибора учета: Двухтарифный',
    'Номер прибора учета: 77',
    'Расположение прибора учета: Кухня',
    'Дата выпуска: 10.05.2020',
    'Дата последней поверки: -',
    'Дата очередной поверки: -',
    'Текущие показания прибора учета (T1): 12.30',
    'Текущие показания прибора учета (T2): 5.00',
    'Номер телефона для регистрации лицевого счета в Личном кабинете: +79120000001',
    ' ',
  ]);
});

test('the summary shows what the customer filled in, block by block', () => {
  // With the applicant as the single owner, an owner left empty is allowed and gets no block.
  const single: Opening = {
    ...house,
    one_owner: true,
    applicant_owner: true,
    owners: [emptyOwner],
  };
  // The first entry of each block is its header, so this gives the outline of the summary.
  const headers = (value: Opening) => summaryWith(opening, value)?.map(([header]) => header);
  const main = 'Данные об объекте, услугах и о приборах учета';
  expect(headers(house)).toEqual([main, 'Собственник 1', 'Собственник 2', 'Прибор 1', 'Прибор 2']);
  expect(headers(single)).toEqual([main, 'Прибор 1', 'Прибор 2']);
  // The last block is the meter of electricity. Here the zones go by their words, День and Ночь,
  // where the text has T1 and T2.
  expect(summaryWith(opening, single)?.at(-1)).toEqual([
    'Прибор 2',
    'Прибор: Энергоснабжение',
    'Модель прибора учета: СЕ 102',
    'Тип прибора учета: Двухтарифный',
    'Номер прибора учета: 77',
    'Расположение прибора учета: Кухня',
    'Дата выпуска: 10.05.2020',
    'Дата последней поверки: -',
    'Дата очередной поверки: -',
    'Текущие показания прибора учета (День): 12.30',
    'Текущие показания прибора учета (Ночь): 5.00',
  ]);
});

test('a rented property names its owner, and the phone of the account at the end', () => {
  const value: Opening = {
    ...house,
    reason_object: 'В найме',
    fullname_legal_entity: 'ООО Пример',
    inn: '6300000001',
    isOnAnotherNumber: true,
    register_on_another_number: '+79120000002',
  };
  // Only the end is compared. The number given as another one has to replace the one from the
  // context, +79120000001 in the first test.
  expect(linesWith(opening, value).slice(-4)).toEqual([
    'Полное наименование собственника: ООО Пример',
    'ИНН (юр лица): 6300000001',
    'Номер телефона для регистрации лицевого счета в Личном кабинете: +79120000002',
    ' ',
  ]);
});

const NO_PLACE = 'Одно из полей "Адрес" или "Кадастровый номер" должно быть заполнено';
const WRONG_DATE = 'Некорректная дата';
/**
 * Path of the first heat meter in the errors; indexes count from 0, while titles such as 'Прибор
 * 1' count from 1.
 */
const heat = 'metering.heat.meters.0';
/**
 * Replaces the heat meter and copies the other supplies, so that they stay filled and add no
 * errors.
 */
const withMeter = (changed: Partial<typeof meter>): Partial<Opening> => ({
  metering: { ...house.metering, heat: { isMetered: true, meters: [{ ...meter, ...changed }] } },
});
/**
 * Leaves this person as the only entry in the list, so the errors are found under owners.0.
 */
const withOwner = (changed: Partial<typeof person>): Partial<Opening> => ({
  owners: [{ ...person, ...changed }],
});
const withPassport = (changed: Partial<typeof person.passport_data>) =>
  withOwner({ passport_data: { ...person.passport_data, ...changed } });

// Each row has a name, a change to the house and the full set of errors expected. The first row
// changes nothing and proves the house valid, on which the others rely. Several rows mark a limit:
// a passport issued today passes and one of tomorrow fails; a verification on the day of
// manufacture passes and an earlier one fails. Zero counts as not filled in, as does a reading of
// 0.0004. An unfinished insurance number passes, but a complete one with 96 for 95 at its end is
// refused.
test.each<[string, Partial<Opening>, object]>([
  ['a filled form', {}, {}],
  ['no address', { address: '' }, { address: NO_PLACE, cadastral_number: NO_PLACE }],
  ['a cadastral number alone', { address: '', cadastral_number: '63:01' }, {}],
  ['no area', { total_area: '0', land_area: '' }, { total_area: REQUIRED, land_area: REQUIRED }],
  ['a flat without land', { type: 'Квартира в многоквартирном доме', land_area: '' }, {}],
  [
    'no purpose of electricity',
    { direction_electricity_consumption: [] },
    { direction_electricity_consumption: REQUIRED },
  ],
  [
    'a landlord',
    { reason_object: 'В найме', inn: '123456789' },
    { fullname_legal_entity: REQUIRED, inn: 'Некорректный ИНН' },
  ],
  ['an owner of no kind', { owners: [emptyOwner] }, { 'owners.0.type': REQUIRED }],
  ['the applicant alone', { owners: [emptyOwner], one_owner: true, applicant_owner: true }, {}],
  [
    'a one-word name',
    withOwner({ full_name: 'Белов' }),
    { 'owners.0.full_name': 'Некорректное ФИО' },
  ],
  ['an unfinished insurance number', withOwner({ snils: '112-233' }), {}],
  [
    'wrong numbers of a person',
    withOwner({ inn: '1234567890', snils: '112-233-445 96' }),
    { 'owners.0.inn': 'Некорректный ИНН', 'owners.0.snils': 'Некорректный номер СНИЛС' },
  ],
  [
    'a passport of tomorrow',
    withPassport({ date_issue: '11.03.2025', series: '360' }),
    {
      'owners.0.passport_data.date_issue': 'Некорректная дата выдачи',
      'owners.0.passport_data.series': 'Поле должно содержать 4 цифры',
    },
  ],
  ['a passport of today', withPassport({ date_issue: '10.03.2025' }), {}],
  ['no reading', withMeter({ t1: '0.0004' }), { [`${heat}.t1`]: REQUIRED }],
  [
    'a verification before the meter was made',
    withMeter({ verification_period: '01.03.2020' }),
    { [`${heat}.verification_period`]: 'Дата последней поверки не может быть раньше даты выпуска' },
  ],
  ['a verification of the same day', withMeter({ verification_period: '10.05.2020' }), {}],
  [
    'impossible dates',
    withMeter({ verification_period: '11.03.2025', date_next_verification: '31.02.2030' }),
    { [`${heat}.verification_period`]: WRONG_DATE, [`${heat}.date_next_verification`]: WRONG_DATE },
  ],
  [
    'an empty meter that is not asked for',
    { metering: { ...house.metering, heat: { isMetered: false, meters: [emptyMeter] } } },
    {},
  ],
])('%s', (_, changed, errors) =>
  expect(wrongIn(opening, { ...house, ...changed })).toEqual(errors),
);

test('the documents depend on property, contracts and meters', () => {
  // Gives the names of the optional documents only; required ones are filtered out and not tested
  // here.
  const slotsOf = (changed: Partial<Opening>) =>
    opening
      .slots?.({ ...house, ...changed }, contextWith())
      .filter(({ required }) => !required)
      .map(({ name }) => name);
  // Changes only the answer and keeps the meter itself, so the result has to follow isMetered and
  // not the length of the list.
  const withoutHeatMeter = {
    ...house.metering,
    heat: { ...house.metering.heat, isMetered: false },
  };
  // A house with hot water alone: the meters of heat and electricity are still in the value, but
  // without a contract they ask for no document.
  expect(slotsOf({ contract_types: ['Горячее Водоснабжение'] })).toEqual([
    'Акт ввода счетчика горячей воды в эксплуатацию (при наличии)',
  ]);
  // Heat and electricity are contracted here. The metered electricity asks for the act of putting
  // its meter into service, and heat without a meter for the act that none can be installed.
  expect(slotsOf({ type: GARDEN_PLOT, metering: withoutHeatMeter })).toEqual([
    expect.stringContaining('технологическом присоединении'),
    expect.stringContaining('электроотопительной'),
    'Акт ввода прибора учета Электроэнергии в эксплуатацию (при наличии)',
    'Акт об отсутствии технической возможности установить счетчик отопления (при наличии)',
  ]);
});
