import type { ThunkDispatch } from 'redux-thunk';
import type { Action } from './factories';
import type { rootReducer } from './rootReducer';

export type RootState = ReturnType<typeof rootReducer>;
export type AppDispatch = ThunkDispatch<RootState, undefined, Action>;

/** A store operation: works through dispatch and state and resolves with what its callers need. */
export type Operation<Result = void> = (dispatch: AppDispatch, getState: () => RootState) => Result;
