export interface Action<Payload = unknown> {
  type: string;
  payload: Payload;
  // The store's middleware types expect plain records to be open.
  [extra: string]: unknown;
}

export interface ActionCreator<Payload> {
  (...args: undefined extends Payload ? [payload?: Payload] : [payload: Payload]): Action<Payload>;
  type: string;
}

/** Unique type texts for the upper-case action names of one slice. */
export const actionTypes = <Name extends string>(prefix: string, names: readonly Name[]) =>
  Object.fromEntries(names.map((name) => [name, `${prefix} ${name}`])) as Record<Name, string>;

export function createAction<Payload = undefined>(type: string): ActionCreator<Payload> {
  const creator = (payload: unknown = null) => ({ type, payload });
  return Object.assign(creator, { type }) as unknown as ActionCreator<Payload>;
}

/** The members that change: fixed ones as a record, others computed from slice and payload. */
export type Change<State> =
  | Partial<State>
  // biome-ignore lint/suspicious/noExplicitAny: each handler names the payload of its own action.
  | ((state: State, payload: any) => Partial<State>);

/** A slice is its first record and, per action type, what that action changes in it. */
export function createReducer<State extends object>(
  initial: State,
  changes: Record<string, Change<State>>,
) {
  return (state: State = initial, action: { type: string; payload?: unknown }): State => {
    const change = changes[action.type];
    if (!change) return state;
    return {
      ...state,
      ...(typeof change === 'function' ? change(state, action.payload) : change),
    };
  };
}
