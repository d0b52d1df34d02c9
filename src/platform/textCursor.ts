import type { TextInputChangeEvent, TextInputInstance } from 'react-native';

export interface Typed {
  text: string;
  /** Characters to the left of the text cursor. */
  caret: number;
  /** What stood to the right of the cursor was deleted, not what stood to its left. */
  isForward?: boolean;
  /** Something was typed or pasted. Phones don't tell it from a deletion. */
  isInserted?: boolean;
}

/** What a text field holds after a keystroke. */
export const typedOf = ({ nativeEvent: { text, selection } }: TextInputChangeEvent): Typed => ({
  text,
  caret: selection?.end ?? text.length,
});

/** Puts the cursor back after the field's text was replaced. */
export const placeCursor = (input: TextInputInstance | null, { caret }: Typed) =>
  input?.setSelection(caret, caret);
