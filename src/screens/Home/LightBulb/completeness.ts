/*
 * Measures how far a household's accounts are set up and prepares the cards that say what is left.
 * Each entry in a fixed table of checks holds a test for one account, a card for an account that
 * fails it and a card for when none does. completeness runs the accounts through the table and
 * derives the groups and the overall percentage from the same lists of failing accounts, so the
 * two cannot disagree on what is counted.
 */
import type { Account } from '#/core/api/records';
import { formatRouble } from '#/core/money';
import type { StatusCardItem } from '#/screens/Account/accountStatus';

/**
 * A new entry in the table adds a group to the sheet and one more check per account to the
 * percentage, with no change to completeness itself.
 */
interface Check {
  title: string;
  isMet: (account: Account) => boolean;
  /** Leads to the page that settles it for an account. */
  card: (account: Account) => StatusCardItem;
  /** Stands in when no account needs it. */
  done: StatusCardItem;
}

/** What makes the cabinet of a household complete, for each of its accounts. */
const checks: Check[] = [
  {
    title: 'Оплата счета',
    // Without a figure nobody knows that nothing is owed.
    isMet: ({ balance }) => balance !== undefined && Number(balance) <= 0,
    // The action names in these buttons are looked up in accountActions by the sheet, so renaming
    // one here breaks its press.
    card: ({ number, balance_formatted }) => ({
      title: `Задолженность по лицевому счету №${number}`,
      label: balance_formatted && formatRouble(balance_formatted),
      look: 'debt',
      icon: 'check-list',
      button: { title: 'Оплатить', action: 'pay' },
    }),
    done: {
      title: 'Задолженность отсутствует по всем лицевым счетам',
      look: 'done',
      icon: 'check-list',
    },
  },
  {
    title: 'Передача показаний',
    // The flag says that readings can be sent now, which counts as work left. A false or absent
    // flag counts as met.
    isMet: ({ metrics_send_available }) => !metrics_send_available,
    card: ({ number, metrics_until_value_formatted: timeLeft }) => ({
      title: `Передайте показания по счетчикам в ЛС №${number}`,
      label: timeLeft ? `Осталось ${timeLeft}` : undefined,
      look: 'open',
      icon: 'timer',
      button: { title: 'Передать', action: 'sendReadings' },
    }),
    done: { title: 'Показания переданы по всем лицевым счетам', look: 'done', icon: 'timer' },
  },
  {
    title: 'Автоплатеж',
    isMet: ({ auto_payment_enabled }) => !!auto_payment_enabled,
    card: ({ number }) => ({
      title: `Автоплатеж по лицевому счету №${number}`,
      label: 'Не подключен',
      look: 'connected',
      icon: 'refresh-o',
      button: { title: 'Подключить', action: 'arrangeAutopayment' },
    }),
    done: { title: 'Автоплатеж подключен по всем лицевым счетам', look: 'done', icon: 'refresh-o' },
  },
  {
    title: 'Электронная квитанция',
    isMet: ({ el_receipt_subscribed }) => !!el_receipt_subscribed,
    card: ({ number }) => ({
      title: `Подписка на эл. квитанцию по ЛС №${number}`,
      label: 'Не подключена',
      look: 'electronic',
      icon: 'bell-long',
      button: { title: 'Подключить', action: 'arrangeReceipt' },
    }),
    done: {
      title: 'Подписаны на эл. квитанцию по всем лицевым счетам',
      look: 'done',
      icon: 'bell-long',
    },
  },
];

/** How much of all that is done, in percent, and what is left for which accounts. */
export function completeness(accounts: Account[]) {
  const groups = checks.map(({ title, isMet, card, done }) => {
    // filter keeps the order of the accounts, and map below keeps it too, so cards[i] belongs to
    // waiting[i]. The sheet relies on this to find the account of a pressed card.
    const waiting = accounts.filter((account) => !isMet(account));
    return { title, waiting, cards: waiting.length > 0 ? waiting.map(card) : [done] };
  });
  const total = accounts.length * checks.length;
  // Counts by subtraction: two accounts make 8 checks, and 5 waiting entries over the groups leave
  // 3 met. An account that fails several checks is subtracted once for each.
  const met = total - groups.reduce((sum, { waiting }) => sum + waiting.length, 0);
  // 3 of 8 is 37.5 and rounds to 38. Without accounts the division would be 0 / 0, so an empty
  // household is given 100.
  return { groups, percent: total > 0 ? Math.round((met / total) * 100) : 100 };
}
