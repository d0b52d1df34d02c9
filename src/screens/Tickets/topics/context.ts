/*
 * Gathers what topics may see, by narrowing the store to six slices and joining them with the
 * appeal and its occasion.
 */
import { objectOfAccount } from '#/store/slices/account';
import type { RootState } from '#/store/types';
import { type Appeal, accountsIn, type Occasion } from '../appeal';
import type { TopicContext, TopicStore } from './topic';

/** What topics may read of the store. */
export const readStore = (state: RootState): TopicStore => {
  const { account, accountBalance, auth, profile, settings, statistics } = state;
  // The object is new at each call while its slices are the store's own, so compare the members,
  // not the object.
  return { account, accountBalance, auth, profile, settings, statistics };
};

export function contextOf(appeal: Appeal, occasion: Occasion, store: TopicStore): TopicContext {
  const { account, phone } = appeal;
  return {
    account,
    object: objectOfAccount(store.account.objects, account.id),
    ownerName: occasion.catalogue.user?.fio ?? '',
    accounts: accountsIn(occasion),
    client: store.profile.client,
    phone,
    store,
  };
}
