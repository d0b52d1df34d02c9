import { useEffect, useEffectEvent } from 'react';
import type { Id } from '#/core/api/endpoint';
import { refreshBalance } from '#/store/slices/payment';
import { useAppDispatch, useAppSelector } from '#/store/store';

export const NO_SERVICES = 'У вас нет ни одной услуги';

/**
 * The balance of an account or contract, and how its page stands. It is asked for only when none
 * is known, the last attempt failed or something may have been paid since.
 */
export function useBalance(accountId: Id) {
  const dispatch = useAppDispatch();
  const entry = useAppSelector((state) => state.accountBalance.entries[accountId]);
  const { balance, periods } = entry?.isOutdated ? {} : (entry ?? {});
  const isKnown = !!(balance ?? periods);
  const isFailed = !!entry?.isError;
  const isLoading = !!accountId && (!entry || entry.isLoading || !!entry.isOutdated);

  const load = () => dispatch(refreshBalance(accountId));
  const loadMissing = useEffectEvent(() => {
    // A demonstration has no account.
    if (accountId && (!isKnown || isFailed)) load();
  });
  useEffect(() => loadMissing(), [accountId]);

  return {
    balance,
    periods,
    /** What is shown was loaded before an attempt that failed. */
    isStale: isKnown && isFailed,
    page: {
      isLoading: !isKnown && !isFailed && isLoading,
      error: !isKnown && isFailed && 'Не удалось загрузить баланс',
      empty: !isKnown && NO_SERVICES,
      onRetry: load,
      onRefresh: isKnown ? load : undefined,
    },
  };
}
