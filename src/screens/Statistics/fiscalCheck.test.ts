/*
 * Checks until when a payment has a fiscal check, and that one lacking a date or number has none.
 */
import { hasCheck } from './fiscalCheck';

const payment = (created_at: string, fiscal_id: string | null = '7') => ({
  id: 1,
  amount: 1,
  amount_formatted: '1,00',
  services: [],
  created_at,
  fiscal_id,
});

test.each([
  ['30.11.2023', new Date(2026, 2, 2)],
  ['29.02.2024', new Date(2026, 5, 1)],
  ['15.01.2024', new Date(2026, 3, 15)],
])('the check of a payment of %s is there until %s', (date, end) => {
  // The end itself is excluded. 30.11.2023 leads to 30 February 2026, which runs on to 2 March.
  expect(hasCheck(payment(date), new Date(end.getTime() - 1))).toBe(true);
  expect(hasCheck(payment(date), end)).toBe(false);
});

test('a payment without a date or a fiscal number has no check', () => {
  const now = new Date(2026, 0, 1);
  expect(hasCheck(payment(''), now)).toBe(false);
  expect(hasCheck(payment('01.12.2025', null), now)).toBe(false);
});
