/*
 * Checks the refund topic through its text, summary, errors and warnings, and the period rules on
 * their own. Three sample refunds cover the ways the money can be made up: whole payments, sums
 * per service, and one sum from an unregistered account. The tables of cases vary these samples by
 * a field or two, so a change to a sample reaches many expectations. The clock is fixed, because
 * both the text and the period limits depend on today.
 */
import { linesWith, summaryWith, wrongIn } from '../testing';
import { refund } from './refund';
import {
  emptyRefund,
  KEEP,
  OWN_SUM,
  PAY_BACK,
  PAYMENTS,
  type Refund,
  UNREGISTERED,
  wrongPeriod,
} from './refundRules';
import { contextWithBalances } from './testing';

// Months count from zero, so this is 10 March 2025 at noon. The date in the text and the 36-month
// limit below are tied to it.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 10, 12) }));
afterEach(() => jest.useRealTimers());

/**
 * Below zero is an overpayment: service 1 has 1000.00 to give, while service 2 owes 20.00 and
 * therefore shows as "Вода -20.00 р.".
 */
const context = contextWithBalances({ 11: { 1: -1000, 2: 20 } });

/**
 * The number feeds the total and the formatted text is printed as it stands, so a case has to keep
 * the two in step.
 */
const payment = (id: number, amount: number, amount_formatted: string) => ({
  id,
  created_at: '05.02.2025',
  amount,
  amount_formatted,
  services: [],
});

const wanted = { ...emptyRefund, direction: PAY_BACK, fio: 'Белова Анна' };
/**
 * The total is added in kopecks: 10010 + 20020 = 30030, which is printed as 300.3, without the
 * last zero.
 */
const ofPayments: Refund = {
  ...wanted,
  refundType: PAYMENTS,
  selectedPayments: [payment(7, 100.1, '100,10'), payment(8, 200.2, '200,20')],
};
/**
 * The first sum equals the overpayment of service 1 exactly, which is the edge of the warning; the
 * second goes beyond service 2, which has a debt. Together they make 1500.5.
 */
const byServices: Refund = {
  ...wanted,
  refundType: OWN_SUM,
  specificServices: true,
  transferServices: [
    { service_transfer: 1, sum: '1000.00' },
    { service_transfer: 2, sum: '500.50' },
  ],
};
/**
 * `specificServices` stays false here, so the refund is the single `refundSum` and has no blocks
 * of parts.
 */
const elsewhere: Refund = {
  ...wanted,
  refundType: OWN_SUM,
  refundFrom: UNREGISTERED,
  refundAccount: '52000',
  refundSum: '70.00',
  refundTo: 'Вернуть на расчётный счёт',
};

test('the text names every payment and their exact total', () =>
  expect(linesWith(refund, ofPayments, context)).toEqual([
    'Тип клиента: Физическое лицо',
    'Дата формирования заявки: 10.03.2025',
    'ФИО владельца лицевого счета: Белова Анна',
    'Адрес объекта по лицевому счету: Самара, ул. Лесная, 1',
    'Статус заявителя: Собственник',
    ' ',
    'Получатель (ФИО): Белова Анна',
    'Тип возврата: Вернуть платеж (сумму чека)',
    'Возврат денежных средств: с текущего лицевого счета',
    'Общая сумма: 300.3₽',
    ' ',
    'Чек 1',
    'Идентификатор: 7',
    'Дата: 05.02.2025',
    'Сумма: 100,10₽',
    ' ',
    'Чек 2',
    'Идентификатор: 8',
    'Дата: 05.02.2025',
    'Сумма: 200,20₽',
    ' ',
  ]));

// The six opening lines and the closing blank one are cut off, as the test above already covers
// them. In the search case no payment is chosen, so there is no line for a total at all.
test.each([
  [
    'a payment that the company is to look for',
    { ...ofPayments, selectedPayments: [], searchPayment: true },
    [
      'Задача на поиск платежа по приложенным подтверждающим документам и возврат платежа в размере суммы, указанной в чеке',
      'Получатель (ФИО): Белова Анна',
      'Тип возврата: Вернуть платеж (сумму чека)',
      'Возврат денежных средств: с текущего лицевого счета',
    ],
  ],
  [
    'sums of services',
    byServices,
    [
      'Получатель (ФИО): Белова Анна',
      'Тип возврата: Возврат произвольной суммы',
      'Возврат денежных средств: с текущего лицевого счета',
      'Общая сумма: 1500.5₽',
      ' ',
      'Услуга 1',
      'Идентификатор: 1',
      'Наименование: Свет 1000.00 р.',
      'Сумма: 1000.00₽',
      ' ',
      'Услуга 2',
      'Идентификатор: 2',
      'Наименование: Вода -20.00 р.',
      'Сумма: 500.50₽',
    ],
  ],
  [
    'a sum from an account that the app does not know',
    elsewhere,
    [
      'Получатель (ФИО): Белова Анна',
      'Тип возврата: Возврат произвольной суммы',
      'Возврат денежных средств: с лицевого счёта, который не зарегистрирован в Личном кабинете',
      'Вернуть на расчётный счёт',
      'Номер лицевого счёта: 52000',
      'Сумма возврата: 70.00₽',
    ],
  ],
])('%s', (_, value, lines) =>
  expect(linesWith(refund, value, context).slice(6, -1)).toEqual(lines),
);

test('the summary has a block for each payment or service', () => {
  expect(summaryWith(refund, ofPayments, context)).toEqual([
    [
      'Данные для возврата',
      'Получатель (ФИО): Белова Анна',
      'Тип возврата: Вернуть платеж (сумму чека)',
      'Возврат денежных средств: с текущего лицевого счета',
      'Общая сумма ₽: 300.3',
    ],
    ['Чек 1', 'Идентификатор: 7', 'Дата: 05.02.2025', 'Сумма ₽: 100,10'],
    ['Чек 2', 'Идентификатор: 8', 'Дата: 05.02.2025', 'Сумма ₽: 200,20'],
  ]);
  // A service has no identifier in the summary, though the text does name it.
  expect(summaryWith(refund, byServices, context)?.[2]).toEqual([
    'Услуга 2',
    'Наименование: Вода -20.00 р.',
    'Сумма ₽: 500.50',
  ]);
  // Skips the header and the three rows that the other kinds of refund share.
  expect(summaryWith(refund, elsewhere, context)?.[0]?.slice(4)).toEqual([
    'Номер лицевого счета: 52000',
    'Сумма возврата ₽: 70.00',
    'Зачислить сумму на лицевой счёт 6300011?: Вернуть на расчётный счёт',
  ]);
});

const REQUIRED = 'Обязательное поле';

// `wrongIn` leaves out fields whose check gave false, so an empty object means that the form may
// go on. In the last case the chosen text names 6300012 while the account is 6300011, so the
// choice no longer counts and has to be made again.
test.each([
  ['money that stays', emptyRefund, {}],
  ['nothing entered', { ...wanted, fio: '' }, { refundType: REQUIRED, fio: REQUIRED }],
  [
    'no payment',
    { ...ofPayments, selectedPayments: [] },
    { selectedPayments: 'Необходимо выбрать хотя бы один чек' },
  ],
  [
    'a search in place of a payment',
    { ...ofPayments, selectedPayments: [], searchPayment: true },
    {},
  ],
  [
    'an empty service',
    { ...byServices, transferServices: emptyRefund.transferServices },
    {
      'transferServices.0.service_transfer': 'Выберите услугу',
      'transferServices.0.sum': 'Введите сумму возврата',
    },
  ],
  [
    'nothing about another account',
    { ...elsewhere, refundAccount: '', refundSum: '', refundTo: '' },
    { refundAccount: REQUIRED, refundSum: REQUIRED, refundTo: REQUIRED },
  ],
  [
    'an account number that was corrected later',
    { ...elsewhere, refundTo: 'Зачислить на лицевой счёт 6300012' },
    { refundTo: REQUIRED },
  ],
])('%s', (_, value, errors) => expect(wrongIn(refund, value, context)).toEqual(errors));

test('more than was overpaid is a matter of a warning', () => {
  expect(wrongIn(refund, byServices, context)).toEqual({});
  // Here the raw result is compared, so a field in order shows up as false. Service 1 asks for
  // 100000 of 100000 kopecks and passes; service 2 asks for 50050 against -2000 and is warned
  // about.
  expect(refund.warn?.(byServices, context)).toEqual({
    'transferServices.0.sum': false,
    'transferServices.1.sum': expect.stringContaining('превышает сумму переплаты'),
  });
  expect(refund.warn?.({ ...byServices, direction: KEEP }, context)).toEqual({});
});

// The start may be exactly 36 months back, and one day earlier fails. The period from 12 to 11
// March is both reversed and in the future; it expects the message about the future, which pins
// the order of the checks.
test.each([
  ['', '10.03.2025', { all: 'Введите период совершения оплаты' }],
  ['31.02.2025', '10.03.2025', { all: 'Некорректные даты периода' }],
  ['10.03.2022', '10.03.2025', {}],
  ['09.03.2022', '10.03.2025', { startDate: 'Укажите дату не ранее 36 месяцев от текущей' }],
  ['12.03.2025', '11.03.2025', { all: 'Даты периода не могут быть больше текущей даты' }],
  [
    '10.03.2025',
    '09.03.2025',
    { all: 'Дата начала периода не может быть больше даты конца периода' },
  ],
])('payments from "%s" to "%s"', (startDate, endDate, errors) =>
  expect(wrongPeriod({ startDate, endDate })).toEqual(errors),
);
