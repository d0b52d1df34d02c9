import { fixDecimal, typedDecimal } from '#/core/decimals';
import { InputText, type InputTextProps } from './InputText';

interface Props extends InputTextProps {
  /** Digits after the point, once the field is left. */
  places: number;
}

/** A sum, an area or another number with a fraction. It travels as the text that is shown. */
export const InputDecimal = ({ places, onChangeText, onBlur, ...props }: Props) => (
  <InputText
    keyboardType="decimal-pad"
    {...props}
    onChangeText={(text) => onChangeText(typedDecimal(text))}
    onBlur={(event) => {
      const fixed = fixDecimal(props.value, places);
      if (fixed !== props.value) onChangeText(fixed);
      onBlur?.(event);
    }}
  />
);
