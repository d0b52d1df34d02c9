/*
 * Checks how a load moves a slice through its states and how simultaneous loads are joined. No
 * store is involved: `course` feeds each dispatched action to the reducer and records the state
 * that results, so a test can look at the whole sequence. The sharing test settles its requests by
 * hand to control which answer comes when.
 */
import { Response } from '#/core/api/Response';
import { createSlice } from './factories';
import { request, share } from './request';
import type { AppDispatch } from './types';

interface Counter {
  loading: boolean;
  failed: boolean;
  total: number;
}

const { reducer, actions, marks } = createSlice(
  'COUNTER',
  { loading: false, failed: false, total: 0 } as Counter,
  { added: (state, amount: number) => ({ total: state.total + amount }) },
);

const reply = (content: unknown) =>
  Response.fromResponse<number>({ status: 200, data: { error: 0, content } });

/** Runs a load of the slice above and keeps the states it went through. */
async function course(call: () => Promise<Response<number>>, silent = false) {
  // No change has an empty type, so the reducer returns the initial state.
  let state = reducer(undefined, { type: '' });
  const states: Counter[] = [];
  const dispatch = ((action: { type: string }) => {
    state = reducer(state, action);
    states.push(state);
  }) as AppDispatch;
  const steps = { marks: marks('loading', 'failed'), call, done: actions.added, silent };
  // A rejection becomes the outcome, so one field serves success and failure alike.
  const outcome = await request(dispatch, steps).catch((error) => error);
  return { states, outcome };
}

test('a load shows its progress, its answer and its failure', async () => {
  const success = await course(async () => reply(5));
  expect(success.states[0]).toEqual({ loading: true, failed: false, total: 0 });
  // Three states are recorded: busy, then total 0 + 5 = 5 while still busy, then the flag down.
  expect(success.states.at(-1)).toEqual({ loading: false, failed: false, total: 5 });
  expect(success.outcome).toBe(5);

  const failure = await course(() => Promise.reject(Response.noResponse()));
  expect(failure.states.at(-1)).toEqual({ loading: false, failed: true, total: 0 });
  expect(failure.outcome).toMatchObject({ name: 'ApiError', code: 'no_response' });
});

test('a silent load that fails leaves no trace in the slice', async () => {
  const { states } = await course(() => Promise.reject(Response.noResponse()), true);
  expect(states).toEqual([]);
});

test('parallel loads share one request, a load after a change brings the last answer', async () => {
  const answers: ((value: string) => void)[] = [];
  const load = jest.fn(() => new Promise<string>((resolve) => answers.push(resolve)));

  const loads = [
    share('balance 1', load),
    share('balance 1', load),
    share('balance 1', load, true),
  ];
  // The third load waits for the first to settle, so only one request has gone out.
  expect(load).toHaveBeenCalledTimes(1);
  answers[0]?.('before');
  // The waiting load was chained to this promise earlier than this await, so it has started, and
  // `answers[1]` exists, once the await is over.
  await loads[0];
  answers[1]?.('after');
  expect(await Promise.all(loads)).toEqual(['before', 'before', 'after']);

  // A settled load leaves the map, so the same key starts a third request instead of repeating
  // 'after'.
  share('balance 1', load);
  expect(load).toHaveBeenCalledTimes(3);
});
