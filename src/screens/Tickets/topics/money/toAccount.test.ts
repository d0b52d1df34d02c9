/*
 * Checks the move of overpaid money from account 11 to another account, either one of the
 * customer's own or one known just by number and region. The samples build on one another, from
 * `own` to `byServices` to `other`, so a change to the first reaches the rest. Each test compares
 * the text, the summary or the errors with what these balances should give.
 */
import { linesWith, summaryWith, wrongIn } from '../testing';
import { contextWithBalances } from './testing';
import { toAccount } from './toAccount';

/**
 * Services 1 and 2 are overpaid by 100.00 and 50.50, which makes the 150.50 expected below;
 * service 3 is in debt.
 */
const context = contextWithBalances({
  11: { 1: -100, 2: -50.5, 3: 20 },
  12: { 1: 300 },
});

/** "1:10.00" is ten roubles of the first service. */
const sums = (...texts: string[]) =>
  texts.map((text) => {
    // "3:" gives a service with an empty sum, and an empty string a row with no service, since the
    // id then becomes null.
    const [id = '', sum = ''] = text.split(':');
    return { service_transfer: id || null, sum };
  });

/**
 * The middle row has no sum. It appears in neither the text nor the summary, where the services
 * are numbered 1/2 and 2/2 without it.
 */
const own = {
  ...toAccount.initial,
  account: 12,
  account_transfer: sums('1:100.00', '3:', '2:50.50'),
};
const byServices = { ...own, principle: 'Распределить по услугам' };
const other = {
  ...byServices,
  account: 'other',
  otherAccountNumber: '52000',
  otherBranch: { code: 'kirov', title: 'Кировский' },
};

test('the text names what is taken and how it is spread', () => {
  const value = { ...byServices, account_transfer_to: sums('1:150.50') };
  expect(linesWith(toAccount, value, context).slice(3)).toEqual([
    'Адрес объекта по лицевому счету: Самара, ул. Лесная, 1',
    ' ',
    'Номер лицевого счёта c которого переносить: 6300011',
    'Перевод с услуги "Свет"(1) в размере: 100.00 руб.',
    'Перевод с услуги "Вода"(2) в размере: 50.50 руб.',
    'Всего средств, доступных к переносу: 150.50р.',
    'Принцип распределения: Распределить по услугам',
    'Номер лицевого счёта на который переносить: 6300012',
    'Перевод на услугу "Свет"(1) в размере: 150.50 руб.',
    'Статус заявителя: Собственник',
    ' ',
  ]);
  expect(summaryWith(toAccount, value, context)).toEqual([
    [
      'Перенос денежных средств с лицевого счета',
      'Номер лицевого счета: 6300011',
      'Всего: 150.50 р.',
      'Услуга 1/2: Свет 100.00 р.',
      'Услуга 2/2: Вода 50.50 р.',
    ],
    [
      'Перенос денежных средств на лицевой счет',
      'Номер лицевого счета: 6300012',
      'Всего: 150.50 р.',
      'Принцип распределения: Распределить по услугам',
      'Услуга 1/1: Свет 150.50 р.',
    ],
  ]);
});

// `other` still carries the principle of `byServices`, yet its summary block has no line for it.
test('an account of somebody else is known by its number and region', () => {
  expect(linesWith(toAccount, other, context).slice(8, 12)).toEqual([
    'Всего средств, доступных к переносу: 150.50р.',
    'Лицевой счёт: другой',
    'Номер лицевого счёта на который переносить: 52000',
    'Филиал лицевого счёта: Кировский',
  ]);
  expect(summaryWith(toAccount, other, context)?.[1]).toEqual([
    'Перенос денежных средств на лицевой счет',
    'Номер лицевого счета: 52000',
    'Филиал: Кировский',
    'Всего: 150.50 р.',
  ]);
});

const NO_SERVICE = 'Выберите услугу';

// Amounts are held to the kopeck: 50.51 fails against an overpayment of 50.50, and 150.49 against
// 150.50 taken. "150.5" passes, so the amounts are compared and not their texts.
test.each([
  [
    'nothing entered',
    toAccount.initial,
    { 'account_transfer.0.service_transfer': NO_SERVICE, account: 'Выберите лицевой счёт' },
  ],
  ['no sums', { ...own, account_transfer: sums('1:') }, {}],
  [
    'more than was overpaid',
    { ...own, account_transfer: sums('2:50.51') },
    { 'account_transfer.0.sum': 'Значение не может быть больше переплаты' },
  ],
  [
    'a kopeck lost on the way',
    { ...byServices, account_transfer_to: sums('1:150.49') },
    { allSum: 'Некорректная сумма для перевода' },
  ],
  ['the same sum', { ...byServices, account_transfer_to: sums('1:150.5') }, {}],
  ['another account', other, {}],
  [
    'another account of no region',
    { ...other, otherBranch: null },
    { otherBranch: 'Обязательное поле' },
  ],
])('%s', (_, value, errors) => expect(wrongIn(toAccount, value, context)).toEqual(errors));
