import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { Accrual } from '#/core/api/records';
import { createSlice } from '#/store/factories';
import { request } from '#/store/request';
import type { Operation } from '#/store/types';

/** The bill of the current period, by account; null for an account that has none. */
const initial: Record<string, Accrual | null> = {};

const slice = createSlice('ACCOUNT_ACCRUALS', initial, {});

export const accountAccruals = slice.reducer;

export const fetchAccountAccruals =
  (account_id: Id): Operation<Promise<unknown>> =>
  (dispatch) =>
    request(dispatch, {
      call: () => KvApi.getAccountAccruals({ account_id }),
      done: ({ accruals = null }) => slice.set({ [account_id]: accruals }),
    });
