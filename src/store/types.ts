import type { Action } from './factories';
import type { rootReducer } from './rootReducer';

export type RootState = ReturnType<typeof rootReducer>;

/** Takes plain actions and store operations, whose result it hands back. */
export interface AppDispatch {
  <Sent extends Action>(action: Sent): Sent;
  <Result>(operation: Operation<Result>): Result;
}

/** A store operation: works through dispatch and state and resolves with what its callers need. */
export type Operation<Result = void> = (dispatch: AppDispatch, getState: () => RootState) => Result;
