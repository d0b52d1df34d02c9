/*
 * Checks the numbers behind two charts: the bars of monthly bills, and the stacked areas of
 * consumption by tariff zone with the titles of their zones.
 */
import type { ConsumptionItem, ServiceAccrual } from '#/core/api/records';
import { accrualBars } from './accrualBars';
import { consumptionLayers, zoneEntries } from './consumptionLayers';

/**
 * Each sum becomes a service of its own; without sums the bill has an empty list.
 */
const bill = (...sums: number[]) => ({
  month: 'Май',
  year: 2026,
  period: '05.2026',
  accrued: 0,
  formatted_accrued: '',
  services: sums.map(
    (accrued, id): ServiceAccrual => ({ id, code: String(id), name: '', zoning: 1, accrued }),
  ),
});

test.each([
  [[bill(100.1, 23), bill(98)], 124],
  [[bill(0.1, 0.2, 0.7), bill(-50)], 1],
  [[bill(0), { ...bill(), services: undefined }], 0],
])('bars reach as high as the largest sum of what was charged', (accruals, max) => {
  // 98 stays below 123.1, so the first case rounds up to 124. In the second the bill of -50 has no
  // parts, and in the third nothing was charged, which leaves the top at 0.
  const { bars, max: top } = accrualBars(accruals);
  expect(top).toBe(max);
  expect(bars).toHaveLength(accruals.length);
  for (const { parts } of bars) for (const { value } of parts) expect(value).toBeGreaterThan(0);
});

const month = (zoning: number, t1?: number, t2?: number, t3?: number): ConsumptionItem => ({
  id: 1,
  period: '',
  period_formatted: '',
  date: '',
  zoning,
  data: { t1, t2, t3 },
});

test.each([
  [
    3,
    [
      [60, 10],
      [50, 0],
      [30, 0],
    ],
    60,
  ],
  [
    2,
    [
      [30, 10],
      [20, 0],
    ],
    30,
  ],
  [1, [[10, 10]], 10],
  [
    0,
    [
      [60, 10],
      [50, 0],
      [30, 0],
    ],
    60,
  ],
])(
  'a chosen month of %i zones stacks as many, and a missing one adds nothing',
  (zoning, values, max) => {
    // The second month has just t1. With three zones the first layer is 10 + 20 + 30 = 60 and 10,
    // the next 20 + 30 = 50 and 0, the last 30 and 0.
    const months = [month(zoning, 10, 20, 30), month(1, 10)];
    const { layers, max: top } = consumptionLayers(months, months[0] ?? month(1));
    expect(layers.map((layer) => layer.values)).toEqual(values);
    expect(top).toBe(max);
  },
);

test.each([
  [1, ['Потребление']],
  [4, ['День прием (Т1)', 'Ночь прием (T2)', 'День отдача (Т3)']],
  [0, ['Пик (T1)', 'Ночь (T2)', 'Полупик (T3)']],
])('a month of %i zones names them', (zoning, titles) => {
  // Four zones still give three titles, and 0 is read as three zones.
  expect(zoneEntries(month(zoning)).map(({ title }) => title)).toEqual(titles);
});

test('a corrected consumption reaches below nothing', () => {
  const months = [month(2, -12.5, 4), month(2, 20, 30)];
  // The first layer is -12.5 + 4 = -8.5, rounded down to -9, and 20 + 30 = 50. The chosen month
  // need not be among the months, as just its zoning counts.
  expect(consumptionLayers(months, month(2))).toMatchObject({ min: -9, max: 50 });
});
