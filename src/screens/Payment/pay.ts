import { withLoading } from '#/components/page/LoadingOverlay';
import { EventsService, productFacts } from '#/core/analytics';
import type { Id } from '#/core/api/endpoint';
import { failureText, isCancelled } from '#/core/api/failure';
import type { Response } from '#/core/api/Response';
import type { PaymentInitResult, PaymentMethod, PaymentStatusResult } from '#/core/api/records';
import { SUCCESS_PAYMENT_TEXT } from '#/core/constants';
import type { Kopecks } from '#/core/money';
import { NavigationService } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import { persistently } from '#/services/session';
import { quietly } from '#/store/request';
import { fetchAccountBalance, markOutdated, owedByBalance } from '#/store/slices/accountBalance';
import { getPaymentStatus, reloadBalanceAfterPayment } from '#/store/slices/payment';
import { dropAttempt, isAwaited, keepAttempt, leaveAttempt } from '#/store/slices/paymentAttempts';
import { setProfile } from '#/store/slices/profile';
import type { Operation } from '#/store/types';
import { findBankPage, openBankPage } from './bankPage';

export interface Order {
  accountId: Id;
  number: string;
  /** What goes to the account. */
  amount: Kopecks;
  start: (method: PaymentMethod) => Promise<Response<PaymentInitResult>>;
  /** What to say when the server gives no reason for a failure. */
  failure: string;
  /** Reported with the outcome. */
  facts: Record<string, unknown>;
}

/** "register_start": accepted, and still on its way. */
const PAID = ['registered', 'register_start'];
/** The bank has said no. Anything else may still become a payment. */
const REFUSED = 'declined';

let isUnderway = false;

export const isPaying = () => isUnderway;

/** A second press must never start a second payment, nor bind a second card. */
export async function once<Result>(pay: () => Promise<Result>) {
  if (isUnderway) return undefined;
  isUnderway = true;
  try {
    return await pay();
  } catch (error) {
    // The customer has left in the meantime.
    if (!isCancelled(error)) throw error;
    return undefined;
  } finally {
    isUnderway = false;
  }
}

/** Only what the server has refused, or what never came to the bank, may be called so. */
const tellRefusal = (text: string) =>
  ask({ title: 'Оплата не произведена', text, buttons: ['Ок'] });

/** The figures may not show a payment yet that has gone through: nobody must pay it again. */
const isWanted =
  ({ accountId }: Order): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!isAwaited(getState(), accountId)) return true;
    const owed = () => owedByBalance(getState(), accountId);
    const shown = owed();
    try {
      await withLoading(() => dispatch(fetchAccountBalance(accountId, true)));
    } catch (error) {
      if (isCancelled(error)) return false;
      await ask({
        title: 'Оплата не начата',
        text: 'Вы недавно переходили к оплате, а проверить, зачислена ли она, сейчас не удалось. Попробуйте ещё раз через несколько минут.',
      });
      return false;
    }
    if (owed() !== shown) {
      await ask({
        title: 'Баланс изменился',
        text: 'Оплата не начата. Проверьте новую сумму к оплате.',
      });
      return false;
    }
    const answer = await ask({
      title: 'Оплатить ещё раз?',
      text: 'Вы недавно переходили к оплате. Возможно, баланс её ещё не учитывает. Если деньги уже списаны, подождите: зачисление средств занимает несколько минут.',
      buttons: ['Оплатить ещё раз', 'Подождать'],
      safe: 'Подождать',
    });
    return answer === 'Оплатить ещё раз';
  };

const start =
  (order: Order, method: PaymentMethod): Operation<Promise<PaymentInitResult>> =>
  (dispatch) => {
    EventsService.setStartEvent('target_action_payment', { actionId: 'PmntPay' });
    return dispatch(findBankPage(() => order.start(method)));
  };

const report = (order: Order, result: boolean, error_code?: string, error_message?: string) =>
  EventsService.sendEndedEvent('target_action_payment', {
    result,
    account: order.number,
    ...order.facts,
    error_code,
    error_message,
  });

const reportFailure = (order: Order, error: unknown) =>
  report(order, false, 'payment_error', failureText(error, order.failure));

/** For a payment that never came to the bank. */
async function explainFailure(order: Order, error: unknown) {
  reportFailure(order, error);
  // The customer has left in the meantime.
  if (!isCancelled(error)) await tellRefusal(failureText(error, order.failure));
}

/**
 * Shows the bank's page, then asks the server once what became of the payment. Resolves with nothing
 * when that isn't known: the card may have been charged.
 */
const payAtBank =
  (
    order: Order,
    { url, transaction_id = '' }: PaymentInitResult,
  ): Operation<Promise<PaymentStatusResult | undefined>> =>
  async (dispatch) => {
    const { accountId, amount } = order;
    const attempt = dispatch(keepAttempt(accountId, amount));
    await openBankPage('PaymentConfirmation', { url });
    dispatch(leaveAttempt(accountId, attempt));
    try {
      const result = await persistently(() =>
        withLoading(() => dispatch(getPaymentStatus(transaction_id))),
      );
      if (result.status === REFUSED) dispatch(dropAttempt(accountId, attempt));
      else dispatch(reloadBalanceAfterPayment(accountId));
      return result;
    } catch (error) {
      reportFailure(order, error);
      if (isCancelled(error)) return undefined;
      dispatch(reloadBalanceAfterPayment(accountId));
      await ask({
        title: 'Результат оплаты пока неизвестен',
        text: 'Не удалось узнать, прошла ли оплата. Деньги могли быть списаны: проверьте баланс через несколько минут, прежде чем платить ещё раз.',
        buttons: ['Ок'],
      });
      return undefined;
    }
  };

/** The receipt went to an address that the profile doesn't know. Resolves with whether to add it. */
async function offerNewEmail(newEmail: string) {
  const answer = await ask({
    title: 'Новый email',
    text: `Вы использовали новый email (${newEmail}) для получения квитанции об оплате. Добавьте его в профиль, чтобы не вводить повторно при оплатах`,
    buttons: ['Отменить', 'Добавить'],
  });
  if (answer !== 'Добавить') return false;
  NavigationService.navigate('ProfileContacts', { emailPopup: true, newEmail });
  return true;
}

/** Resolves once the customer knows; when it was paid, with whether the form is still in sight. */
export const payByCard =
  (order: Order): Operation<Promise<{ isInSight: boolean } | undefined>> =>
  (dispatch, getState) =>
    once(async () => {
      if (!(await dispatch(isWanted(order)))) return undefined;
      let place: PaymentInitResult;
      try {
        place = await dispatch(start(order, 'credit-card'));
      } catch (error) {
        await explainFailure(order, error);
        return undefined;
      }
      const result = await dispatch(payAtBank(order, place));
      if (!result) return undefined;
      const { status, add_email } = result;
      if (!PAID.includes(status)) {
        report(
          order,
          false,
          'status_non_registered',
          'Статус платежа не register_start|registered',
        );
        await tellRefusal(order.failure);
        return undefined;
      }

      const isFinished = status === 'registered';
      report(order, true);
      dispatch(setProfile({ isShowSavedCards: true }));
      const answer = await ask({
        title: 'Оплата прошла успешно',
        text: SUCCESS_PAYMENT_TEXT,
        // The history doesn't know a payment that is still on its way.
        buttons: isFinished ? ['Платежи', 'Ок'] : ['Ок'],
      });
      if (answer === 'Платежи') {
        const { accountId, number } = order;
        NavigationService.navigate(
          getState().main.isEntity ? 'EntityAccountPaymentStatistics' : 'AccountPaymentStatistics',
          { accountId, number },
        );
      }
      const addsEmail = isFinished && !!add_email && (await offerNewEmail(add_email));
      return { isInSight: answer !== 'Платежи' && !addsEmail };
    });

/**
 * Hands over to the page where the customer chooses a bank. Nobody reports back from there: the
 * form asks for new figures when it is in sight again.
 */
export const payBySbp =
  (order: Order): Operation<Promise<void>> =>
  (dispatch) =>
    once(async () => {
      if (!(await dispatch(isWanted(order)))) return;
      const { accountId, amount } = order;
      const reportWay = (result: boolean) =>
        EventsService.sendEndedEvent('sbp_pay', {
          result,
          accountID: accountId,
          ...productFacts(false),
        });

      EventsService.setStartEvent('sbp_pay', { actionId: 'SBPPay' });
      try {
        const { link } = await dispatch(start(order, 'qr-sbp'));
        if (!link) throw new Error(order.failure);
        const attempt = dispatch(keepAttempt(accountId, amount));
        dispatch(markOutdated({ id: accountId, isOutdated: true }));
        quietly(
          openBankPage('WebScreen', { uri: link, title: 'Оплатить через СБП' }).then(() =>
            dispatch(leaveAttempt(accountId, attempt)),
          ),
        );
        reportWay(true);
      } catch (error) {
        reportWay(false);
        await explainFailure(order, error);
      }
    });
