/*
 * Renders the payment form for a personal account. A draft holds what the customer has typed and
 * ticked; householdBill turns it and the balance into lines, advances, totals and the right to
 * pay, and the form is drawn from that bill. Each change is merged into the draft and yields the
 * next bill. A press on a pay button makes the request from the same bill, so the screen and the
 * request share one source.
 */
import { type ReactNode, useReducer, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { InputCheckBox } from '#/components/form/InputChoice';
import { Message } from '#/components/messages/Message';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, layout } from '#/components/style/theme';
import { KvApi } from '#/core/api/KvApi';
import type { BalanceSummary } from '#/core/api/records';
import { formatSum, type Kopecks, toRoubles } from '#/core/money';
import { AdvanceReceiptLine } from '#/screens/Finances/AdvanceReceiptLine';
import type { AccountBalanceEntry } from '#/store/slices/accountBalance';
import { useAppSelector } from '#/store/store';
import { AmountField, BigAmount } from './AmountField';
import { GreenEnergyPaymentBanner } from './GreenEnergyPaymentBanner';
import {
  type HouseholdDraft,
  householdBill,
  householdRequest,
  type Line,
  newHouseholdDraft,
} from './household';
import { PayButtons } from './PayButtons';
import type { PayableAccount } from './payableAccounts';

interface Props {
  account: PayableAccount;
  balance: BalanceSummary;
  options: AccountBalanceEntry;
  isRefreshing: boolean;
  onPaid: (isInSight: boolean) => void;
}

/** Pays a personal account. */
export function HouseholdForm({ account, balance, options, isRefreshing, onPaid }: Props) {
  const { client, useCard } = useAppSelector((state) => state.profile);
  // A plain merge instead of named actions: a change lists the fields to replace, and the others
  // stay. The merge is shallow, so a change inside a nested map has to bring the whole map, as
  // fieldsFor does.
  const [draft, change] = useReducer(
    (before: HouseholdDraft, changes: Partial<HouseholdDraft>) => ({ ...before, ...changes }),
    newHouseholdDraft,
  );
  const { id, number, branchCode } = account;
  // Worked out on each render and never stored, so it can't lag behind the draft or the balance.
  const bill = householdBill(draft, balance, {
    branchCode,
    greenEnergyEnabled: client.green_energy_enable,
  });
  // The hooks have to stay above this return, since React needs them to run in the same order on
  // every render.
  if (!bill.lines.length) {
    return <Message text="У выбранного лицевого счёта нет ни одной услуги" />;
  }

  // The email from the profile goes along only where options.haveEmail is not set. It is null in
  // the other case, and also where the profile has no contacts or no email in them.
  const payer = {
    account_id: id,
    branch_code: branchCode,
    use_card: useCard,
    email: options.haveEmail ? null : (client.contacts?.email ?? null),
  };

  const fieldsFor = (lines: Line[], typed: 'amounts' | 'advances', large?: boolean) =>
    lines.map((line) => (
      <AmountField
        key={line.id}
        label={line.name}
        amount={line.amount}
        due={line.due}
        payee={`Cчёт *${number.slice(-4)}`}
        large={large}
        onChange={(amount) => change({ [typed]: { ...draft[typed], [line.id]: amount } })}
      />
    ));

  // With isByService the sum stands on top and its lines fold out beneath it; otherwise the lines
  // themselves are the large fields and no separate sum is shown. The total further down appears
  // only where it differs from bill.amount, as it would otherwise repeat that figure.
  return (
    <>
      {bill.isByService ? (
        <Services sum={bill.amount}>{fieldsFor(bill.lines, 'amounts')}</Services>
      ) : (
        fieldsFor(bill.lines, 'amounts', true)
      )}

      {bill.campaign && (
        <View style={styles.advance}>
          <InputCheckBox
            value={draft.paysAdvance}
            title="Участвовать в акции “В Новый Год без долгов”"
            onValueChange={(paysAdvance) => change({ paysAdvance })}
          />
          {bill.campaign.bill_exists && (
            <AdvanceReceiptLine accountId={id} of="авансового платежа" />
          )}
          {draft.paysAdvance && (
            <View style={styles.advances}>{fieldsFor(bill.advances, 'advances')}</View>
          )}
        </View>
      )}

      {bill.greenEnergyOffer && (
        <GreenEnergyPaymentBanner
          offer={bill.greenEnergyOffer}
          branchCode={client.branch_code}
          isBought={draft.buysGreenEnergy}
          onChangeBought={(buysGreenEnergy) => change({ buysGreenEnergy })}
          areTermsAccepted={draft.acceptsGreenEnergyTerms}
          onChangeTermsAccepted={(acceptsGreenEnergyTerms) => change({ acceptsGreenEnergyTerms })}
        />
      )}

      {bill.total !== bill.amount && (
        <View style={styles.total}>
          <Text style={styles.totalTitle}>
            {bill.paysAdvance ? 'Общая сумма с учетом авансового платежа:' : 'Общая сумма: '}
          </Text>
          <Text style={styles.totalSum}>{formatSum(bill.total)}</Text>
        </View>
      )}

      <PayButtons
        hasSbp={options.sbp}
        disabled={!bill.canPay}
        isRefreshing={isRefreshing}
        onPaid={onPaid}
        order={{
          accountId: id,
          number,
          amount: bill.toAccount,
          // The way to pay is known only when this is called, so the request is built here, from
          // the bill of the render that made the order. The facts below leave out services without
          // a sum: with 300, 0 and 200 only the first and the third are named.
          start: (method) => {
            const request = householdRequest(bill, payer, method);
            // The request has one of two shapes, told apart by the presence of services. The check
            // also narrows the type, so each call gets the shape it takes.
            return 'services' in request
              ? KvApi.initPaymentByServices(request)
              : KvApi.initPaymentByAmount(request);
          },
          failure: 'Не удалось оплатить лицевой счет',
          facts: {
            totalSum: toRoubles(bill.amount),
            services: bill.lines.filter(({ amount }) => amount > 0).map(({ name }) => name),
          },
        }}
      />
    </>
  );
}

/** The sum of the services; a press shows what it is made of. */
function Services({ sum, children }: { sum: Kopecks; children: ReactNode }) {
  // Closed at first. The fields are not mounted while it is closed, but typed sums survive
  // folding, because they live in the draft of the form and not in the fields.
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Touchable aria-expanded={isOpen} onPress={() => setOpen(!isOpen)}>
        <BigAmount
          label="Сумма к оплате"
          amount={sum}
          right={
            <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} color={colors.CARROT_ORANGE} />
          }
        />
      </Touchable>
      {isOpen && <View style={styles.services}>{children}</View>}
    </>
  );
}

const styles = StyleSheet.create({
  services: { paddingBottom: 8 },
  advance: {
    marginHorizontal: layout.PAGE_PADDING,
    paddingLeft: layout.PAGE_PADDING,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: colors.MAIN_GRAY,
  },
  // In line with the text beside the box.
  advances: { marginLeft: 20 },
  total: { paddingHorizontal: layout.PAGE_PADDING, paddingTop: 16 },
  totalTitle: { ...fonts.FONT_B15S, color: colors.GRAYISH_BLUE },
  totalSum: { ...fonts.FONT_B28R, fontWeight: '700', color: colors.GRAYISH_BLUE },
});
