/*
 * Checks the sums, reading statuses, notice texts and rows that the account pages derive from raw
 * records.
 */
import type { Account } from '#/core/api/records';
import { accountAmount, meterStatusText, noticeTexts, rowsOf } from './accountModel';

const account = (more: Partial<Account>): Account => ({
  id: 1,
  number: '1',
  short_number: '1',
  ...more,
});

// The amount is `balance`, or debt less overpayment: 900 - 200 is a debt of 700, and 100 - 250 an
// overpayment shown as 150 without a sign. Sums may come as strings. With no figures at all there
// is no amount, which differs from a zero.
test.each<[Partial<Account>, string | undefined, string | undefined]>([
  [{ balance: 0.1 + 0.2 }, 'Долг', '0,30\u00a0₽'],
  [{ balance: 0 }, 'Долга нет', '0,00\u00a0₽'],
  [{ balance: -150.5 }, 'Переплата', '150,50\u00a0₽'],
  [{ debt: 900, overpayment: 200 }, 'Долг', '700,00\u00a0₽'],
  [{ debt: 900, overpayment: 0 }, 'Долг', '900,00\u00a0₽'],
  [{ debt: '100.00', overpayment: '250.00' }, 'Переплата', '150,00\u00a0₽'],
  [{}, undefined, undefined],
])('%j: %s %s', (sums, meaning, text) => {
  const amount = accountAmount(account(sums));
  expect([amount?.meaning, amount?.text]).toEqual([meaning, text]);
});

// Time left means "before" only while sending is not available; otherwise it is ignored.
test.each<[Partial<Account>, string]>([
  [{}, 'Нет счётчиков'],
  [{ has_meters: true, metrics_until_value_formatted: '5 дней' }, 'До начала передачи 5 дней'],
  [{ has_meters: true }, 'Идет период передачи показаний'],
  [
    { has_meters: true, metrics_send_available: true, metrics_until_value_formatted: '5 дней' },
    'Идет период передачи показаний',
  ],
  [{ has_meters: true, metrics_send_available: true, all_meters_sent: true }, 'Показания переданы'],
])('%j: %s', (meters, text) => {
  expect(meterStatusText(account(meters), false)).toBe(text);
});

// Without a "!" the title gets one added. It is then not found in the text, so the body repeats
// the whole of it.
test.each([
  ['Внимание! Плановое отключение<br>с 10 до 12', 'Внимание!', 'Плановое отключение с 10 до 12'],
  [
    'Внимание! <b>Отключение</b><br/> с 10 до 12.<br><br>Запасите воду&nbsp;&mdash; t &lt; 60°',
    'Внимание!',
    'Отключение с 10 до 12. Запасите воду\u00a0— t < 60°',
  ],
  ['Внимание! Отключение', 'Внимание!', 'Отключение'],
  ['Отключение', 'Отключение!', 'Отключение'],
])('%s', (text, title, body) => {
  expect(noticeTexts({ text })).toEqual({ title, body });
});

// The hidden contract comes first in its place, yet the shown one is both first and last:
// positions are counted after filtering. Place 2 vanishes, while place 3, which has no accounts at
// all, keeps a row.
test('hidden contracts are left out, and an organisation with nothing else', () => {
  const [shown, hidden] = [account({ id: 1 }), account({ id: 2, hidden: true })];
  const rows = rowsOf([
    { id: 1, address: '', accounts: [hidden, shown] },
    { id: 2, address: '', accounts: [hidden] },
    { id: 3, address: '', accounts: [] },
  ]);
  expect(rows.map(({ object, account }) => [object.id, account?.id])).toEqual([
    [1, 1],
    [3, undefined],
  ]);
  expect(rows[0]).toMatchObject({ isFirst: true, isLast: true });
});
