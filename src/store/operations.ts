import type { Middleware } from 'redux';
import { Response } from '#/core/api/Response';
import { sessionEnded } from './rootReducer';
import type { AppDispatch, Operation, RootState } from './types';

/**
 * Runs store operations. One that is still on its way when its customer leaves changes nothing
 * any more: its late results and failures are not the next customer's.
 */
export const operations: Middleware<AppDispatch, RootState> = ({ dispatch, getState }) => {
  let session = 0;

  function run(operation: Operation<unknown>) {
    const begunIn = session;
    const ownDispatch = (next: Parameters<typeof dispatch>[0]) => {
      if (begunIn === session) return dispatch(next);
      return typeof next === 'function' ? Promise.reject(Response.cancelled()) : next;
    };
    return operation(ownDispatch as AppDispatch, getState);
  }

  return (next) => (action) => {
    if (typeof action === 'function') return run(action as Operation<unknown>);
    if (sessionEnded.type === (action as { type: string }).type) session++;
    return next(action);
  };
};
