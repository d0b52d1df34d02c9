import type { TextInputChangeEvent, TextInputInstance } from 'react-native';
import type { Typed } from './textCursor';

export const typedOf = (event: TextInputChangeEvent): Typed => {
  const { value, selectionEnd } = event.target as unknown as HTMLInputElement;
  const { inputType = '' } = event.nativeEvent as unknown as Partial<InputEvent>;
  return {
    text: value,
    caret: selectionEnd ?? value.length,
    isForward: inputType.endsWith('Forward'),
    // A word that is being composed comes anew also when a part of it was deleted.
    isInserted: /^insert(?!Composition)/.test(inputType),
  };
};

export const placeCursor = (input: TextInputInstance | null, { text, caret }: Typed) => {
  const element = input as unknown as HTMLInputElement | null;
  if (!element) return;
  // A refused character would be taken out only later, and the cursor would move once more.
  element.value = text;
  element.setSelectionRange(caret, caret);
};
