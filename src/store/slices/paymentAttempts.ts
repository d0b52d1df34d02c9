import type { Id } from '#/core/api/endpoint';
import { type Kopecks, sumMoney } from '#/core/money';
import { createSlice } from '#/store/factories';
import type { Operation, RootState } from '#/store/types';
import { owedByBalance } from './accountBalance';

/** A payment that may have gone through. */
export interface Attempt {
  startedAt: number;
  /** What the balance will go down by when the payment is counted. */
  amount: Kopecks;
  /** What was owed before it; the balance may not tell. */
  owedBefore?: Kopecks;
}

/** By account, the oldest first. */
const initial: Record<string, Attempt[] | undefined> = {};

const slice = createSlice('PAYMENT_ATTEMPTS', initial, {});

export const paymentAttempts = slice.reducer;

/** Payments are counted after minutes; by then the figures tell. */
const LONGEST_DELAY = 60 * 60_000;

/** An earlier version stored a single attempt in place of the list. */
const recentAttempts = ({ paymentAttempts }: RootState, accountId: Id) =>
  [paymentAttempts[accountId] ?? []]
    .flat()
    .filter(({ startedAt }) => Date.now() - startedAt <= LONGEST_DELAY);

export const keepAttempt =
  (accountId: Id, amount: Kopecks): Operation<Attempt> =>
  (dispatch, getState) => {
    const owedBefore = owedByBalance(getState(), accountId);
    const attempt = { startedAt: Date.now(), amount, owedBefore };
    dispatch(slice.set({ [accountId]: [...recentAttempts(getState(), accountId), attempt] }));
    return attempt;
  };

/** The server says that nothing was paid by this one; others may still be on their way. */
export const dropAttempt =
  (accountId: Id, { startedAt }: Attempt): Operation<void> =>
  (dispatch, getState) => {
    const others = recentAttempts(getState(), accountId).filter(
      (attempt) => attempt.startedAt !== startedAt,
    );
    dispatch(slice.set({ [accountId]: others }));
  };

/** Whether payments have just been made, or tried, that the balance doesn't show in full yet. */
export function isAwaited(state: RootState, accountId: Id) {
  const attempts = recentAttempts(state, accountId);
  const [first] = attempts;
  if (!first) return false;
  const owed = owedByBalance(state, accountId);
  if (first.owedBefore === undefined || owed === undefined) return true;
  // One of several tries may have paid all that was owed.
  if (first.owedBefore > 0 && owed <= 0) return false;
  return first.owedBefore - owed < sumMoney(attempts.map(({ amount }) => amount));
}
