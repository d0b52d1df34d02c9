/*
 * Plays short stories of debts, payments and waiting against the real store and checks whether
 * account 7 still has a payment that its balance may not show. Each story is a string of events
 * that `live` turns into dispatched actions, under a mocked clock that the slice reads too. The
 * store is shared by the tests, so it is reset before each one.
 */
import { rootReducer, stateRestored } from '#/store/rootReducer';
import { customerLeft } from '#/store/session';
import { store } from '#/store/store';
import type { RootState } from '#/store/types';
import { type Attempt, dropAttempt, isAwaited, keepAttempt, leaveAttempt } from './paymentAttempts';

const HOUR = 60 * 60_000;

/** What happens to an account, in roubles and hours. */
function live(events: string) {
  let now = Date.now();
  let latest: Attempt = { startedAt: now };
  // Every reading moves the clock by a millisecond, because attempts are told apart by
  // `startedAt`. With a standing clock the second of two payments would replace the first, and
  // "declined" would then drop both.
  jest.spyOn(Date, 'now').mockImplementation(() => now++);
  const { dispatch } = store;
  const steps: Record<string, (value: number) => unknown> = {
    owes: (balance) =>
      dispatch({ type: '[ACCOUNT_BALANCE] changed', payload: { id: 7, balance: { balance } } }),
    // Roubles become kopecks here: "pays 300" keeps an attempt of 30000. The latest attempt is
    // remembered for "leaves" and "declined".
    pays: (sum) => {
      latest = dispatch(keepAttempt(7, sum * 100));
    },
    waits: (hours) => {
      now += hours * HOUR;
    },
    leaves: () => dispatch(leaveAttempt(7, latest)),
    declined: () => dispatch(dropAttempt(7, latest)),
  };
  for (const event of events.split(', ')) {
    // "declined" has no number, so its step gets NaN and ignores it. An unknown word is passed
    // over silently.
    const [step = '', value] = event.split(' ');
    steps[step]?.(Number(value));
  }
}

beforeEach(() => {
  store.dispatch(stateRestored(rootReducer(undefined, customerLeft())));
});

// Two payments of 300 from a debt of 1000 expect 700 and then 400 to be left. A balance of 700
// settles only the first, one of 400 settles both.
test.each([
  ['owes 1000, pays 300', true],
  ['owes 1000, pays 300, owes 700', false],
  ['owes 1000, pays 300, pays 300, owes 700', true],
  ['owes 1000, pays 300, pays 300, owes 400', false],
  // A new bill has come.
  ['owes 1000, pays 300, owes 1200', true],
  // Only one of two tries was a payment.
  ['owes 1000, pays 1000, pays 1000, owes 0', false],
  ['owes 1000, pays 1000, owes 0, pays 500', true],
  ['owes 1000, pays 1000, owes 0, pays 500, pays 500, owes -500', true],
  ['owes 1000, pays 1000, owes 0, pays 500, owes -500', false],
  ['pays 300, owes 700', true],
  ['owes 1000, pays 300, declined', false],
  ['owes 1000, pays 300, pays 300, declined', true],
  ['owes 1000, pays 300, leaves, waits 2', false],
  ['owes 1000, pays 300, waits 2, leaves', true],
  // The clock was ahead.
  ['owes 1000, pays 300, leaves, waits -2', false],
])('%s: asked before another payment: %s', (events, isExpected) => {
  live(events);
  expect(isAwaited(store.getState(), 7)).toBe(isExpected);
});

test('an attempt that an earlier version stored counts', () => {
  // A bare object instead of a list, and without `owedAfter`: no balance can settle it, so its age
  // alone decides.
  const paymentAttempts = { 7: { startedAt: Date.now(), owed: 1000_00 } };
  store.dispatch(stateRestored({ paymentAttempts } as unknown as Partial<RootState>));
  expect(isAwaited(store.getState(), 7)).toBe(true);
});
