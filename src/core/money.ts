/**
 * Amounts in whole kopecks: integers add up and compare exactly, roubles with a fraction don't.
 * Everything from outside is turned into kopecks on the way in and back on the way out.
 */
export type Kopecks = number;

/** Reads a typed amount such as "1 234,5"; parts of a kopeck are dropped, no amount gives null. */
export function parseMoney(text: string): Kopecks | null {
  const [, minus, whole = '', fraction = ''] =
    /^(-?)(\d*)[.,]?(\d*)$/.exec(text.replace(/\s/g, '')) ?? [];
  if (!whole && !fraction) return null;
  const amount = Number(whole + fraction.slice(0, 2).padEnd(2, '0'));
  return minus && amount ? -amount : amount;
}

/** Reads an amount in roubles as the server gives it; a missing one counts as nothing. */
export function toKopecks(roubles: number | string | null | undefined): Kopecks {
  if (typeof roubles === 'string') return parseMoney(roubles) ?? 0;
  if (!roubles) return 0;
  return Math.sign(roubles) * Math.round(Math.abs(roubles) * 100);
}

export const sumMoney = (amounts: Kopecks[]): Kopecks =>
  amounts.reduce((sum, amount) => sum + amount, 0);

/** The number that requests carry. */
export const toRoubles = (amount: Kopecks) => amount / 100;

/** "1234.50", for input fields. */
export const moneyInput = (amount: Kopecks) => toRoubles(amount).toFixed(2);

/** "1 234,50", for reading; the groups are kept together by no-break spaces. */
export const formatMoney = (amount: Kopecks) =>
  moneyInput(amount)
    .replace('.', ',')
    .replace(/\B(?=(\d{3})+,)/g, '\u00a0');

/** Takes an amount that is already written for reading, or that nobody knows. */
export const formatRouble = (amount: string | null | undefined) =>
  amount ? `${amount}\u00a0₽` : '-';

/** "1 234,50 ₽" */
export const formatSum = (amount: Kopecks) => formatRouble(formatMoney(amount));
