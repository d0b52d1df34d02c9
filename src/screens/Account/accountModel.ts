import type { Account, AccountObject, ServiceNotice } from '#/core/api/records';
import { formatMoney, formatRouble, toKopecks } from '#/core/money';

/** What the supplier has to say about a place: a title that ends in "!", then the rest. */
export function noticeTexts({ text = '' }: ServiceNotice) {
  const title = `${text.split('!')[0]}!`;
  const [beforeTag = ''] = text.split('<');
  const [, afterTag = ''] = text.split('>');
  return { title, body: `${beforeTag.replace(title, '').trim()} ${afterTag.trim()}`.trim() };
}

export const accountTitle = ({ number }: Account, isEntity: boolean) =>
  isEntity ? `Договор №${number}` : `Счет ${number}`;

/** How the account stands with its meter readings. */
export function meterStatusText(account: Account, isEntity: boolean): string {
  if (!account.has_meters) return isEntity ? 'Счетчики не привязаны' : 'Нет счётчиков';
  if (!account.metrics_send_available && account.metrics_until_value_formatted) {
    return `До начала передачи ${account.metrics_until_value_formatted}`;
  }
  return account.all_meters_sent ? 'Показания переданы' : 'Идет период передачи показаний';
}

/** Readings can be sent and are still missing. */
export const isReadingDue = ({ has_meters, metrics_send_available, all_meters_sent }: Account) =>
  Boolean(has_meters && metrics_send_available && !all_meters_sent);

const isKnown = (sum: unknown) => sum !== undefined && sum !== null && sum !== '';

/** What the customer owes, below zero what is paid ahead; nothing while the server doesn't say. */
function owed({ balance, debt, overpayment }: Account) {
  if (isKnown(balance)) return toKopecks(balance);
  if (isKnown(debt) && isKnown(overpayment)) return toKopecks(debt) - toKopecks(overpayment);
  return undefined;
}

/** The sum without its sign, which the word beside it tells. */
export function accountAmount(account: Account) {
  const amount = owed(account);
  if (amount === undefined) return undefined;
  return {
    text: formatRouble(formatMoney(Math.abs(amount))),
    meaning: amount > 0 ? 'Долг' : amount < 0 ? 'Переплата' : 'Долга нет',
    isDebt: amount > 0,
  };
}

export interface AccountRow {
  object: AccountObject;
  /** Missing for a place without accounts, which is shown by its title only. */
  account?: Account;
  isFirst: boolean;
  isLast: boolean;
}

/** The accounts of all places in one list; hidden contracts are left out. */
export const rowsOf = (objects: AccountObject[]): AccountRow[] =>
  objects.flatMap((object) => {
    if (object.accounts.length === 0) return { object, isFirst: true, isLast: true };
    const shown = object.accounts.filter(({ hidden }) => !hidden);
    return shown.map((account, index) => ({
      object,
      account,
      isFirst: index === 0,
      isLast: index === shown.length - 1,
    }));
  });
