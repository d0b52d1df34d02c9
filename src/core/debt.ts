import type { Account, EntityBalancePeriod } from './api/records';
import { type Kopecks, toKopecks } from './money';

type Debt = Pick<Account, 'balance' | 'debt' | 'overpayment'>;

/**
 * What is owed for a personal account or a contract, below zero when it is overpaid. Undefined
 * while the company has given no figure: that is not the same as nothing owed.
 */
export function owedFor({ balance, debt, overpayment }: Debt): Kopecks | undefined {
  const figure = balance ?? debt;
  if (figure === undefined || figure === null || figure === '') return undefined;
  return toKopecks(figure) - toKopecks(overpayment);
}

/** How a contract stands now: its last month is as it began until it has a closing state. */
export function presentState(months: EntityBalancePeriod[] = []) {
  const month = months.at(-1);
  return month?.last ?? month?.first;
}

/**
 * What is still to pay for a contract: its overpayment covers a part of the debt. Where the months
 * give no figure, the contract's own holds.
 */
export const leftToPay = (months: EntityBalancePeriod[], contract: Debt = {}): Kopecks =>
  Math.max(0, owedFor(presentState(months) ?? {}) ?? owedFor(contract) ?? 0);
