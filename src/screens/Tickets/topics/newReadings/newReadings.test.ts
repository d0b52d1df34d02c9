/*
 * Checks the topic of corrected readings through its public functions, against a store built by
 * hand. The helpers make meters, past readings and blocks, and knowing puts them into a context in
 * which everything has been loaded. The tests then follow a block from the comparison to its
 * warnings, documents and errors, and look at which meters remain to choose from. The clock stands
 * still, because the age of a reading is counted from today.
 */
import type { MeterDevice, MeterReadingHistoryItem } from '#/core/api/records';
import { REQUIRED } from '#/core/identityRules';
import { rootReducer } from '#/store/rootReducer';
import { customerLeft } from '#/store/session';
import { contextWith, summaryWith, wrongIn } from '../testing';
import { type Block, choicesFor, compare, emptyBlock, mayAdd, warningsOf } from './blocks';
import { newReadings } from './newReadings';

// Months count from zero here, so this is noon on 10 March 2025; the expected ages below depend on
// it.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 10, 12) }));
afterEach(() => jest.useRealTimers());

/**
 * The number follows from the id, so meter 1 is N1. Blocks refer to the id, the history to the
 * number.
 */
const meter = (id: number, kind: string, name: string): MeterDevice => ({
  id,
  number: `N${id}`,
  service: { code: '0', kind, name },
  zoning: 1,
  unit: '',
  status: 'open',
});

/**
 * Four meters but three services, as two of them measure cold water; the limit on blocks relies on
 * this difference.
 */
const meters = [
  meter(1, 'electricity', 'Электроэнергия'),
  meter(2, 'cold_water', 'Холодная вода'),
  meter(3, 'cold_water', 'Холодная вода'),
  meter(4, 'heat', 'Отопление'),
];

/**
 * The period is cut from the date: "20.02.2025" gives "02.2025", which a warning later spells out
 * as a month.
 */
const past = (
  number: string,
  t1: number,
  source = 'Клиент',
  date = '20.02.2025',
): MeterReadingHistoryItem => ({
  number,
  data: { t1 },
  source: [source],
  date,
  period: date.slice(3),
  period_formatted: '',
  code: '',
  name: '',
  zoning: 1,
});

/**
 * Gives the reducers' initial state, from which knowing replaces just the parts that matter.
 */
const empty = rootReducer(undefined, customerLeft());
const done = { isLoading: false, isError: false };

/**
 * The entries are stored under account 11. Just meter 1 is placed in an object, so object_type
 * affects the electricity cases and no others.
 */
const knowing = (services: MeterReadingHistoryItem[], object_type = 'Квартира') =>
  contextWith({
    client: { surname: '', name: '', branch_code: 'samara' },
    store: {
      account: {
        ...empty.account,
        meterDevices: { 11: { ...done, meters: Object.fromEntries(meters.map((m) => [m.id, m])) } },
      },
      statistics: { ...empty.statistics, metersValues: { 11: { ...done, services } } },
      settings: {
        ...empty.settings,
        meterDevices: [{ id: 5, address: '', meters: [{ id: 1, number: 'N1' }] }],
        meterObjects: [{ id: 5, address: '', object_type }],
      },
    },
  });

const light = (reading: string): Block => ({ service: 'Электроэнергия', meterId: 1, reading });
const water = (reading: string, meterId = 2): Block => ({
  service: 'Холодная вода',
  meterId,
  reading,
});

test('each meter makes a text of its own, and a group of the summary', () => {
  // The newest entry comes first, but it is a calculated one and is passed over, so 4800.5 is the
  // former reading.
  const history = [
    past('N1', 5000.5, 'Системный расчет'),
    past('N1', 4800.5, 'Клиент', '05.11.2024'),
  ];
  const value = { blocks: [light('4700'), water('12.5')] };
  // From 05.11.2024 to 10.03.2025 four full months have passed. N2 has no history and gets dashes.
  expect(newReadings.texts?.(value, knowing(history))).toEqual([
    '\nРегион: samara\nНомер счетчика: N1\nИсточник предыдущих показаний: Клиент\n' +
      'Дата передачи предыдущих показаний: 05.11.2024\nТарифная зона: 1\n' +
      'Новое значение: 4700\nПредыдущее значение: 4800.5\nГлубина перерасчета: 4',
    '\nРегион: samara\nНомер счетчика: N2\nИсточник предыдущих показаний: -\n' +
      'Дата передачи предыдущих показаний: -\nТарифная зона: -\n' +
      'Новое значение: 12.5\nПредыдущее значение: -\nГлубина перерасчета: -',
  ]);
  // The header appears on the first group alone, and the zone is the same fixed text even without
  // a history.
  expect(summaryWith(newReadings, value, knowing(history))).toEqual([
    [
      'Данные для перерасчета',
      'Номер счетчика: N1',
      'Тарифная зона: T_1',
      'Старое показание: 4800.5',
      'Новое показание: 4700',
    ],
    [
      undefined,
      'Номер счетчика: N2',
      'Тарифная зона: T_1',
      'Старое показание: -',
      'Новое показание: 12.5',
    ],
  ]);
});

const LOWER = /^Новые показания значительно ниже/;
const HIGHER = /^Для передачи показаний выше/;
const OLD = /более шести месяцев назад/;

test.each([
  ['a flat, as far below as it may be', light('3000'), past('N1', 5000), 'Квартира', []],
  ['a flat, further below', light('2999.9'), past('N1', 5000), 'Квартира', [LOWER]],
  ['a house, as far below as it may be', light('0'), past('N1', 10000), 'Частный дом', []],
  ['a house, further below', light('0'), past('N1', 10000.1), 'Частный дом', [LOWER]],
  ['water', water('0'), past('N2', 61), 'Квартира', [LOWER]],
  ['heat', { service: 'Отопление', meterId: 4, reading: '0' }, past('N4', 9999), 'Квартира', []],
  ['the same reading', light('5000.0'), past('N1', 5000), 'Квартира', []],
  ['a higher one', light('5000.1'), past('N1', 5000), 'Квартира', [HIGHER]],
  ['six months and some days', light('1'), past('N1', 2, 'Клиент', '20.08.2024'), '', []],
  ['seven months', light('1'), past('N1', 2, 'Клиент', '10.08.2024'), '', [OLD]],
  [
    'a controller’s reading',
    light('1'),
    past('N1', 2, 'Контролер'),
    '',
    [/За период 'Февраль 2025' были учтены показания контролера, изменить/],
  ],
  ['an abbreviated source', light('1'), past('N1', 2, 'ИСУ'), '', [/показания ИСУ, изменить/]],
])('%s', (_, block, last, objectType, warnings) => {
  const context = knowing([last], objectType);
  const comparison = compare(block, context);
  // An undefined comparison fails here too, since it doesn't equal a list, not even an empty one.
  expect(comparison && warningsOf(comparison)).toEqual(
    warnings.map((text) => expect.stringMatching(text)),
  );
  // Works by identity, as the table holds the very same HIGHER object.
  const isHigher = warnings.includes(HIGHER);
  // However many warnings there are, one document is asked for; a higher reading is refused by
  // check instead and asks for none.
  expect(newReadings.slots?.({ blocks: [block] }, context)).toHaveLength(
    warnings.length && !isHigher ? 1 : 0,
  );
  expect(wrongIn(newReadings, { blocks: [block] }, context)).toEqual(
    isHigher
      ? { higher: 'Необходимо ввести хотя бы одно удовлетворяющее требованиям показание' }
      : {},
  );
});

test('each meter is spoken of once, and there are no more blocks than services', () => {
  const context = knowing([]);
  const two = [light('1'), water('2')];
  // Blocks 0 and 1 hold meters 1 and 2, so the third may choose from meters 3 and 4.
  const choices = choicesFor([...two, emptyBlock], 2, context);
  expect(choices.services).toEqual(['Холодная вода', 'Отопление']);
  expect(choices.metersOf('Холодная вода').map(({ id }) => id)).toEqual([3]);
  expect(mayAdd(two, context)).toBe(true);
  expect(mayAdd([light('1'), water('')], context)).toBe(false);
  // Three blocks fill the three services by number, although two of them are for cold water and
  // the heat meter has none.
  expect(mayAdd([...two, water('3', 3)], context)).toBe(false);
});

// The first block lacks just its reading, the second everything; the index in each key tells them
// apart.
test('every block has to be filled in', () =>
  expect(wrongIn(newReadings, { blocks: [light(''), emptyBlock] }, knowing([]))).toEqual({
    'blocks.0.reading': REQUIRED,
    'blocks.1.service': REQUIRED,
    'blocks.1.meterId': REQUIRED,
    'blocks.1.reading': REQUIRED,
  }));
