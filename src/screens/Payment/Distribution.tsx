/*
 * Lets the customer split an own sum among documents and purposes written by hand. The amounts are
 * not kept here: the destinations and the bill come from the parent, and adding, retyping and
 * removing go back to it as changes. Local state covers just the info message and the step of the
 * sheet. The sheet first lists the documents and leads from there to a small form for an own
 * purpose; both ways end in the same add step.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { IconButton } from '#/components/buttons/IconButton';
import { ErrorField } from '#/components/form/ErrorField';
import { InputText } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { InfoMessage } from '#/components/messages/InfoMessage';
import { CollapsiblePlatform } from '#/components/rows/CollapsiblePlatform';
import { PageRow } from '#/components/rows/PageRow';
import { Sheet } from '#/components/sheets/Sheet';
import { fonts, inks, layout } from '#/components/style/theme';
import { formatRouble, formatSum, parseMoney } from '#/core/money';
import { type Rule, required } from '#/core/validation';
import { AmountField } from './AmountField';
import {
  type ContractBill,
  type ContractChange,
  type Destination,
  documentDestination,
  ownDestination,
} from './contract';

/**
 * Shared by the row of a destination with a zero amount and by both amount rules of the
 * own-purpose form, so the wording is the same in each place.
 */
const NO_AMOUNT = 'Вы не заполнили сумму к оплате';

/**
 * One of two texts describes the rest. With 400 distributed and 600 left, UNPAID_REST shows; with
 * nothing distributed, or nothing left, it is this one. When too much is distributed, an error row
 * takes the place of both.
 */
const UNDISTRIBUTED = 'Не распределено, будет оплачено по акту без учета потребления';
/** Once a part of the sum has a purpose, only such parts are charged. */
const UNPAID_REST = 'Не распределено, в этот платеж не войдет';

interface Props {
  destinations: Destination[];
  bill: ContractBill;
  payee: string;
  onChange: (change: ContractChange) => void;
}

/** Says which invoices and bills an own sum is for. */
export function Distribution({ destinations, bill, payee, onChange }: Props) {
  const [isInfoShown, setInfoShown] = useState(true);
  // One sheet serves both steps, and null hides it. The title and the contents test only for
  // 'own', so a sheet that is closed falls back to the document list, which is also where it
  // opens.
  const [sheet, setSheet] = useState<'documents' | 'own' | null>(null);
  const { sum, distributed, left, isOver, documents } = bill;

  // Adding and closing go together, whether the destination came from the list or from the form.
  const add = (destination: Destination) => {
    onChange({ type: 'add', destination });
    setSheet(null);
  };

  // Typing a zero sends an 'amount' change like any other sum, and a row whose amount is zero
  // shows NO_AMOUNT under it. Removing is a separate change, sent by the cross. Both find their
  // destination by its key, so keys have to be unique within the list.
  return (
    <>
      {isInfoShown && (
        <InfoMessage
          text="Без указания пользователем назначения платежа (счет-фактуры или счета) сумма будет распределена в соответствии с начислениями согласно действующему законодательству"
          onCloseClick={() => setInfoShown(false)}
        />
      )}
      <CollapsiblePlatform title="Распределить назначение платежа" titleStyle={fonts.FONT_B15S}>
        <PageRow title="Распределено" right={`${formatSum(distributed)}\nиз ${formatSum(sum)}`} />
        {isOver ? (
          <PageRow
            title="Распределенная сумма превышает сумму платежа. Пожалуйста, скорректируйте общую сумму платежа"
            titleStyle={styles.error}
          />
        ) : (
          <PageRow
            title={distributed > 0 && left > 0 ? UNPAID_REST : UNDISTRIBUTED}
            right={formatSum(left)}
            rightStyle={styles.left}
          />
        )}
        {destinations.map(({ key, name, amount }) => (
          <View key={key} style={styles.destination}>
            <View style={styles.amount}>
              <AmountField
                label={name}
                amount={amount}
                payee={payee}
                onChange={(typed) => onChange({ type: 'amount', key, amount: typed })}
              />
              {amount === 0 && <ErrorField text={NO_AMOUNT} />}
            </View>
            <IconButton
              name="cross"
              size={16}
              label={`Убрать: ${name}`}
              onPress={() => onChange({ type: 'remove', key })}
            />
          </View>
        ))}
        <PageRow
          title="Добавить пункт"
          iconName="plus"
          onPress={() => setSheet('documents')}
          isLastElement
        />
      </CollapsiblePlatform>

      <Sheet
        visible={sheet !== null}
        title={sheet === 'own' ? 'Указать свое назначение' : 'Выберите назначение'}
        onClose={() => setSheet(null)}
      >
        {sheet === 'own' ? (
          <OwnDestination onAdd={add} />
        ) : (
          <>
            {documents.map((document) => {
              // Built anew on each render, so that a press adds a destination worked out from what
              // is left at that moment and not from what was left when the sheet opened. Its key
              // serves as the key of the row too.
              const destination = documentDestination(document, left);
              return (
                <PageRow
                  key={destination.key}
                  title={document.name}
                  right={formatRouble(document.debt_formatted)}
                  onPress={() => add(destination)}
                />
              );
            })}
            <PageRow
              title="Указать свое назначение"
              iconName="plus"
              isLastElement
              onPress={() => setSheet('own')}
            />
          </>
        )}
      </Sheet>
    </>
  );
}

/**
 * Text that parseMoney gives no number for counts as zero, so unreadable text, a zero and a
 * negative sum all fail with the same message.
 */
const isAmount: Rule = { message: NO_AMOUNT, passes: (text) => (parseMoney(text) ?? 0) > 0 };

/**
 * What is typed stays in this form until it is submitted; the parent gets only a finished
 * destination and never a half-filled one.
 */
function OwnDestination({ onAdd }: { onAdd: (destination: Destination) => void }) {
  const { text, submit } = useForm({
    values: { name: '', amount: '' },
    rules: {
      name: [required('Напишите, за что платите')],
      amount: [required(NO_AMOUNT), isAmount],
    },
    // isAmount passes only a parsed sum above zero, so the ?? 0 is there for the type, as
    // parseMoney can give no number. The name loses the spaces at its ends.
    onSubmit: ({ name, amount }) => onAdd(ownDestination(name.trim(), parseMoney(amount) ?? 0)),
  });
  return (
    <View style={styles.form}>
      <InputText
        {...text('name')}
        title="Напишите комментарий по зачислению"
        placeholder="Н/р: Зачислите за прошлый июнь"
        containerStyle={styles.first}
      />
      <InputText
        {...text('amount')}
        title="Введите сумму, которую хотите внести"
        placeholder="0,00 ₽"
        inputMode="decimal"
      />
      <Button title="Добавить" onPress={submit} style={styles.add} />
    </View>
  );
}

const styles = StyleSheet.create({
  error: { color: inks.RED },
  left: { color: inks.GREEN },
  destination: { flexDirection: 'row', alignItems: 'center' },
  amount: { flex: 1 },
  form: { paddingHorizontal: layout.PAGE_PADDING },
  first: { marginTop: 8 },
  add: { marginTop: 24 },
});
