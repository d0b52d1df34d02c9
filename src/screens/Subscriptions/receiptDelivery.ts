import { AppConfig } from '#/core/api/AppConfig';
import type { Id } from '#/core/api/endpoint';

/** Whether an account's receipts may be left in the personal account instead of being sent. */
export const openPresentModalByAccount = (accountId: Id) =>
  AppConfig.cabinet_receipt_accounts.split(',').includes(String(accountId));
