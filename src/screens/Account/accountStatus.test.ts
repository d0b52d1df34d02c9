/*
 * Checks the label and button of the status cards for various accounts, and the sentence about
 * readings that goes with them. The helper fills in an ordinary account with meters and electronic
 * receipts, and the cases override what they are about. Cards are picked by position, which
 * depends on those defaults.
 */
import type { Account } from '#/core/api/records';
import { readingText, statusCards } from './accountStatus';

/**
 * Electronic receipts are on by default, which keeps the balance at index 0 and the readings at 1.
 */
const cards = (more: Partial<Account>, isEntity = false, isBalanceKnown = true) =>
  statusCards(
    {
      id: 1,
      number: '1',
      short_number: '1',
      has_meters: true,
      el_receipt_subscribed: true,
      ...more,
    },
    { isEntity, isBalanceKnown, hasDocumentsPage: false },
  ).map(({ label, button }) => [label, button?.title]);

// A sum is shown only for a debt: 1000 - 300 gives 700, while 1000 - 1200 is below zero and reads
// like nothing owed. If the balance is not known to be current, even a zero is treated as no
// figure.
test.each<[string, Partial<Account>, boolean, boolean, (string | undefined)[]]>([
  ['a debt', { balance: 234.5 }, false, true, ['234,50\u00a0₽', 'Оплатить']],
  ['nothing owed', { balance: 0 }, false, true, ['Отсутствует', 'Пополнить']],
  ['paid ahead', { balance: -10 }, false, true, ['Отсутствует', 'Пополнить']],
  ['no figure', {}, false, true, [undefined, 'Оплатить']],
  ['an older figure', { balance: 0 }, false, false, [undefined, 'Оплатить']],
  ['a contract', { debt: 1000, overpayment: 300 }, true, true, ['700,00\u00a0₽', 'Оплатить']],
  ['a settled one', { debt: 1000, overpayment: 1200 }, true, true, ['Отсутствует', 'Пополнить']],
])('balance card: %s', (_, sums, isEntity, isKnown, expected) => {
  expect(cards(sums, isEntity, isKnown)[0]).toEqual(expected);
});

/**
 * The two differ only in whether sending is available, which turns the same "5 дней" from the time
 * left until the end into the time left until the start.
 */
const due = { metrics_send_available: true, metrics_until_value_formatted: '5 дней' };
const closed = { metrics_send_available: false, metrics_until_value_formatted: '5 дней' };
const bothKinds = 'Помещения в МКД\nc 15 по 25\nОтдельно стоящие здания\nc 23 по 1';

// For an organisation, the card shows the periods by kind of building in place of the days left,
// but the sentence still counts the days.
test.each<[string, Partial<Account>, boolean, (string | undefined)[], string]>([
  ['due', due, false, ['5 дней', 'Передать'], 'До окончания передачи показаний осталось 5 дней'],
  ['early', closed, false, ['5 дней', undefined], 'До начала передачи показаний осталось 5 дней'],
  ['sent', { ...due, all_meters_sent: true }, false, [undefined, undefined], 'Показания переданы'],
  [
    'due without an end',
    { metrics_send_available: true, metrics_until_value_formatted: null },
    false,
    [undefined, 'Передать'],
    'Идет период передачи показаний',
  ],
  ['no meters', { has_meters: false }, false, ['Нет счётчиков', 'Подробнее'], 'Нет счётчиков'],
  [
    'a contract, due',
    { ...due, meters_type: 2 },
    true,
    [bothKinds, 'Передать'],
    'До окончания передачи показаний осталось 5 дней',
  ],
  [
    'a contract, early',
    { ...closed, meters_type: false },
    true,
    ['Помещения в МКД\nc 15 по 25', undefined],
    'До начала передачи показаний осталось 5 дней',
  ],
])('readings: %s', (_, more, isEntity, card, text) => {
  expect(cards(more, isEntity)[1]).toEqual(card);
  // `more` comes last so that the case without meters can override `has_meters`.
  const account = { id: 1, number: '1', short_number: '1', has_meters: true, ...more };
  // Non-breaking spaces are replaced so that the expected texts can be written with ordinary ones.
  expect(readingText(account, isEntity).replaceAll('\u00a0', ' ')).toBe(text);
});

// A receipt still on paper moves its card to the front. Once subscribed, it stands last, after
// automatic payment, as the second check shows.
test('a receipt on paper and a payment by hand can be changed from the cards', () => {
  expect(cards({ el_receipt_subscribed: false })).toMatchObject([
    [undefined, 'Подписаться'],
    [undefined, 'Оплатить'],
    [undefined, 'Передать'],
    ['Не подключен', 'Подключить'],
  ]);
  expect(cards({ auto_payment_enabled: true }).slice(2)).toEqual([
    ['Подключен', 'Настройки'],
    ['Подключена', 'Настройки'],
  ]);
});
