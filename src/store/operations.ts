import type { Middleware } from 'redux';
import { Response } from '#/core/api/Response';
import { customerOf } from './session';
import type { AppDispatch, Operation, RootState } from './types';

/**
 * Runs store operations. One that is still on its way when its customer leaves changes nothing
 * any more: its late results and failures are not the next customer's.
 */
export const operations: Middleware<AppDispatch, RootState> = ({ dispatch, getState }) => {
  const begin = () => ({ customer: customerOf(getState()) });

  /** Operations that one begins belong to the same course. */
  function run(operation: Operation<unknown>, course = begin()) {
    const ownDispatch = (next: Parameters<typeof dispatch>[0]) => {
      const isLate = course.customer !== customerOf(getState());
      if (typeof next === 'function') {
        return isLate ? Promise.reject(Response.cancelled()) : run(next, course);
      }
      if (isLate) return next;
      const sent = dispatch(next);
      // A sign-in goes on for whoever it has let in.
      course.customer = customerOf(getState());
      return sent;
    };
    return operation(ownDispatch as AppDispatch, getState);
  }

  return (next) => (action) =>
    typeof action === 'function' ? run(action as Operation<unknown>) : next(action);
};
