import type { Id } from '#/core/api/endpoint';
import { objectOfAccount } from '#/store/slices/account';
import { useAppSelector } from '#/store/store';

/** A contract as the server is asked for it: with the organisation that holds it. */
export const useContract = (account_id: Id) => ({
  account_id,
  organization_id: useAppSelector(
    ({ account }) => objectOfAccount(account.objects, account_id)?.id ?? '',
  ),
});
