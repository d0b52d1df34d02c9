import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { Accrual } from '#/core/api/records';
import { changeEntry, createSlice, entryMarks, type LoadState } from '#/store/factories';
import { quietly, request, share } from '#/store/request';
import type { Operation } from '#/store/types';

export interface AccountAccrualsEntry extends LoadState {
  /** Of the current period. */
  accrual?: Accrual;
}

const initial: Record<string, AccountAccrualsEntry> = {};

const { reducer, actions } = createSlice('ACCOUNT_ACCRUALS', initial, {
  changed: changeEntry<AccountAccrualsEntry>,
});

export const accountAccruals = reducer;

/** Accruals that were loaded before, also in vain, are used again unless the load is forced. */
export const fetchAccountAccruals =
  (accountId: Id, force = false): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    const held = getState().accountAccruals[accountId];
    if (held && !held.isLoading && !force) return;
    const load = () =>
      request(dispatch, {
        marks: entryMarks(actions.changed, accountId),
        call: () => KvApi.getAccountAccruals({ account_id: accountId }),
        done: ({ accruals }) => actions.changed({ id: accountId, accrual: accruals }),
      });
    return quietly(share(`accruals ${accountId}`, load, force));
  };
