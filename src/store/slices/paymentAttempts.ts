import type { Id } from '#/core/api/endpoint';
import type { Kopecks } from '#/core/money';
import { createSlice } from '#/store/factories';
import type { Operation, RootState } from '#/store/types';
import { owedByBalance } from './accountBalance';

/** A payment that may have gone through. */
export interface Attempt {
  startedAt: number;
  /** When the bank's page was closed. */
  leftAt?: number;
  /** The balance shows the payment once no more than this is owed. Missing where it wasn't known. */
  owedAfter?: Kopecks;
}

/** By account. */
const initial: Record<string, Attempt[] | undefined> = {};

const slice = createSlice('PAYMENT_ATTEMPTS', initial, {});

export const paymentAttempts = slice.reducer;

/** Payments are counted after minutes; by then the figures tell. */
const LONGEST_DELAY = 60 * 60_000;

/** The payments that the balance may not show yet. */
function awaitedAttempts(state: RootState, accountId: Id) {
  const owed = owedByBalance(state, accountId);
  // An earlier version stored a single attempt in place of the list.
  return [state.paymentAttempts[accountId] ?? []].flat().filter((attempt) => {
    const { startedAt, leftAt = startedAt, owedAfter } = attempt;
    const age = Date.now() - leftAt;
    // The device's clock may have been ahead.
    const isRecent = age >= 0 && age <= LONGEST_DELAY;
    return isRecent && (owed === undefined || owedAfter === undefined || owed > owedAfter);
  });
}

export const isAwaited = (state: RootState, accountId: Id) =>
  awaitedAttempts(state, accountId).length > 0;

/** What is owed once this payment has been counted, too. */
function owedAfter(state: RootState, accountId: Id, amount: Kopecks) {
  const owed = owedByBalance(state, accountId);
  if (owed === undefined) return undefined;
  const earlier = awaitedAttempts(state, accountId).map((attempt) => attempt.owedAfter ?? owed);
  const left = Math.min(owed, ...earlier) - amount;
  // Of several tries to pay a debt one may have paid all of it: nobody pays that again.
  return owed > 0 ? Math.max(0, left) : left;
}

const replace =
  (accountId: Id, { startedAt }: Attempt, by: Attempt[]): Operation<void> =>
  (dispatch, getState) => {
    const others = awaitedAttempts(getState(), accountId).filter(
      (attempt) => attempt.startedAt !== startedAt,
    );
    dispatch(slice.set({ [accountId]: [...others, ...by] }));
  };

/** For the moment in which the bank's page opens. */
export const keepAttempt =
  (accountId: Id, amount: Kopecks): Operation<Attempt> =>
  (dispatch, getState) => {
    const attempt = {
      startedAt: Date.now(),
      owedAfter: owedAfter(getState(), accountId, amount),
    };
    dispatch(replace(accountId, attempt, [attempt]));
    return attempt;
  };

/** The bank's page is closed: until now the customer may have paid. */
export const leaveAttempt = (accountId: Id, attempt: Attempt) =>
  replace(accountId, attempt, [{ ...attempt, leftAt: Date.now() }]);

/** The server says that nothing was paid by this one; others may still be on their way. */
export const dropAttempt = (accountId: Id, attempt: Attempt) => replace(accountId, attempt, []);
