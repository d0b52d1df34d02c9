/*
 * Renders the payment form for a contract and keeps its draft in a reducer. contractBill derives
 * the sums and the right to pay from the draft, the periods and the account, so no computed figure
 * is stored. The switch, the amount field and the distribution list all send their changes to the
 * same reducer; the next render works out a new bill, and the pay buttons get their order from it.
 */
import { useReducer } from 'react';
import { FormSwitch } from '#/components/form/FormSwitch';
import { PageRow } from '#/components/rows/PageRow';
import { KvApi } from '#/core/api/KvApi';
import type { EntityBalancePeriod } from '#/core/api/records';
import { toRoubles } from '#/core/money';
import type { AccountBalanceEntry } from '#/store/slices/accountBalance';
import { useAppSelector } from '#/store/store';
import { AmountField, BigAmount } from './AmountField';
import { changeContractDraft, contractBill, contractRequest, newContractDraft } from './contract';
import { Distribution } from './Distribution';
import { PayButtons } from './PayButtons';
import type { PayableAccount } from './payableAccounts';
import { SavedCard } from './SavedCard';

interface Props {
  account: PayableAccount;
  periods: EntityBalancePeriod[];
  options: AccountBalanceEntry;
  isRefreshing: boolean;
  onPaid: (isInSight: boolean) => void;
}

/** Pays a contract of an organisation, in full or an own sum for chosen documents. */
export function ContractForm({ account, periods, options, isRefreshing, onPaid }: Props) {
  const { useCard, isShowSavedCards } = useAppSelector((state) => state.profile);
  // The draft lasts as long as this component is mounted, so a parent that wants an empty form has
  // to remount it with another key. An ownSum of null is what the switch sends for paying in full;
  // turning it off sends the bill's current sum as the one to start from.
  const [draft, change] = useReducer(changeContractDraft, newContractDraft);
  const bill = contractBill(draft, periods, account);
  // With saved cards hidden in the profile the card counts as absent. That also keeps use_card
  // false in the request below, whatever useCard says.
  const card = isShowSavedCards ? options.card : null;
  const { id, number, branchCode, object } = account;
  // The last four characters are enough to tell contracts apart on a sheet: 12345678 becomes
  // *5678, and a number of four or fewer is shown whole.
  const payee = `Договор *${number.slice(-4)}`;
  // What has been distributed sets the amount, until it is more than the customer wants to pay.
  const canType = !bill.isFull && (bill.isOver || !draft.destinations.length);

  return (
    <>
      {canType ? (
        <AmountField
          large
          label="Введите сумму, которую хотите внести"
          amount={bill.sum}
          payee={payee}
          onChange={(amount) => change({ type: 'ownSum', amount })}
        />
      ) : (
        <BigAmount label="Сумма к оплате" amount={bill.amount} />
      )}
      <PageRow
        title="Оплатить полностью"
        isLastElement
        right={
          <FormSwitch
            label="Оплатить полностью"
            value={bill.isFull}
            onValueChange={(isFull) => change({ type: 'ownSum', amount: isFull ? null : bill.sum })}
          />
        }
      />
      {!bill.isFull && (
        <Distribution
          destinations={draft.destinations}
          bill={bill}
          payee={payee}
          onChange={change}
        />
      )}
      {!!card && <SavedCard card={card} isUsed={useCard} />}

      <PayButtons
        disabled={!bill.canPay}
        isRefreshing={isRefreshing}
        onPaid={onPaid}
        order={{
          accountId: id,
          number,
          amount: bill.amount,
          // A function, so that the request is built when the payment code calls it and not on
          // each render. It sends bill.amount, the same figure that the order carries.
          start: () =>
            KvApi.initEntityPayment(
              contractRequest(bill.amount, draft.destinations, {
                account_id: id,
                organization_id: object.id,
                branch_code: branchCode,
                use_card: !!card && useCard,
              }),
            ),
          failure: 'Не удалось выполнить платеж по договору',
          facts: {
            totalSum: toRoubles(bill.amount),
            currentOrganization: object.id,
          },
        }}
      />
    </>
  );
}
