import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import { createSlice } from '#/store/factories';
import { quietly, request } from '#/store/request';
import type { Operation } from '#/store/types';
import { accountFetchObjects } from './account';
import { fetchAccountBalance } from './accountBalance';

/** Addresses of the fiscal checks, by the fiscal id of their payment. */
const initial: Record<string, string[]> = {};

const slice = createSlice('PAYMENT', initial, {});

export const payment = slice.reducer;

/** A check never changes, but it may come later than its payment. */
export const getPaymentCheck =
  (fiscal_id: Id): Operation<Promise<string[]>> =>
  async (dispatch, getState) => {
    const held = getState().payment[fiscal_id];
    if (held) return held;
    const { checks = [] } = await request(dispatch, {
      call: () => KvApi.getPaymentCheck({ fiscal_id }),
    });
    const urls = checks.map(({ url }) => url);
    if (urls.length > 0) dispatch(slice.set({ [fiscal_id]: urls }));
    return urls;
  };

export const reloadBalanceAfterPayment =
  (accountId: Id): Operation<Promise<unknown>> =>
  (dispatch) =>
    quietly(
      Promise.all([
        dispatch(fetchAccountBalance(accountId, true)),
        dispatch(accountFetchObjects(true)),
      ]),
    );
