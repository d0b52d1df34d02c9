import { parseMoney } from '#/core/money';

/** What of a typed or pasted text can belong to a sum: "1 000,50" becomes "1000.50". */
export const cleanSum = (text: string) => text.replace(',', '.').replace(/[^\d.]/g, '');

export const isPayable = (sum: string) => (parseMoney(sum) ?? 0) > 0;
