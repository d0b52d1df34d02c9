/*
 * Checks the lines built for a contract's month and the file names of its documents. Two small
 * builders fill in the fields that the cases don't care about.
 */
import type { ContractState, EntityBalancePeriod } from '#/core/api/records';
import { documentName, linesOf, summaryOf } from './contractBalance';

const state = (debt: number | string, overpayment: number | string): ContractState => ({
  date: '01.03.2026',
  debt,
  debt_formatted: String(debt),
  overpayment,
  overpayment_formatted: String(overpayment),
  docs: [],
});

/**
 * The opening and closing states are left to the case, since their absence decides which lines
 * appear.
 */
const month = (states: Pick<EntityBalancePeriod, 'first' | 'last'>): EntityBalancePeriod => ({
  month_name: 'Март',
  month_declination: 'Марте',
  year: 2026,
  fin_docs: [],
  fin_docs_amount_formatted: '0,00',
  payments: [],
  payments_amount_formatted: '0,00',
  ...states,
});

test('a single month has lines of its own but no summary', () => {
  // Without a closing state the month ends at "Оплачено", and without a second month there is
  // nothing to sum up.
  const only = month({ first: state(500, 0) });
  expect(summaryOf([only])).toEqual([]);
  expect(linesOf(only, true).map(({ title }) => title)).toEqual([
    'Задолженность на 01.03.2026',
    'Переплата с учётом авансовых платежей на 01.03.2026',
    'Начислено',
    'Оплачено',
  ]);
});

test.each([
  ['12/34', 'sf-12-34'],
  ['7\\8', 'sf-7-8'],
  [undefined, 'sf-01.02.2026'],
])('document number %s gives the name %s', (number, expected) => {
  // A slash of either kind becomes a hyphen; without a number the date stands in, dots and all.
  expect(documentName('sf', { id: 1, date: '01.02.2026', number })).toBe(expected);
});
