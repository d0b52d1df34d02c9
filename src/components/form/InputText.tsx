/*
 * Builds the text fields of a form by joining a titled frame to the line that is typed on, and
 * then narrowing that pair for particular kinds of data. The general field splits its props: those
 * about title and messages go to the frame, the rest to the control. The special ones only preset
 * props such as mask, keyboard and placeholder, and some rewrite the text before it reaches the
 * caller. Values are held by the caller throughout.
 */
import { useState } from 'react';
import { IconButton } from '#/components/buttons/IconButton';
import { colors } from '#/components/style/theme';
import { applyMask, PHONE_PATTERN } from '#/core/masks';
import { digitsOf, phoneOf } from '#/core/phone';
import { fieldButton } from './FieldLine';
import { InputField, type InputFieldProps, messagesOf } from './InputField';
import { TextControl, type TextControlProps } from './TextControl';

export interface InputTextProps extends InputFieldProps, TextControlProps {
  /** Marks a complete value green: it agrees with what is known about the customer. */
  backlightField?: boolean;
}

export function InputText({
  title,
  required,
  info,
  description,
  error,
  containerStyle,
  fieldRef,
  backlightField,
  ...control
}: InputTextProps) {
  // Both are only read here; they stay in the rest props and still reach the control.
  const { value, mask } = control;
  // A masked value is complete once its masked text is as long as the mask: 999-999 needs 7
  // characters, so a half-typed code is never marked green.
  const isComplete = mask ? applyMask(mask, value).length === mask.length : value !== '';
  return (
    <InputField {...{ title, required, info, description, error, containerStyle, fieldRef }}>
      <TextControl
        aria-label={title}
        aria-required={required}
        {...control}
        error={messagesOf(error).join('. ')}
        confirmed={backlightField && isComplete}
      />
    </InputField>
  );
}

/**
 * The order of props matters. What stands before the spread is a default that a caller may
 * replace, as NewPassword does with autoComplete; what stands after it can't be overridden.
 * Without keepsBlanks the control would trim the password when the field is left.
 */
export function InputPassword(props: InputTextProps) {
  // Kept per field, so showing one password leaves others on the page hidden.
  const [isHidden, setHidden] = useState(true);
  return (
    <InputText
      autoComplete="current-password"
      {...props}
      keepsBlanks
      secureTextEntry={isHidden}
      right={
        <IconButton
          name={isHidden ? 'eye' : 'eye-fill'}
          size={24}
          color={colors.SLATE_GRAY}
          label={isHidden ? 'Показать пароль' : 'Скрыть пароль'}
          onPress={() => setHidden(!isHidden)}
          style={fieldButton}
        />
      }
    />
  );
}

/** Password managers offer to think one up. */
export const NewPassword = (props: InputTextProps) => (
  <InputPassword autoComplete="new-password" {...props} />
);

/** Hands over "+79121234567", whatever way the number is typed or pasted. */
export const InputPhoneNumber = ({ onChangeText, ...props }: InputTextProps) => (
  <InputText
    mask={PHONE_PATTERN}
    keyboardType="phone-pad"
    autoComplete="tel"
    placeholder="+7 (XXX) XXX-XX-XX"
    {...props}
    onChangeText={(text) => onChangeText(phoneOf(text))}
  />
);

/**
 * Nothing checks the address here; the control only trims outer blanks when the field is left or
 * submitted.
 */
export const InputEmail = (props: InputTextProps) => (
  <InputText
    keyboardType="email-address"
    autoComplete="email"
    placeholder="name@example.com"
    {...props}
  />
);

/** A number that is a name, such as the one of a taxpayer. */
export const InputDigits = ({ onChangeText, ...props }: InputTextProps) => (
  <InputText
    keyboardType="number-pad"
    {...props}
    onChangeText={(text) => onChangeText(digitsOf(text))}
  />
);

/**
 * Complete at 14 characters, separators included. Unlike the phone field, this one doesn't reduce
 * the text to another form before the caller gets it.
 */
export const InputSnils = (props: InputTextProps) => (
  <InputText
    title="СНИЛС"
    placeholder="Введите номер СНИЛС"
    mask="999-999-999 99"
    keyboardType="number-pad"
    {...props}
  />
);

/** Of the office that has issued a passport. */
export const InputDepartmentCode = (props: InputTextProps) => (
  <InputText
    title="Код подразделения"
    placeholder="Введите код подразделения"
    mask="999-999"
    keyboardType="number-pad"
    {...props}
  />
);
