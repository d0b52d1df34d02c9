/*
 * Builds check boxes, radio buttons, radio groups and yes-or-no questions on one pressable row,
 * which also ties the control to the messages of the field around it. None of them keeps state: a
 * press reports the wanted value, and the mark changes when the caller passes it back. The
 * yes-or-no question is a radio group of two texts, translated to and from a boolean.
 */
import type { ReactNode } from 'react';
import type { PressableProps } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { InputField, type InputFieldProps, useMessages } from './InputField';

/** A mark and its text, pressed as one. */
const ChoiceRow = (props: PressableProps) => (
  <Touchable {...useMessages()} {...props} style={styles.row} />
);

export interface CheckBoxProps {
  value: boolean;
  /** A text, or a ready element. */
  title: ReactNode;
  /** For a text with a link: that stands beside the box, which is called by this in its place. */
  label?: string;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
}

export function InputCheckBox({ value, title, label, onValueChange, disabled }: CheckBoxProps) {
  const toggle = () => onValueChange(!value);
  // With a label, the title is wrapped in a Text even when it is an element, so that it can take
  // presses. Without one, an element is shown as it is.
  const isText = !!label || typeof title === 'string';
  const text = isText ? (
    <Text
      onPress={label && !disabled ? toggle : undefined}
      style={[styles.text, styles.fill, disabled && styles.disabledText]}
    >
      {title}
    </Text>
  ) : (
    title
  );
  // The text is part of the pressable row only when there is no label. With one it stands outside,
  // and its own onPress does the toggling.
  const box = (
    <ChoiceRow
      role="checkbox"
      aria-label={label}
      aria-checked={value}
      disabled={disabled}
      onPress={toggle}
    >
      <View style={[styles.mark, value && styles.ticked, disabled && styles.disabledBox]}>
        {value && <Icon name="check" size={18} color={colors.WHITE} />}
      </View>
      {!label && text}
    </ChoiceRow>
  );
  // Keeping the text beside the box leaves a link in it a separate target, not one nested in a
  // check box.
  if (!label) return box;
  return (
    <View style={styles.row}>
      {box}
      {text}
    </View>
  );
}

interface RadioButtonProps {
  text: string;
  subtitle?: string;
  value: boolean;
  /**
   * Without a handler a press changes nothing, as the mark follows value alone.
   */
  onClick?: () => void;
  disabled?: boolean;
}

/** One option of a group; the caller marks the chosen one. */
export const InputRadioButton = ({
  text,
  subtitle,
  value,
  onClick,
  disabled,
}: RadioButtonProps) => (
  <ChoiceRow role="radio" aria-checked={value} disabled={disabled} onPress={onClick}>
    <View style={[styles.mark, styles.ring, disabled && styles.disabledRing]}>
      {value && <View style={[styles.dot, disabled && styles.disabledDot]} />}
    </View>
    <View style={[styles.fill, styles.texts]}>
      <Text style={[styles.text, disabled && styles.disabledText]}>{text}</Text>
      {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
    </View>
  </ChoiceRow>
);

interface RadioGroupProps extends InputFieldProps {
  /**
   * Required here, unlike in other fields, because it also names the radio group.
   */
  title: string;
  /**
   * Each text is at once the key, the label and the value, so the texts must differ from one
   * another.
   */
  options: readonly string[];
  /**
   * Must equal one of the options exactly; otherwise no option is marked.
   */
  value: string;
  onChange: (option: string) => void;
  disabled?: boolean;
}

/** A question whose answers are all in sight. */
export const InputRadioGroup = ({
  options,
  value,
  onChange,
  disabled,
  ...field
}: RadioGroupProps) => (
  <InputField {...field}>
    <View role="radiogroup" aria-label={field.title} style={styles.answers}>
      {options.map((option) => (
        <InputRadioButton
          key={option}
          text={option}
          value={value === option}
          onClick={() => onChange(option)}
          disabled={disabled}
        />
      ))}
    </View>
  </InputField>
);

interface YesNoProps {
  title: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
}

/**
 * These texts are compared as well as shown: pressing "Нет" gives onChange the result of comparing
 * it with YES, which is false.
 */
const YES = 'Да';
const NO = 'Нет';

/** A question with two answers. */
export const InputYesNo = ({ value, onChange, ...group }: YesNoProps) => (
  <InputRadioGroup
    {...group}
    options={[YES, NO]}
    value={value ? YES : NO}
    onChange={(answer) => onChange(answer === YES)}
  />
);

/**
 * The ring style follows the mark in the array, so its radius of 12, half of the 24 side, turns
 * the square into a circle.
 */
const styles = StyleSheet.create({
  answers: { marginTop: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: layout.TOUCH },
  mark: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderWidth: 2,
    borderColor: colors.CARROT_ORANGE,
    borderRadius: 4,
  },
  ticked: { backgroundColor: colors.CARROT_ORANGE },
  disabledBox: { opacity: 0.4 },
  ring: { borderRadius: 12 },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: colors.CARROT_ORANGE },
  disabledRing: { borderColor: colors.GAINSBOROUGH },
  disabledDot: { backgroundColor: colors.GAINSBOROUGH },
  fill: { flex: 1 },
  texts: { gap: 2, paddingVertical: 4 },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK },
  disabledText: { color: inks.GRAY },
  subtitle: { ...fonts.FONT_C13, color: colors.BLACK_69 },
});
