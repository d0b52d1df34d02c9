/*
 * Checks the percentage and the waiting accounts of completeness against a table of households,
 * from none at all to two accounts in need of attention.
 */
import type { Account } from '#/core/api/records';
import { completeness } from './completeness';

/**
 * By default an account meets all four checks, so a case names just what it changes.
 */
const account = (change: Partial<Account> = {}): Account => ({
  id: 1,
  number: '1',
  short_number: '1',
  balance: 0,
  metrics_send_available: false,
  auto_payment_enabled: true,
  el_receipt_subscribed: true,
  ...change,
});
const neglected = account({
  balance: 1,
  metrics_send_available: true,
  auto_payment_enabled: false,
  el_receipt_subscribed: false,
});

// The last column counts waiting accounts per group, in the order of the checks. Two accounts make
// eight checks: one met is 12.5%, rounded to 13, and three met are 37.5%, rounded to 38.
test.each<[string, Account[], number, number[]]>([
  ['no account', [], 100, [0, 0, 0, 0]],
  ['one without automatic payment', [account({ auto_payment_enabled: false })], 75, [0, 0, 1, 0]],
  ['an unknown balance', [account({ balance: undefined })], 75, [1, 0, 0, 0]],
  ['one that needs everything', [neglected], 0, [1, 1, 1, 1]],
  ['one of eight', [neglected, { ...neglected, balance: -5 }], 13, [1, 2, 2, 2]],
  ['three of eight', [neglected, account({ auto_payment_enabled: false })], 38, [1, 1, 2, 1]],
])('%s', (_, accounts, percent, waiting) => {
  const result = completeness(accounts);
  expect(result.percent).toBe(percent);
  expect(result.groups.map((group) => group.waiting.length)).toEqual(waiting);
  // Cards with a button must match the waiting accounts in number; the "done" card has none and so
  // counts as zero.
  expect(result.groups.map(({ cards }) => cards.filter(({ button }) => button).length)).toEqual(
    waiting,
  );
});
