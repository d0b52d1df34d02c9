import { withLoading } from '#/components/page/LoadingOverlay';
import { type Id, sameId } from '#/core/api/endpoint';
import { failureOf, failureText, isCancelled } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { Response } from '#/core/api/Response';
import type { AutopaymentParams } from '#/core/api/records';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { findBankPage, openBankPage } from '#/screens/Payment/bankPage';
import { once } from '#/screens/Payment/pay';
import { persistently, presence } from '#/services/session';
import { quietly, request } from '#/store/request';
import {
  fetchSubscriptions,
  removeAutopayment,
  turnAutoPayment,
} from '#/store/slices/accountSubscriptions';
import type { Operation, RootState } from '#/store/types';

/** Refusals that tell how an account is paid in truth. */
const truthsFor = (isEntity: boolean): Record<string, { isOn: boolean; text: string }> => ({
  payment_card_registered: {
    isOn: true,
    text: isEntity
      ? 'Уже подключена карта для автоплатежа'
      : 'Для лицевого счёта уже подключена карта для автоплатежа',
  },
  payment_empty_auto_payment_card: {
    isOn: false,
    text: 'Для лицевого счёта не подключена карта для автоплатежа',
  },
});

const truthIn = (error: unknown, { main }: RootState) =>
  truthsFor(main.isEntity)[failureOf(error).code ?? ''];

const explain =
  (id: Id, error: unknown): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const truth = truthIn(error, getState());
    if (!truth) return showFailure(error, 'Произошла непредвиденная ошибка');
    dispatch(turnAutoPayment(id, truth.isOn));
    await withLoading(() => quietly(dispatch(fetchSubscriptions())));
    await ask({ title: 'Автоплатёж', text: failureText(error, truth.text) });
  };

const contractIn = ({ accountSubscriptions: { organizations } }: RootState, id: Id) =>
  organizations
    .flatMap(({ accounts }) => accounts)
    .find(({ account_id }) => sameId(account_id, id));

const isPaidByCard =
  (id: Id): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!getState().main.isEntity) {
      const call = () => KvApi.getAutoPaymentStatus({ account_id: id });
      return (await request(dispatch, { call })).enabled;
    }
    await dispatch(fetchSubscriptions());
    return !!contractIn(getState(), id)?.autopayment_params?.is_connected;
  };

const UNKNOWN =
  'Не удалось узнать, подключен ли автоплатеж. Карта могла быть привязана: проверьте это через несколько минут.';

interface Binding {
  accountId: Id;
  /** Gives the address of the acquirer's page. */
  register: () => Promise<Response<{ url: string }>>;
  /** Those of a contract. */
  terms?: Pick<AutopaymentParams, 'type' | 'amount'>;
  /** Hears of a failure after which a card may pay all the same. */
  onDoubt?: () => void;
}

/**
 * Binds the card that pays an account by itself. Resolves with who has confirmed it: the bank's
 * page, or the server because the page was left early.
 */
export const bindCard =
  ({
    accountId,
    register,
    terms,
    onDoubt,
  }: Binding): Operation<Promise<'bank' | 'server' | undefined>> =>
  (dispatch, getState) =>
    once(async () => {
      const turn = (isOn: boolean) => dispatch(turnAutoPayment(accountId, isOn, terms));
      try {
        const { url } = await dispatch(findBankPage(register));
        const title = 'Подключение автоплатежа';
        const outcome = await openBankPage('PaymentConfirmation', { url, title });
        if (outcome) {
          if (!outcome.success) return undefined;
          turn(true);
          return 'bank';
        }
        const isBound = await persistently(() =>
          withLoading(() => dispatch(isPaidByCard(accountId))),
        ).catch((error) => {
          if (isCancelled(error) || truthIn(error, getState())) throw error;
          // The card may be charged from now on, which must never read as "off".
          turn(true);
          onDoubt?.();
          throw new Error(UNKNOWN);
        });
        turn(isBound);
        return isBound ? 'server' : undefined;
      } catch (error) {
        if (truthIn(error, getState())?.isOn) onDoubt?.();
        await dispatch(explain(accountId, error));
        return undefined;
      }
    });

/** Resolves with whether the server has ended the automatic payment. */
export const unbindCard =
  (accountId: Id): Operation<Promise<boolean>> =>
  async (dispatch) => {
    try {
      await withLoading(() => dispatch(removeAutopayment(accountId)));
      return true;
    } catch (error) {
      await dispatch(explain(accountId, error));
      return false;
    }
  };

/**
 * Pays a contract from another card. The former must go first: when the bank refuses the new one,
 * nothing pays the contract any more. Resolves with whether the new card is bound.
 */
export const changeContractCard =
  (binding: Binding): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { wasAway, untilBack } = presence();
    const isBack = () => quietly(untilBack().then(() => true));
    let mayBeOn = false;
    const onDoubt = () => {
      mayBeOn = true;
    };
    const bind = () => {
      mayBeOn = false;
      return dispatch(bindCard({ ...binding, onDoubt }));
    };

    if (!(await dispatch(unbindCard(binding.accountId)))) return false;
    let isBound = !wasAway() && (await bind());
    while (!isBound) {
      if (!(await isBack())) return false;
      // A lost session takes the contract from the store.
      const contract = contractIn(getState(), binding.accountId);
      if (contract ? contract.autopayment_params?.is_connected : mayBeOn) return false;
      const answer = await ask({
        title: 'Автоплатеж отключен',
        text: 'Прежняя карта отвязана, а новая не подключена. Договор больше не оплачивается автоматически.',
        buttons: ['Подключить снова', 'Не подключать'],
      });
      if (answer !== 'Подключить снова') return false;
      isBound = await bind();
    }
    return true;
  };
