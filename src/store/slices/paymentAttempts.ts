import type { Id } from '#/core/api/endpoint';
import { owedFor } from '#/core/debt';
import type { Kopecks } from '#/core/money';
import { createSlice } from '#/store/factories';
import type { Operation, RootState } from '#/store/types';
import { findAccount } from './account';

/** The last payment of an account that may have gone through, and what was owed before it. */
interface Attempt {
  startedAt: number;
  owed?: Kopecks;
}

const initial: Record<string, Attempt | undefined> = {};

const slice = createSlice('PAYMENT_ATTEMPTS', initial, {});

export const paymentAttempts = slice.reducer;

/** Payments are counted after minutes; by then the figures tell. */
const LONGEST_DELAY = 60 * 60_000;

const owedNow = ({ account: { objects } }: RootState, accountId: Id) => {
  const account = findAccount(objects, accountId);
  return account && owedFor(account);
};

export const keepAttempt =
  (accountId: Id): Operation<void> =>
  (dispatch, getState) => {
    const attempt = { startedAt: Date.now(), owed: owedNow(getState(), accountId) };
    dispatch(slice.set({ [accountId]: attempt }));
  };

/** The server says that nothing was paid. */
export const dropAttempt = (accountId: Id) => slice.set({ [accountId]: undefined });

/** Whether a payment has just been made, or tried, that the figures don't show yet. */
export function isAwaited(state: RootState, accountId: Id) {
  const attempt = state.paymentAttempts[accountId];
  if (!attempt || Date.now() - attempt.startedAt > LONGEST_DELAY) return false;
  return attempt.owed === owedNow(state, accountId);
}
