import type { Account } from '#/core/api/records';
import { type Kopecks, toKopecks } from '#/core/money';

/**
 * What is owed for a personal account or a contract, below zero when it is overpaid. Undefined
 * while the company has given no figure: that is not the same as nothing owed.
 */
export function owedFor({ balance, debt, overpayment }: Account): Kopecks | undefined {
  const figure = balance ?? debt;
  if (figure === undefined || figure === null || figure === '') return undefined;
  return toKopecks(figure) - toKopecks(overpayment);
}

/** Where an account stands with the readings of this month. */
export function readingStage(account: Account): 'noMeters' | 'before' | 'sent' | 'open' {
  if (!account.has_meters) return 'noMeters';
  if (!account.metrics_send_available && account.metrics_until_value_formatted) return 'before';
  return account.all_meters_sent ? 'sent' : 'open';
}
