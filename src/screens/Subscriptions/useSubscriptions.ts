import { useState } from 'react';
import { useLoaded } from '#/components/page/useLoaded';
import { type Id, sameId } from '#/core/api/endpoint';
import { fetchSubscriptions } from '#/store/slices/accountSubscriptions';
import { fetchProfile } from '#/store/slices/profile';
import { loadContacts } from '#/store/slices/profileContacts';
import { useAppDispatch, useAppSelector } from '#/store/store';

interface Options {
  /** Shows only what the server says now, as pages do that switch money on and off. */
  isFresh?: boolean;
}

/** How a page stands with the subscriptions; what comes back goes to `Page`. */
export function useSubscriptions({ isFresh = false }: Options = {}) {
  const dispatch = useAppDispatch();
  const isLoaded = useAppSelector((state) => state.accountSubscriptions.subscriptionIsLoaded);
  const hasProfile = useAppSelector((state) => !state.profile.client.isPartial);
  const [isAsked, setAsked] = useState(!isFresh && hasProfile);
  return useLoaded(isLoaded && isAsked, async () => {
    await Promise.all([
      dispatch(fetchSubscriptions()),
      dispatch(loadContacts()),
      // It names the contacts that a new choice begins with.
      !hasProfile && dispatch(fetchProfile()),
    ]);
    setAsked(true);
  });
}

/** One account of a household, and its page. */
export function useAccountSubscription(id: Id, options?: Options) {
  const page = useSubscriptions(options);
  const account = useAppSelector(({ accountSubscriptions: { accounts } }) =>
    accounts.find((item) => sameId(item.id, id)),
  );
  return {
    account,
    page: { ...page, empty: !account && 'Этого счёта больше нет в личном кабинете' },
  };
}
