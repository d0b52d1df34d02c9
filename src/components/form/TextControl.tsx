import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import type { TextInputInstance, TextInputProps } from 'react-native';
import { StyleSheet, TextInput } from 'react-native';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { applyMask, editMasked } from '#/core/masks';
import { placeCursor, type Typed, typedOf } from '#/platform/textCursor';
import { FieldLine } from './FieldLine';
import { useMessages } from './InputField';

export interface TextControlProps extends Omit<TextInputProps, 'ref' | 'value' | 'onChange'> {
  value: string;
  onChangeText: (text: string) => void;
  /** Pattern that the text is held to, see `core/masks`. */
  mask?: string;
  inputRef?: (input: TextInputInstance | null) => void;
  /** Outer blanks belong to the text, as in a password, whether it is shown or not. */
  keepsBlanks?: boolean;
  /** Stands at the right end of the line. */
  right?: ReactNode;
}

interface Props extends TextControlProps {
  error?: string;
  confirmed?: boolean;
}

/** The line that text is typed on, the same in every field. */
export function TextControl({
  value,
  onChangeText,
  mask,
  inputRef,
  error,
  confirmed,
  keepsBlanks,
  right,
  editable = true,
  multiline = false,
  placeholder,
  style,
  onFocus,
  onBlur,
  onSubmitEditing,
  ...rest
}: Props) {
  const input = useRef<TextInputInstance | null>(null);
  const [focused, setFocused] = useState(false);
  const [cursor, setCursor] = useState<Typed>();

  // Text that was changed under the customer's hands would otherwise push the cursor to its end.
  useLayoutEffect(() => {
    if (cursor) placeCursor(input.current, cursor);
  }, [cursor]);

  const shown = mask ? applyMask(mask, value) : value;

  const tidy = () => {
    const trimmed = value.trim();
    if (!mask && !keepsBlanks && trimmed !== value) onChangeText(trimmed);
  };

  return (
    <FieldLine focused={focused} confirmed={confirmed} wrong={!!error}>
      <TextInput
        autoCapitalize={multiline ? 'sentences' : 'none'}
        autoCorrect={multiline}
        placeholderTextColor={inks.GRAY}
        submitBehavior={
          multiline ? undefined : rest.returnKeyType === 'next' ? 'submit' : 'blurAndSubmit'
        }
        // Browsers know only this one. There, a form keeps the cursor in a field that it refuses.
        blurOnSubmit={!multiline && !onSubmitEditing}
        {...useMessages()}
        {...rest}
        ref={(instance) => {
          input.current = instance;
          inputRef?.(instance);
        }}
        value={shown}
        editable={editable}
        multiline={multiline}
        placeholder={editable ? placeholder : undefined}
        aria-invalid={!!error}
        accessibilityHint={error}
        onChange={(event) => {
          const typed = typedOf(event);
          if (!mask) return onChangeText(typed.text);
          const edited = editMasked(mask, shown, typed);
          if (edited.text !== typed.text) setCursor(edited);
          onChangeText(edited.text);
        }}
        onFocus={(event) => {
          setFocused(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          tidy();
          onBlur?.(event);
        }}
        onSubmitEditing={(event) => {
          tidy();
          onSubmitEditing?.(event);
        }}
        style={[styles.text, multiline && styles.multiline, !editable && styles.readOnly, style]}
      />
      {right}
    </FieldLine>
  );
}

const styles = StyleSheet.create({
  text: {
    ...fonts.FONT_B17R,
    // A fixed line height would cut letters off in a one-line field with large system text.
    lineHeight: undefined,
    flex: 1,
    minWidth: 0,
    minHeight: layout.TOUCH,
    paddingHorizontal: 0,
    paddingVertical: 8,
    color: colors.GRAYISH_BLUE,
  },
  multiline: { minHeight: 100, textAlignVertical: 'top' },
  readOnly: { color: inks.GRAY },
});
