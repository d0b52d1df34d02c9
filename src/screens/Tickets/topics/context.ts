import { sameId } from '#/core/api/endpoint';
import type { RootState } from '#/store/types';
import { type Appeal, accountsIn, type Occasion } from '../appeal';
import type { TopicContext, TopicStore } from './topic';

/** What topics may read of the store. */
export const readStore = (state: RootState): TopicStore => {
  const { account, accountBalance, auth, profile, settings, statistics } = state;
  return { account, accountBalance, auth, profile, settings, statistics };
};

export function contextOf(appeal: Appeal, occasion: Occasion, store: TopicStore): TopicContext {
  const { account, phone } = appeal;
  return {
    account,
    object: store.account.objects.find(({ accounts }) =>
      accounts.some(({ id }) => sameId(id, account.id)),
    ),
    ownerName: occasion.catalogue.user?.fio ?? '',
    accounts: accountsIn(occasion),
    client: store.profile.client,
    phone,
    store,
  };
}
