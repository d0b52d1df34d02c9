import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { PaymentStatusResult } from '#/core/api/records';
import { createSlice } from '#/store/factories';
import { quietly, request } from '#/store/request';
import type { Operation } from '#/store/types';
import { accountFetchObjects } from './account';
import { fetchAccountBalance, markOutdated } from './accountBalance';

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
    const { checks } = await request(dispatch, {
      call: () => KvApi.getPaymentCheck({ fiscal_id }),
    });
    const urls = checks.map(({ url }) => url);
    if (urls.length > 0) dispatch(slice.set({ [fiscal_id]: urls }));
    return urls;
  };

/** Until the new figures are there, the payment form has none to pay by. Never rejects. */
export const reloadBalanceAfterPayment =
  (accountId: Id): Operation<Promise<void>> =>
  async (dispatch) => {
    const mark = (isOutdated: boolean) => dispatch(markOutdated({ id: accountId, isOutdated }));
    mark(true);
    const reloadBalance = async () => {
      await dispatch(fetchAccountBalance(accountId, true));
      mark(false);
    };
    await Promise.allSettled([reloadBalance(), dispatch(accountFetchObjects(true))]);
  };

/**
 * What is known of a balance stays in sight while it is asked for again. Never rejects; resolves
 * with whether it has come.
 */
export const refreshBalance =
  (accountId: Id): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const entry = () => getState().accountBalance.entries[accountId];
    const held = entry();
    await (held?.isOutdated
      ? dispatch(reloadBalanceAfterPayment(accountId))
      : quietly(dispatch(fetchAccountBalance(accountId, held && !held.isLoading))));
    return entry()?.isError === false;
  };

export const getPaymentStatus =
  (transaction_id: Id): Operation<Promise<PaymentStatusResult>> =>
  (dispatch) =>
    request(dispatch, { call: () => KvApi.getPaymentStatus({ transaction_id }) });
