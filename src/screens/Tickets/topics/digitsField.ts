import { digitsOf } from '#/core/phone';
import type { FormPart, TextNameOf } from '../formPart';

/** A text field that takes digits only: `<InputText {...digitsField(form, 'inn')} title=…`. */
export const digitsField = <Value>(form: FormPart<Value>, name: TextNameOf<Value>) => ({
  ...form.text(name),
  keyboardType: 'number-pad' as const,
  onChangeText: (text: string) => form.text(name).onChangeText(digitsOf(text)),
});
