import { EventsService } from '#/core/analytics';
import type { AccountObject, UserToken } from '#/core/api/records';
import { accountFetchObjects } from '#/store/slices/account';
import { fetchPromotions } from '#/store/slices/main';
import { fetchMainData, fetchProfile } from '#/store/slices/profile';
import type { Operation } from '#/store/types';
import { startPushes } from './pushNotifications';

const loadData =
  (isRefresh = false): Operation<Promise<AccountObject[]>> =>
  async (dispatch, getState) => {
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
    const promotions = region && dispatch(fetchPromotions(region));
    if (!isRefresh) await promotions;
    return account.objects;
  };

let begun: { for: UserToken | null; objects: Promise<AccountObject[]> } | undefined;

/** Begins for whoever has just been signed in, while the home page is still being drawn. */
export const loadAhead = (): Operation => (dispatch, getState) => {
  const objects = dispatch(loadData());
  // The home page, which goes on with it, tells the failure.
  objects.catch(() => {});
  begun = { for: getState().user.token, objects };
};

/**
 * Loads what the tabs show of a signed-in customer; resolves with the addresses or organisations.
 * Rejects when the main data or those can't be loaded. A refresh doesn't wait for the promotions:
 * the former ones are in sight.
 */
export const initialLoading =
  (isRefresh = false): Operation<Promise<AccountObject[]>> =>
  (dispatch, getState) => {
    startPushes().catch(() => {});
    const isOwn = begun?.for === getState().user.token;
    const objects = (isOwn && begun?.objects) || dispatch(loadData(isRefresh));
    begun = undefined;
    return objects;
  };
