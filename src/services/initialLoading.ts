import { EventsService } from '#/core/analytics';
import type { AccountObject } from '#/core/api/records';
import { accountFetchObjects } from '#/store/slices/account';
import { fetchPromotions } from '#/store/slices/main';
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
    dispatch(fetchProfile());
    await Promise.all([dispatch(fetchMainData()), dispatch(accountFetchObjects())]);

    const { account, main, profile } = getState();
    const accounts = account.objects.flatMap((object) => object.accounts);
    EventsService.setDefaultParams({
      user_id: profile.client.id,
      client_type: main.clientType,
      account: accounts.map(({ number }) => number).join(),
    });
    EventsService.sendEndedEvent('auth', { result: true });
    EventsService.sendEndedEvent('register', { result: true });

    const [object] = account.objects;
    const region =
      object?.branch?.code || object?.accounts[0]?.branch_code || profile.client.branch_code;
    if (region) await dispatch(fetchPromotions(region));
    return account.objects;
  };
