/*
 * Checks the lines of a month's bill and of a single service's bill, looking them up by the start
 * of their titles.
 */
import type { Accrual, ServiceAccrual } from '#/core/api/records';
import { type Line, monthLines, serviceLines } from './accrualLines';

const service = (changes: Partial<ServiceAccrual>): ServiceAccrual => ({
  id: 1,
  code: '1',
  name: 'Электроэнергия',
  zoning: 1,
  ...changes,
});

const month = (services?: ServiceAccrual[]): Accrual => ({
  month: 'январь',
  year: 2026,
  period: '01.2026',
  accrued: 0.3,
  formatted_accrued: '0,30',
  services,
});

/**
 * Puts the kind before the text, as in "debt 150,00"; a figure without a kind gives its text
 * alone. If no title matches, the result is undefined and the comparison fails.
 */
const textsOf = (lines: Line[], title: string) =>
  lines
    .find((line) => line.title.startsWith(title))
    ?.figures.map(({ text, kind }) => [kind, text].filter(Boolean).join(' '));

test('what is owed for one service is not made up for by another', () => {
  const lines = monthLines(
    month([
      service({ start_balance: 150, recalculation: -12.5, payed: 0.1 }),
      service({ start_balance: -40, payed: 0.2 }),
      // What a service doesn't say counts as nothing.
      service({}),
    ]),
  );
  // The balances 150 and -40 stay apart; netted, they would read as a debt of 110.
  expect(textsOf(lines, 'На начало')).toEqual(['overpayment 40,00', 'debt 150,00']);
  // No service gives an end balance, and the debt is written even at zero.
  expect(textsOf(lines, 'На конец')).toEqual(['debt 0,00']);
  expect(textsOf(lines, 'Перерасчет')).toEqual(['-12,50']);
  // 0.1 and 0.2 are added as 10 and 20 kopecks, which gives exactly 0,30.
  expect(textsOf(lines, 'Оплачено')).toEqual(['0,30']);
});

test('a month without services still has its sum', () => {
  expect(textsOf(monthLines(month()), 'Начислено')).toEqual(['0,30']);
});

test('each tariff zone that was counted has its lines, also at zero', () => {
  const zoned = service({
    zoning: 2,
    consumption: { t1: 5, t1_formatted: '5', t2: 0, t2_formatted: '0' },
    cost: { t1: 6.82, t1_formatted: '6,82', t2: 3.41, t2_formatted: '3,41' },
  });
  const titles = (lines: Line[]) =>
    lines.map(({ title }) => title).filter((title) => /^(Объем|Тариф)/.test(title));
  // The second zone has a line because its value is 0 and not missing; the third has no value and
  // gets none.
  expect(titles(serviceLines(zoned))).toEqual([
    'Объем, Пик (T1)',
    'Объем, Ночь (T2)',
    'Тариф, Пик (T1), руб.',
    'Тариф, Ночь (T2), руб.',
  ]);
  expect(titles(serviceLines(service({})))).toEqual(['Объем, кол-во всего', 'Тариф, руб.']);
});
