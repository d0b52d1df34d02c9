/*
 * Holds the value of a refund form and the rules that check it and turn it into text and a
 * summary. The chosen direction, type and source decide which other fields count. `isByServices`
 * settles whether the money is given per service, and `partsOf` brings payments and services to
 * one shape, so that the text and the summary can print them alike. Errors come from
 * `checkRefund`, while asking for more than was overpaid is left to `warnOfRefund`.
 */
import dayjs from 'dayjs';
import type { Id } from '#/core/api/endpoint';
import type { PaymentHistoryItem } from '#/core/api/records';
import { parseDate } from '#/core/dates';
import { REQUIRED } from '#/core/identityRules';
import { type Kopecks, sumMoney, toKopecks, toRoubles } from '#/core/money';
import { type Errors, listErrors } from '../../formPart';
import type { SummaryBlock, TopicContext } from '../topic';
import { emptySum, kopecksIn, type ServiceSum, serviceBy, servicesOf } from './services';

/** What can become of an overpayment without any appeal. */
export const KEEP = 'Оставить в счёт будущих начислений';
export const PAY_BACK = 'Оформить возврат';

/**
 * These texts are at once the stored choice, what the rules compare with and what is printed, so a
 * new wording has to go through the constants.
 */
export const PAYMENTS = 'Вернуть платеж (сумму чека)';
export const OWN_SUM = 'Возврат произвольной суммы';

export const THIS_ACCOUNT = 'с текущего лицевого счета';
export const UNREGISTERED = 'с лицевого счёта, который не зарегистрирован в Личном кабинете';
/**
 * The last source has no constant of its own: it asks for a destination, as the unregistered one
 * does, but not for an account number.
 */
export const sources = [THIS_ACCOUNT, UNREGISTERED, 'лицевой счёт неизвестен'];

/**
 * The first option contains the account number, so a stored choice stops matching when the number
 * changes: "…6300012" is not among the options of account 6300011.
 */
export const destinations = ({ account }: TopicContext) => [
  `Зачислить на лицевой счёт ${account.number}`,
  'Вернуть на расчётный счёт',
];

export const destinationTitle = ({ account }: TopicContext) =>
  `Зачислить сумму на лицевой счёт ${account.number}?`;

/** Before the sign-in the number of the account may change after the choice. */
const destinationOf = ({ refundFrom, refundTo }: Refund, context: TopicContext) =>
  refundFrom !== THIS_ACCOUNT && destinations(context).includes(refundTo) && refundTo;

interface Period {
  startDate: string;
  endDate: string;
}

export interface Refund {
  direction: string;
  refundType: string;
  /** In which the payments are looked for. */
  period: Period;
  /**
   * Counts when `refundType` is `PAYMENTS`; may be empty if `searchPayment` is set.
   */
  selectedPayments: PaymentHistoryItem[];
  /** The company is to look for the payment. */
  searchPayment: boolean;
  refundFrom: string;
  refundAccount: string;
  /**
   * Has an effect just for an own sum from this account; `transferServices` then takes the place
   * of `refundSum`.
   */
  specificServices: boolean;
  transferServices: ServiceSum[];
  refundSum: string;
  refundTo: string;
  fio: string;
}

/**
 * With `KEEP` as the direction the untouched form has no errors, although the other fields are
 * empty.
 */
export const emptyRefund: Refund = {
  direction: KEEP,
  refundType: '',
  period: { startDate: '', endDate: '' },
  selectedPayments: [],
  searchPayment: false,
  refundFrom: THIS_ACCOUNT,
  refundAccount: '',
  specificServices: false,
  transferServices: [emptySum],
  refundSum: '',
  refundTo: '',
  fio: '',
};

/**
 * Type and source are tested along with the flag, so a flag left on from an earlier choice does
 * not bring the service rows back.
 */
const isByServices = ({ refundType, refundFrom, specificServices }: Refund) =>
  refundType === OWN_SUM && refundFrom === THIS_ACCOUNT && specificServices;

/**
 * Keeps one entry per row, with an undefined service where none matches, so that errors and
 * warnings keep the index of their row.
 */
const servicesIn = ({ transferServices }: Refund, context: TopicContext) => {
  const services = servicesOf(context, context.account.id);
  return transferServices.map(({ service_transfer, sum }) => ({
    service: serviceBy(services, service_transfer),
    sum,
  }));
};

/**
 * A field maps to its message, or to false when it is in order or does not apply. Row errors are
 * spread in beside the others under keys such as `transferServices.0.sum`. A sum that comes to 0
 * kopecks counts as not entered.
 */
export function checkRefund(value: Refund, context: TopicContext): Errors {
  const { direction, refundType, refundFrom, selectedPayments, searchPayment } = value;
  if (direction === KEEP) return {};
  const isOwnSum = refundType === OWN_SUM;
  return {
    refundType: !refundType && REQUIRED,
    selectedPayments:
      refundType === PAYMENTS &&
      !selectedPayments.length &&
      !searchPayment &&
      'Необходимо выбрать хотя бы один чек',
    refundAccount: isOwnSum && refundFrom === UNREGISTERED && !value.refundAccount && REQUIRED,
    ...(isByServices(value)
      ? listErrors(
          'transferServices',
          servicesIn(value, context).map(({ service, sum }) => ({
            service_transfer: !service && 'Выберите услугу',
            sum: !kopecksIn(sum) && 'Введите сумму возврата',
          })),
        )
      : { refundSum: isOwnSum && !kopecksIn(value.refundSum) && REQUIRED }),
    refundTo: isOwnSum && refundFrom !== THIS_ACCOUNT && !destinationOf(value, context) && REQUIRED,
    fio: !value.fio && REQUIRED,
  };
}

/**
 * Compares with the overpayment at the end of last month, not with `available`. Asking for exactly
 * that amount gives no warning: 100000 > 100000 is false. A row without a service is skipped here,
 * as `checkRefund` reports it.
 */
export const warnOfRefund = (value: Refund, context: TopicContext): Errors =>
  value.direction !== KEEP && isByServices(value)
    ? listErrors(
        'transferServices',
        servicesIn(value, context).map(({ service, sum }) => ({
          sum:
            !!service &&
            kopecksIn(sum) > service.overpayment &&
            'Введенная сумма превышает сумму переплаты, Вы можете продолжить оформление заявления или скорректировать сумму',
        })),
      )
    : {};

const EARLIEST = 36;

/** What is wrong with the period of a search for payments. */
export function wrongPeriod({ startDate, endDate }: Period): Partial<Period & { all: string }> {
  // The checks run from missing to invalid to out of range, and the first that fails is the one
  // reported. The later ones need both dates parsed.
  if (!startDate || !endDate) return { all: 'Введите период совершения оплаты' };
  const [start, end] = [parseDate(startDate), parseDate(endDate)];
  if (!start || !end) return { all: 'Некорректные даты периода' };
  // Compared by whole days, because `dayjs()` carries the time of day as well: on 10.03.2025 a
  // start on 10.03.2022 passes and 09.03.2022 does not.
  if (start.isBefore(dayjs().subtract(EARLIEST, 'month'), 'day')) {
    return { startDate: `Укажите дату не ранее ${EARLIEST} месяцев от текущей` };
  }
  // Comes before the order of the dates, so a reversed period that ends in the future is reported
  // as being in the future.
  if (end.isAfter(dayjs())) return { all: 'Даты периода не могут быть больше текущей даты' };
  // A period of one day is fine, as equal dates are not after each other.
  return start.isAfter(end)
    ? { all: 'Дата начала периода не может быть больше даты конца периода' }
    : {};
}

/**
 * One printed block, for a payment or a service. `sum` is the text to show and `amount` the same
 * money in kopecks for the total, so the text never has to be parsed again.
 */
interface Part {
  header: string;
  id: Id;
  title: string;
  value: string;
  sum: string;
  amount: Kopecks;
}

/** The payments or services that make up the refund; nothing when it is one sum. */
function partsOf(value: Refund, context: TopicContext): Part[] | undefined {
  // With no payment chosen this gives an empty list and not undefined, so the callers still treat
  // the refund as one made of parts and do not fall back to `refundSum`.
  if (value.refundType === PAYMENTS) {
    return value.selectedPayments.map(({ id, created_at, amount, amount_formatted }, index) => ({
      header: `Чек ${index + 1}`,
      id,
      title: 'Дата',
      value: created_at,
      sum: amount_formatted,
      amount: toKopecks(amount),
    }));
  }
  if (!isByServices(value)) return;
  // A row without a service is dropped, but the numbers come from the rows before that: if the
  // second of three is empty, the headers are "Услуга 1" and "Услуга 3".
  return servicesIn(value, context).flatMap(({ service, sum }, index) =>
    service
      ? {
          header: `Услуга ${index + 1}`,
          id: service.id,
          title: 'Наименование',
          value: service.title,
          sum,
          amount: kopecksIn(sum),
        }
      : [],
  );
}

/** Without the zeros at its end; empty when there is nothing to pay back. */
const totalText = (parts: Part[]) =>
  String(toRoubles(sumMoney(parts.map(({ amount }) => amount))) || '');

export function refundText(value: Refund, context: TopicContext) {
  const { refundType, refundFrom, refundSum } = value;
  const parts = partsOf(value, context);
  // Undefined for a single sum and empty when the parts come to 0; 30030 kopecks give "300.3".
  const total = parts && totalText(parts);
  // Lines that do not apply stay in the list as false or as an empty text, to be left out when the
  // lines are put together.
  return [
    ' ',
    refundType === PAYMENTS &&
      value.searchPayment &&
      'Задача на поиск платежа по приложенным подтверждающим документам и возврат платежа в размере суммы, указанной в чеке',
    `Получатель (ФИО): ${value.fio}`,
    `Тип возврата: ${refundType}`,
    `Возврат денежных средств: ${refundFrom}`,
    destinationOf(value, context),
    refundFrom === UNREGISTERED && `Номер лицевого счёта: ${value.refundAccount}`,
    parts ? total && `Общая сумма: ${total}₽` : `Сумма возврата: ${refundSum}₽`,
    ...(parts ?? []).flatMap((part) => [
      ' ',
      part.header,
      `Идентификатор: ${part.id}`,
      `${part.title}: ${part.value}`,
      `Сумма: ${part.sum}₽`,
    ]),
  ];
}

export function refundSummary(value: Refund, context: TopicContext): SummaryBlock[] {
  const { refundType, refundFrom } = value;
  const parts = partsOf(value, context);
  // Unlike the text, this gives an identifier for payments alone. A row that does not apply keeps
  // its title and has false or an empty text as its value.
  return [
    {
      header: 'Данные для возврата',
      rows: [
        { title: 'Получатель (ФИО)', value: value.fio },
        { title: 'Тип возврата', value: refundType },
        { title: 'Возврат денежных средств', value: refundFrom },
        {
          title: 'Номер лицевого счета',
          value: refundFrom === UNREGISTERED && value.refundAccount,
        },
        parts
          ? { title: 'Общая сумма ₽', value: totalText(parts) }
          : { title: 'Сумма возврата ₽', value: value.refundSum },
        { title: destinationTitle(context), value: destinationOf(value, context) },
      ],
    },
    ...(parts ?? []).map((part) => ({
      header: part.header,
      rows: [
        { title: 'Идентификатор', value: refundType === PAYMENTS && part.id },
        { title: part.title, value: part.value },
        { title: 'Сумма ₽', value: part.sum },
      ],
    })),
  ];
}
