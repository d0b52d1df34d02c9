/*
 * Shows a labelled money amount, either as plain text or as a field that opens a sheet for
 * editing. Both share one layout, so a read-only sum and an editable one look alike in a form. The
 * amount itself belongs to the parent: the field keeps only whether its sheet is open, and passes
 * a typed sum up through onChange, to come back as a new amount.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { Icon } from '#/components/pictures/Icon';
import { OneLineText } from '#/components/rows/OneLineText';
import { AmountSheet } from '#/components/sheets/AmountSheet';
import { colors, fonts, layout } from '#/components/style/theme';
import { formatSum, type Kopecks, moneyInput } from '#/core/money';

interface AmountProps {
  label: string;
  amount: Kopecks;
  right?: ReactNode;
}

/** The one amount that a page is about. */
export const BigAmount = (props: AmountProps) => <Amount {...props} large />;

const Amount = ({ label, amount, right, large }: AmountProps & { large?: boolean }) => (
  <View style={[styles.field, large && styles.wide]}>
    <Text style={styles.label}>{label}</Text>
    <View style={styles.line}>
      <OneLineText style={large ? styles.large : styles.amount}>{formatSum(amount)}</OneLineText>
      {right}
    </View>
  </View>
);

interface Props {
  label: string;
  amount: Kopecks;
  onChange: (amount: Kopecks) => void;
  /** What the company suggests to pay. */
  due?: Kopecks;
  /** Says on the sheet what is being paid. */
  payee: string;
  large?: boolean;
}

/**
 * Called only for a due other than zero. The sign picks the words and is then dropped: a due of
 * 5000 kopecks is a recommended payment, while -5000 reads as an advance of 5000.
 */
const suggestion = (due: Kopecks) =>
  `${due > 0 ? 'Рекомендуемый платеж:' : 'Аванс:'} ${formatSum(Math.abs(due))}`;

/** An amount that a press lets the customer change. */
export function AmountField({ label, amount, onChange, due = 0, payee, large }: Props) {
  // The sheet stays in the tree and is shown by this flag. A due of zero or less gives it no
  // placeholder, and a negative sum coming from it is turned positive before the parent sees it.
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Touchable onPress={() => setOpen(true)}>
        <Amount
          label={label}
          amount={amount}
          large={large}
          right={<Icon name="edit" size={large ? 22 : 16} color={colors.CARROT_ORANGE} />}
        />
      </Touchable>
      <AmountSheet
        visible={isOpen}
        title={payee}
        label={label}
        amount={amount}
        placeholder={due > 0 ? moneyInput(due) : undefined}
        annotate={due ? suggestion(due) : undefined}
        onClose={() => setOpen(false)}
        onChange={(typed) => onChange(Math.abs(typed))}
      />
    </>
  );
}

const styles = StyleSheet.create({
  field: {
    justifyContent: 'center',
    minHeight: layout.TOUCH,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingVertical: 8,
  },
  wide: { paddingVertical: 16 },
  label: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  amount: { ...fonts.FONT_B17S, color: colors.GRAYISH_BLUE },
  large: { ...fonts.FONT_H1, color: colors.GRAYISH_BLUE },
});
