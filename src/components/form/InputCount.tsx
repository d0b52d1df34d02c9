import { typedCount } from '#/core/premises';
import { InputText, type InputTextProps } from './InputText';

/** A number of people. */
export const InputCount = ({ onChangeText, ...props }: InputTextProps) => (
  <InputText
    keyboardType="number-pad"
    {...props}
    onChangeText={(text) => onChangeText(typedCount(text))}
  />
);
