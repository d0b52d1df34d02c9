/*
 * Checks the tariff lines for one zone, two zones and none; with two, the zone without a value
 * reads as a dash.
 */
import { accrualRows } from './accrualRows';

test.each([
  [1, ['6,82']],
  [2, ['Пик (T1): 6,82', 'Ночь (T2): -']],
  [undefined, undefined],
])('with a zoning of %s the tariff reads %j', (zoning, expected) => {
  const cost = { t1: 6.82, t1_formatted: '6,82' };
  const rows = accrualRows({ id: 1, code: '1', name: 'Электроэнергия', zoning, cost });
  expect(rows.find(({ title }) => title === 'Начислено')?.details?.[0]?.body).toEqual(expected);
});
