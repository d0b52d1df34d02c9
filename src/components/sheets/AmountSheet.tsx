/*
 * Edits an amount as text in a sheet and hands it back as a number only on confirmation.
 * Cancelling and closing the sheet share one callback and leave the caller's amount alone.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsRow } from '#/components/buttons/ButtonsRow';
import { InputText } from '#/components/form/InputText';
import { layout } from '#/components/style/theme';
import { type Kopecks, moneyInput, parseMoney } from '#/core/money';
import { Sheet } from './Sheet';

interface FormProps {
  amount: Kopecks;
  label: string;
  placeholder?: string;
  /** A note under the field, for example the recommended amount. */
  annotate?: string;
  onClose: () => void;
  /** What can't be read as an amount counts as nothing. */
  onChange: (amount: Kopecks) => void;
}

interface Props extends FormProps {
  visible: boolean;
  title: string;
}

/** Changes one amount of a form that shows it as a row. */
export const AmountSheet = ({ visible, title, ...form }: Props) => (
  <Sheet visible={visible} title={title} onClose={form.onClose}>
    <AmountForm {...form} />
  </Sheet>
);

function AmountForm({ amount, label, placeholder, annotate, onClose, onChange }: FormProps) {
  // Read once, when the form mounts: the text then belongs to the user, and a later change of
  // `amount` doesn't overwrite it.
  const [text, setText] = useState(() => moneyInput(amount));

  // Serves both the button and the keyboard's submit key.
  const confirm = () => {
    // The caller gets the amount before it is told to close. Only null or undefined turns into 0
    // here; any number that was read passes unchanged.
    onChange(parseMoney(text) ?? 0);
    onClose();
  };

  return (
    <View style={styles.form}>
      <InputText
        autoFocus
        selectTextOnFocus
        title={label}
        placeholder={placeholder}
        description={annotate}
        inputMode="decimal"
        returnKeyType="done"
        value={text}
        onChangeText={setText}
        onSubmitEditing={confirm}
        containerStyle={styles.field}
      />
      <ButtonsRow>
        <Button inverted title="Отмена" onPress={onClose} />
        <Button title="Готово" onPress={confirm} />
      </ButtonsRow>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 24, paddingHorizontal: layout.PAGE_PADDING },
  field: { marginTop: 8 },
});
