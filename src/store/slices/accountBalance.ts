import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { Response } from '#/core/api/Response';
import type {
  BalanceSummary,
  EntityBalancePeriod,
  InfoModalItem,
  PaymentOptions,
} from '#/core/api/records';
import { owedFor, presentState } from '#/core/debt';
import type { Kopecks } from '#/core/money';
import {
  changeEntry,
  createSlice,
  type EntryChange,
  entryMarks,
  type LoadState,
} from '#/store/factories';
import { request, share } from '#/store/request';
import type { Operation, RootState } from '#/store/types';
import { objectOfAccount, updateAccount } from './account';
import { modalsForApp } from './main';

export interface AccountBalanceEntry extends LoadState {
  /** Of a personal account. */
  balance?: BalanceSummary;
  /** Of a contract: the month already accrued, then the current one. */
  periods?: EntityBalancePeriod[];
  /** The saved bank card, masked. */
  card?: string | null;
  /** Fast payment is offered. */
  sbp?: boolean;
  /** The server knows an address for receipts. */
  haveEmail?: boolean;
  /** Information for the account's page. */
  modals?: InfoModalItem[];
  /** Something may have been paid since: nobody must pay by these figures. */
  isOutdated?: boolean;
}

interface AccountBalanceState {
  entries: Record<string, AccountBalanceEntry>;
}

const initial: AccountBalanceState = { entries: {} };

const { reducer, actions } = createSlice('ACCOUNT_BALANCE', initial, {
  changed: ({ entries }, change: EntryChange<AccountBalanceEntry>) => ({
    entries: changeEntry(entries, change),
  }),
  markOutdated: ({ entries }, change: { id: Id; isOutdated: boolean }) => ({
    entries: changeEntry(entries, change),
  }),
  /** An address for receipts has been set for all accounts. */
  accountBalanceEmailSetSuccess: ({ entries }) => ({
    entries: Object.fromEntries(
      Object.entries(entries).map(([id, entry]) => [id, { ...entry, haveEmail: true }]),
    ),
  }),
});

export const accountBalance = reducer;
export const { markOutdated, accountBalanceEmailSetSuccess } = actions;

/** What is owed as the balance itself says, which may be ahead of the lists of accounts or behind. */
export function owedByBalance({ accountBalance }: RootState, id: Id): Kopecks | undefined {
  const { balance, periods } = accountBalance.entries[id] ?? {};
  return owedFor(balance ?? presentState(periods) ?? {});
}

type BalanceReply = PaymentOptions & Pick<AccountBalanceEntry, 'balance' | 'periods'>;

/** A sum that is missing would read as nothing owed. */
const hasFigures = ({ balance, services }: BalanceSummary) =>
  [balance, ...services.map(({ actual_balance }) => actual_balance)].every((sum) => sum != null);

/** What the lists of accounts show of a new balance; without a figure they keep their own. */
function figuresOf({ balance, periods }: BalanceReply) {
  if (balance) {
    return { balance: balance.balance, balance_formatted: balance.formatted_balance };
  }
  const state = presentState(periods);
  if (!state || owedFor(state) === undefined) return {};
  const { debt, debt_formatted, overpayment, overpayment_formatted } = state;
  return { debt, debt_formatted, overpayment, overpayment_formatted };
}

/** A balance that was loaded before, also in vain, is used again unless the load is forced. */
export const fetchAccountBalance =
  (accountId: Id, force = false): Operation<Promise<{ balance?: BalanceSummary }>> =>
  async (dispatch, getState) => {
    const heldNow = () => getState().accountBalance.entries[accountId];
    const held = heldNow();
    if (held && !held.isLoading && !force) return held;

    const load = async () => {
      const { main, account } = getState();
      const reply = await request(dispatch, {
        marks: entryMarks(actions.changed, accountId),
        isReload: Boolean(heldNow()?.balance ?? heldNow()?.periods),
        event: 'target_action_main',
        call: (): Promise<Response<BalanceReply>> => {
          if (!main.isEntity) return KvApi.getAccountBalance({ account_id: accountId });
          const organization_id = objectOfAccount(account.objects, accountId)?.id;
          return KvApi.getEntityAccountBalance({ organization_id, account_id: accountId });
        },
        done: ({ balance, periods, card, sbp, have_email, needToShowModal }) => {
          if (balance && !hasFigures(balance)) throw new Error('Некорректный ответ сервера');
          return actions.changed({
            id: accountId,
            balance,
            periods,
            card,
            sbp,
            haveEmail: have_email,
            modals: modalsForApp(needToShowModal),
          });
        },
      });
      dispatch(updateAccount({ id: accountId, ...figuresOf(reply) }));
      return reply;
    };
    return share(`balance ${accountId}`, load, force);
  };
