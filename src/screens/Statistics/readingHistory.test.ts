/*
 * Checks how meter readings are grouped by month, meter and source, and how their values are
 * written.
 */
import type { MeterReadingHistoryItem } from '#/core/api/records';
import { metersIn, monthsOf, sourcesOf, valueLines } from './readingHistory';

const reading = (changes: Partial<MeterReadingHistoryItem>): MeterReadingHistoryItem => ({
  period: '01.2026',
  period_formatted: 'Январь, 2026',
  code: '1',
  number: '100',
  name: 'Электроэнергия',
  zoning: 1,
  data: { t1: 5 },
  date: '20.01.2026',
  source: ['Мобильное приложение'],
  ...changes,
});

test('months stand once each, the newest first', () => {
  // Sorted as text, 12.2025 would come before both months of 2026; as 202512 it is the oldest.
  const periods = ['12.2025', '02.2026', '01.2026', '02.2026'];
  const months = monthsOf(periods.map((period) => reading({ period, period_formatted: period })));
  expect(months.map(({ period }) => period)).toEqual(['02.2026', '01.2026', '12.2025']);
});

test('a month is told by meter, and a meter by who gave its readings', () => {
  const computed = reading({ source: ['Системный расчет'] });
  const ofOtherService = reading({ code: '2' });
  const readings = [
    reading({}),
    ofOtherService,
    computed,
    reading({}),
    reading({ period: '02.2026' }),
  ];
  // Three January readings share code and number; the one with another code is a meter of its own
  // although its number is the same. The February reading is left out.
  const meters = metersIn(readings, '01.2026');
  expect(meters.map(({ length }) => length)).toEqual([3, 1]);
  // The first meter has two readings from the app and one that was computed.
  expect(sourcesOf(meters[0] ?? []).map(({ length }) => length)).toEqual([2, 1]);
});

test.each<[string, Partial<MeterReadingHistoryItem>, string[]]>([
  ['one zone', { data: { t1: 1234.5 } }, ['1\u00a0234,50']],
  [
    'a zone that stands at zero',
    { zoning: 2, data: { t1: 7, t2: 0 } },
    ['Пик (T1), 7,00', 'Ночь (T2), 0,00'],
  ],
  ["a contract's records", { data: { t1: { value: '12.5' } } }, ['12,50']],
  ['a value that is missing', { data: { t1: null } }, ['-']],
])('%s', (_, changes, lines) => {
  // A value may be a number, a record that holds a string, or null. Zone titles appear from two
  // zones on, and zero is written as 0,00 where null gives a dash.
  expect(valueLines(reading(changes))).toEqual(lines);
});
