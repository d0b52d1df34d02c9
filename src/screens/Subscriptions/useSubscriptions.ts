import { useLoaded } from '#/components/page/useLoaded';
import { fetchSubscriptions } from '#/store/slices/accountSubscriptions';
import { loadContacts } from '#/store/slices/profileContacts';
import { useAppDispatch, useAppSelector } from '#/store/store';

/** How a page stands with the subscriptions; what comes back goes to `Page`. */
export function useSubscriptions(options?: { isRefreshed: boolean }) {
  const dispatch = useAppDispatch();
  const isLoaded = useAppSelector((state) => state.accountSubscriptions.subscriptionIsLoaded);
  return useLoaded(
    isLoaded,
    () => Promise.all([dispatch(fetchSubscriptions()), dispatch(loadContacts())]),
    options,
  );
}
