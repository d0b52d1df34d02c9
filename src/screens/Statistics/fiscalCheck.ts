import type { PaymentHistoryItem } from '#/core/api/records';
import { parseDate } from '#/core/dates';

/**
 * Checks are kept for two years and three months. Where a month has no such day, the days beyond its
 * end count on into the next one.
 */
export function hasCheck({ fiscal_id, created_at }: PaymentHistoryItem, now = new Date()) {
  const paid = parseDate(created_at)?.toDate();
  if (!fiscal_id || !paid) return false;
  const end = new Date(paid.getFullYear() + 2, paid.getMonth(), paid.getDate());
  end.setMonth(end.getMonth() + 3);
  return now < end;
}
