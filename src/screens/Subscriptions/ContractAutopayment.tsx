/*
 * Shows one contract's automatic payment and lets the customer connect it, edit its terms, change
 * its card or turn it off. The saved terms come in with the contract, and an open form keeps its
 * own draft until one of its buttons hands that draft back. A first connection goes through card
 * binding, while saving changed terms on a connected contract only updates the order. Changes to a
 * working payment ask for confirmation first, and the form closes only after the action reports
 * success.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { FormSwitch } from '#/components/form/FormSwitch';
import { InputRadioButton } from '#/components/form/InputChoice';
import { InputText } from '#/components/form/InputText';
import { PageRow } from '#/components/rows/PageRow';
import { colors, fonts, layout } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { AutopaymentType, EntitySubscription } from '#/core/api/records';
import { formatSum, toKopecks } from '#/core/money';
import { ask } from '#/platform/dialog';
import { updateAutopayment } from '#/store/slices/accountSubscriptions';
import { useAppDispatch } from '#/store/store';
import { bindCard, changeContractCard, unbindCard } from './autoPayment';
import { changeSetting } from './changeSetting';
import { cleanSum, isPayable } from './fixedSum';

const KINDS: { type: AutopaymentType; text: string }[] = [
  { type: 'by_debt', text: 'Автоплатеж по сумме долга' },
  { type: 'fixed', text: 'Фиксированная сумма' },
];

/**
 * Any answer other than "Да" counts as a refusal, so an unexpected result of the dialog changes
 * nothing.
 */
const isConfirmed = async () => {
  const answer = await ask({
    title: 'Вы уверены?',
    text: 'Данное действие нельзя отменить',
    buttons: ['Да', 'Нет'],
  });
  return answer === 'Да';
};

interface Props {
  contract: EntitySubscription['accounts'][number];
  organizationId: Id;
}

/** The automatic payment of one contract. The switch is on only while the server pays by it. */
export function ContractAutopayment({ contract, organizationId }: Props) {
  // A contract without saved parameters reads as an empty object, so it counts as not connected
  // and its form starts with payment by debt.
  const { account_id, account_number, autopayment_params: saved = {} } = contract;
  const { is_connected: isOn = false, type, amount } = saved;
  const dispatch = useAppDispatch();
  const [isFormOpen, setFormOpen] = useState(false);

  // The registration is handed over as a function, so building the binding sends nothing; the
  // request starts when register is called. The terms travel twice: inside that request and beside
  // it for the thunk.
  const bindingOf = (terms: Terms) => ({
    accountId: account_id,
    register: () =>
      KvApi.connectAutoPaymentEntity({ account_id, organization_id: organizationId, ...terms }),
    terms,
  });

  // A falsy result leaves the form mounted, so the customer's terms are still there for another
  // attempt.
  const connect = async (terms: Terms) => {
    if (await dispatch(bindCard(bindingOf(terms)))) setFormOpen(false);
  };

  // The confirmation must come before the order is sent, since a refusal here returns with the
  // form still open and the draft intact.
  const save = async (terms: Terms) => {
    if (!(await isConfirmed())) return;
    const order = { account_id, organization_id: organizationId, ...terms };
    if (await changeSetting(() => dispatch(updateAutopayment(order)))) setFormOpen(false);
  };

  // The terms in the form go along with the new card, so edits made before pressing this button
  // are submitted too.
  const changeCard = async (terms: Terms) => {
    if (!(await isConfirmed())) return;
    if (await dispatch(changeContractCard(bindingOf(terms)))) setFormOpen(false);
  };

  const turnOff = async () => {
    // The order of the conditions matters: unbinding is dispatched only after a confirmed answer,
    // and the form closes only if both succeed.
    if ((await isConfirmed()) && (await dispatch(unbindCard(account_id)))) setFormOpen(false);
  };

  return (
    <View style={styles.contract}>
      <PageRow
        title={`Договор №${account_number}`}
        isLastElement
        right={
          <FormSwitch
            label={`Автоплатеж по договору №${account_number}`}
            value={isOn}
            onValueChange={() => (isOn ? turnOff() : setFormOpen(!isFormOpen))}
          />
        }
      />
      {isFormOpen ? (
        <TermsForm
          initial={{ type: type ?? 'by_debt', amount: String(amount ?? '') }}
          submitTitle={isOn ? 'Сохранить' : 'Подключить'}
          onSubmit={isOn ? save : connect}
          onChangeCard={isOn && changeCard}
        />
      ) : (
        isOn && (
          <View style={styles.body}>
            <Text style={styles.state}>
              {type === 'fixed'
                ? `Сумма автоплатежа: ${formatSum(toKopecks(amount))}`
                : 'Подключен автоплатеж по сумме долга'}
            </Text>
            <Button
              inverted
              title="Изменить настройки автоплатежа"
              titleStyle={fonts.FONT_B15S}
              onPress={() => setFormOpen(true)}
            />
          </View>
        )
      )}
    </View>
  );
}

interface Terms {
  type: AutopaymentType;
  /**
   * Kept as text while it is edited; a saved amount of 1500 enters the form as "1500".
   */
  amount: string;
}

interface FormProps {
  initial: Terms;
  submitTitle: string;
  onSubmit: (terms: Terms) => void;
  /**
   * False hides the card button, which is the case until the contract is connected.
   */
  onChangeCard: false | ((terms: Terms) => void);
}

function TermsForm({ initial, submitTitle, onSubmit, onChangeCard }: FormProps) {
  // The initial terms are read at mount only. Closing the form unmounts it, so reopening drops
  // unsaved edits and starts from the contract's current terms.
  const [terms, setTerms] = useState(initial);
  const isFixed = terms.type === 'fixed';

  /** Nothing is sent with a sum that can't be paid. */
  const checked = (send: (terms: Terms) => void) => () => {
    // The sum is checked for the fixed kind alone. Payment by debt goes through whatever the
    // amount holds, and that amount is still part of the terms sent.
    if (!isFixed || isPayable(terms.amount)) return send(terms);
    ask({ title: 'Ошибка', text: 'Сумма автоплатежа должна быть больше 0' });
  };

  return (
    <View style={styles.body}>
      <View role="radiogroup" aria-label="Вид автоплатежа">
        {KINDS.map(({ type, text }) => (
          <InputRadioButton
            key={type}
            text={text}
            value={type === terms.type}
            onClick={() => setTerms({ ...terms, type })}
          />
        ))}
      </View>
      {isFixed && (
        <InputText
          aria-label="Сумма"
          placeholder="Сумма..."
          inputMode="decimal"
          value={terms.amount}
          onChangeText={(text) => setTerms({ ...terms, amount: cleanSum(text) })}
          containerStyle={styles.sum}
        />
      )}
      <Button title={submitTitle} onPress={checked(onSubmit)} />
      {onChangeCard && (
        <Button
          inverted
          title="Сменить карту"
          iconName="cards"
          titleStyle={fonts.FONT_B15S}
          onPress={checked(onChangeCard)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  contract: { borderBottomWidth: 1, borderBottomColor: colors.GAINSBOROUGH },
  body: {
    gap: layout.PAGE_PADDING,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingBottom: layout.PAGE_PADDING,
  },
  state: {
    ...fonts.FONT_B15S,
    padding: layout.PAGE_PADDING,
    borderRadius: 8,
    color: colors.GRAYISH_BLUE,
    backgroundColor: colors.SMOKY_WHITE,
  },
  sum: { marginTop: 0 },
});
