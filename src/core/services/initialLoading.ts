import { EventsService } from '#/core/analytics';
import type { AccountObject } from '#/core/api/records';
import { accountFetchObjects } from '#/store/slices/account';
import { fetchMainData, fetchProfile } from '#/store/slices/profile';
import type { Operation } from '#/store/types';
import { startPushes } from './pushNotifications';

/**
 * Loads what the tabs show of a signed-in customer; resolves with the addresses or organisations.
 * Rejects when the main data or those can't be loaded.
 */
export const initialLoading =
  (): Operation<Promise<AccountObject[]>> => async (dispatch, getState) => {
    startPushes().catch(() => {});
    await Promise.all([
      dispatch(fetchMainData()),
      dispatch(accountFetchObjects()),
      dispatch(fetchProfile()),
    ]);

    const { account, main, profile } = getState();
    const accounts = account.objects.flatMap((object) => object.accounts);
    EventsService.setDefaultParams({
      user_id: profile.client.id,
      client_type: main.clientType,
      branch_code: profile.client.branch_code,
      account: accounts.map(({ number }) => number).join(),
    });
    EventsService.sendEndedEvent('auth', { result: true });
    EventsService.sendEndedEvent('register', { result: true });
    return account.objects;
  };
