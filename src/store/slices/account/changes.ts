/*
 * Sends changes of accounts and organisations to the server and brings the store in line with
 * them. Additions, code checks and deletions go through changingAccounts, which waits for the
 * server and then starts the reloads; the deletions also take their entry out of the lists. Hiding
 * a contract works the other way round: the store changes first and the request follows.
 */
import type { Id, ParamsOf } from '#/core/api/endpoint';
import type { endpoints } from '#/core/api/endpoints';
import { KvApi } from '#/core/api/KvApi';
import type { Response } from '#/core/api/Response';
import { quietly, request } from '#/store/request';
import type { Operation } from '#/store/types';
import { eraseSubscriptions } from '../accountSubscriptions';
import { fetchProfile } from '../profile';
import { eraseSettings } from '../settings';
import { accountFetchObjects, removeAccount, removeOrganization, updateAccount } from './index';

/** An accepted change of the customer's accounts refreshes everything that lists them. */
const changingAccounts =
  <Params>(send: (params: Params) => Promise<Response<void>>) =>
  (params: Params): Operation<Promise<void>> =>
  async (dispatch) => {
    // A refusal rejects here, so nothing below is reloaded or erased.
    await request(dispatch, { call: () => send(params) });
    // Not awaited: the operation resolves before the new lists have arrived.
    quietly(dispatch(accountFetchObjects(true)));
    dispatch(fetchProfile());
    dispatch(eraseSubscriptions());
    dispatch(eraseSettings());
  };

export const addAccount = changingAccounts(KvApi.addAccount);
export const validateIdentificationCode = changingAccounts(KvApi.entityIdentificationVerifyCode);

const deletingAccount = changingAccounts(KvApi.deleteAccount);

/** The lists lose it at once, not only with their next load. */
export const deleteAccount =
  (account_id: Id): Operation<Promise<void>> =>
  async (dispatch) => {
    await dispatch(deletingAccount({ account_id }));
    // Reached only after the server has accepted; a failed deletion leaves the account in the
    // lists.
    dispatch(removeAccount(account_id));
  };

const deletingOrganization = changingAccounts(KvApi.deleteOrganization);

export const deleteOrganization =
  (organization_id: Id): Operation<Promise<void>> =>
  async (dispatch) => {
    await dispatch(deletingOrganization({ organization_id }));
    dispatch(removeOrganization(organization_id));
  };

/** Shows the contract as wished at once, and as before when the server refuses. */
export const settingsHideContract =
  (change: ParamsOf<typeof endpoints.accountVisibility>): Operation<Promise<void>> =>
  async (dispatch) => {
    const { account_id: id, hidden } = change;
    dispatch(updateAccount({ id, hidden }));
    await request(dispatch, { call: () => KvApi.accountVisibility(change) }).catch((error) => {
      // The former value isn't read but taken to be the opposite: a refused hidden: true becomes
      // false. Callers must therefore pass a real change.
      dispatch(updateAccount({ id, hidden: !hidden }));
      // Without this the caller would see a refused change as a success.
      throw error;
    });
  };
