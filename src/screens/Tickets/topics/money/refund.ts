/*
 * Joins the refund's forms and rules into one topic; what is checked, warned about and written all
 * works on the same `Refund` value.
 */
import type { Topic } from '../topic';
import { RefundChoice } from './RefundChoice';
import { RefundForm } from './RefundForm';
import {
  checkRefund,
  emptyRefund,
  KEEP,
  type Refund,
  refundSummary,
  refundText,
  warnOfRefund,
} from './refundRules';

/** What was overpaid stays where it is, is put elsewhere or is paid back. */
export const refund: Topic<Refund> = {
  initial: emptyRefund,
  Choice: RefundChoice,
  Form: RefundForm,
  check: checkRefund,
  warn: warnOfRefund,
  text: refundText,
  summary: refundSummary,
  slots: () => [
    { name: 'Документ с реквизитами для перевода', required: true },
    { name: 'Паспорт лица, совершившего платеж (2-3 стр.)' },
    { name: 'Платежный документ/чек', required: true },
  ],
  extraSlot: 'optional',
  // Gives false unless the money stays, in which case this sentence, with the account's number, is
  // the outcome.
  settled: ({ direction }, { account }) =>
    direction === KEEP &&
    `Денежные средства оставлены на лицевом счёте ${account.number} в счет будущих начислений`,
};
