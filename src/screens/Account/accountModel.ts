import type { Account, AccountObject, ServiceNotice } from '#/core/api/records';
import { owedFor } from '#/core/debt';
import { formatSum } from '#/core/money';
import { plainText } from '#/core/richText';

/** What the supplier has to say about a place: a title that ends in "!", then the rest. */
export function noticeTexts({ text = '' }: ServiceNotice) {
  const words = plainText(text).replaceAll('\n', ' ');
  const title = `${words.split('!')[0]}!`;
  return { title, body: words.replace(title, '').trim() };
}

export const accountTitle = ({ number }: Account, isEntity: boolean) =>
  isEntity ? `Договор №${number}` : `Счет ${number}`;

/** Where an account stands with the readings of this month. */
export function readingStage(account: Account): 'noMeters' | 'before' | 'sent' | 'open' {
  if (!account.has_meters) return 'noMeters';
  if (!account.metrics_send_available && account.metrics_until_value_formatted) return 'before';
  return account.all_meters_sent ? 'sent' : 'open';
}

export const meterStatusText = (account: Account, isEntity: boolean): string =>
  ({
    noMeters: isEntity ? 'Счетчики не привязаны' : 'Нет счётчиков',
    before: `До начала передачи ${account.metrics_until_value_formatted}`,
    sent: 'Показания переданы',
    open: 'Идет период передачи показаний',
  })[readingStage(account)];

/** The same under the title of a row. */
export const readingStatus = (account: Account, isEntity: boolean) => ({
  subtitle: meterStatusText(account, isEntity),
  isUrgent: readingStage(account) === 'open',
});

/** The sum without its sign, which the word beside it tells. */
export function accountAmount(account: Account) {
  const amount = owedFor(account);
  if (amount === undefined) return undefined;
  return {
    text: formatSum(Math.abs(amount)),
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
  objects.flatMap((object): AccountRow[] => {
    if (object.accounts.length === 0) return [{ object, isFirst: true, isLast: true }];
    const shown = object.accounts.filter(({ hidden }) => !hidden);
    return shown.map((account, index) => ({
      object,
      account,
      isFirst: index === 0,
      isLast: index === shown.length - 1,
    }));
  });

/** What the page of an account is opened with. */
export const accountRoute = (
  { id: objectId, address, name }: AccountObject,
  { id: accountId, number }: Account,
  isEntity: boolean,
) => ({ accountId, objectId, number, address, name, isEntity });
