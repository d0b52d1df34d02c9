import type { Id } from '#/core/api/endpoint';

export interface Action<Payload = unknown> {
  type: string;
  payload: Payload;
  // The store's middleware types expect plain records to be open.
  [extra: string]: unknown;
}

interface ActionCreator<Payload> {
  (...args: undefined extends Payload ? [payload?: Payload] : [payload: Payload]): Action<Payload>;
  type: string;
}

export function createAction<Payload = undefined>(type: string): ActionCreator<Payload> {
  const creator = (payload: unknown = null) => ({ type, payload });
  return Object.assign(creator, { type }) as unknown as ActionCreator<Payload>;
}

/** The members that change: fixed ones as a record, others computed from slice and payload. */
type Change<State> =
  | Partial<State>
  // biome-ignore lint/suspicious/noExplicitAny: each handler names the payload of its own action.
  | ((state: State, payload: any) => Partial<State>);

export type EntryChange<Entry> = { id: Id } & Partial<Entry>;

/** A map in which one entry has changed; a missing entry counts as empty. */
export const changeEntry = <Entry>(
  entries: Record<string, Entry>,
  { id, ...change }: EntryChange<Entry>,
): Record<string, Entry> => ({ ...entries, [id]: { ...entries[id], ...change } as Entry });

type PayloadOf<C> = C extends (state: never, payload: infer Payload) => unknown
  ? Payload
  : undefined;

type Creators<Changes> = { [Name in keyof Changes]: ActionCreator<PayloadOf<Changes[Name]>> };

/** The actions around a call: the busy flag is up while it runs, the error flag after a failure. */
export interface Marks {
  start: Action;
  end: Action;
  failed: Action;
}

/** How the load of one entry is doing, for slices that keep an entry per account. */
export interface LoadState {
  isLoading: boolean;
  isError: boolean;
}

export function entryMarks(change: (entry: { id: Id } & LoadState) => Action, id: Id): Marks {
  return {
    start: change({ id, isLoading: true, isError: false }),
    end: change({ id, isLoading: false, isError: false }),
    failed: change({ id, isLoading: false, isError: true }),
  };
}

/**
 * A slice from one table: each entry names an action and says what it changes; the creators come
 * with it. Members that simply take a value need no entry, `set` serves them all, nor do flags that
 * only say how a call is doing, `marks` serves those.
 */
export function createSlice<State extends object, Changes extends Record<string, Change<State>>>(
  prefix: string,
  initial: State,
  changes: Changes,
) {
  const typeOf = (name: string) => `[${prefix}] ${name}`;
  const set = createAction<Partial<State>>(typeOf('set'));
  const changesByType: Record<string, Change<State>> = {
    [set.type]: (_, members: Partial<State>) => members,
    ...Object.fromEntries(Object.entries(changes).map(([name, change]) => [typeOf(name), change])),
  };

  type Flag = { [Key in keyof State]: State[Key] extends boolean ? Key : never }[keyof State];
  const flags = (busy: Flag, isBusy: boolean, error?: Flag, hasError?: boolean) =>
    set({ [busy]: isBusy, ...(error && { [error]: hasError }) } as Partial<State>);

  return {
    reducer(state: State = initial, action: { type: string; payload?: unknown }): State {
      const change = changesByType[action.type];
      if (!change) return state;
      const members = typeof change === 'function' ? change(state, action.payload) : change;
      return { ...state, ...members };
    },
    actions: Object.fromEntries(
      Object.keys(changes).map((name) => [name, createAction(typeOf(name))]),
    ) as unknown as Creators<Changes>,
    set,
    marks: (busy: Flag, error?: Flag): Marks => ({
      start: flags(busy, true, error, false),
      end: flags(busy, false, error, false),
      failed: flags(busy, false, error, true),
    }),
  };
}
