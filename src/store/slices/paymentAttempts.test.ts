import type { RootState } from '../types';
import { isAwaited } from './paymentAttempts';

const attempt = { startedAt: Date.now(), amount: 300_00, owedBefore: 1000_00 };
const all = { ...attempt, amount: 1000_00 };
const old = { ...attempt, startedAt: Date.now() - 2 * 60 * 60_000 };

test.each([
  ['an unpaid balance', [attempt], 1000, true],
  ['one of two payments counted', [attempt, attempt], 700, true],
  ['both counted', [attempt, attempt], 400, false],
  ['all paid by one of two tries', [all, all], 0, false],
  ['a new bill in the meantime', [attempt], 1200, true],
  ['nothing to compare with', [{ ...attempt, owedBefore: undefined }], 700, true],
  ['a payment of long ago', [old], 1000, false],
  ['what an earlier version stored', { startedAt: Date.now(), owed: 1000_00 }, 700, true],
])('%s', (_, attempts, balance, isExpected) => {
  const state = {
    paymentAttempts: { 7: attempts },
    accountBalance: { entries: { 7: { balance: { balance } } } },
  } as unknown as RootState;
  expect(isAwaited(state, 7)).toBe(isExpected);
});
