/*
 * Lays out a form field that is pressed rather than typed in: the chosen text or a placeholder,
 * with a chevron while it is enabled. The sheet comes in as children and is rendered beside the
 * field, not inside its frame. Whether it is open is decided by the parent, which gets the press
 * and passes the flag back.
 */
import type { ReactNode } from 'react';
import { Pressable, type PressableProps, StyleSheet, Text } from 'react-native';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { FieldLine } from './FieldLine';
import { InputField, type InputFieldProps, messagesOf, useMessages } from './InputField';

/**
 * An empty text counts as nothing chosen: the placeholder takes its place in pale ink, and the
 * green mark is withheld.
 */
interface Props extends InputFieldProps {
  /** What is chosen. */
  text?: string;
  placeholder: string;
  disabled?: boolean;
  /** Marks a chosen value green: it agrees with what is known about the customer. */
  backlightField?: boolean;
  /**
   * Only announced through aria-expanded; it doesn't show or hide the children.
   */
  isOpen: boolean;
  onPress: () => void;
  /** The sheet that a press opens. */
  children: ReactNode;
}

/**
 * A component of its own, so that the hook runs inside InputField and not in PickerField, which
 * renders it. Props come last and override what the hook gives.
 */
const Opener = (props: PressableProps) => <Pressable role="button" {...useMessages()} {...props} />;

/** A field whose value is chosen on a sheet. */
export const PickerField = ({
  text,
  placeholder,
  disabled = false,
  backlightField,
  isOpen,
  onPress,
  children,
  ...field
}: Props) => (
  <>
    <InputField {...field}>
      <FieldLine confirmed={backlightField && !!text} wrong={messagesOf(field.error).length > 0}>
        <Opener
          aria-label={[field.title, text || placeholder].filter(Boolean).join(': ')}
          aria-expanded={isOpen}
          disabled={disabled}
          onPress={onPress}
          style={styles.line}
        >
          <Text style={[styles.text, (!text || disabled) && styles.pale]}>
            {text || placeholder}
          </Text>
          {!disabled && <Icon name="chevron-right" size={18} color={colors.SLATE_GRAY} />}
        </Opener>
      </FieldLine>
    </InputField>
    {children}
  </>
);

const styles = StyleSheet.create({
  line: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: layout.TOUCH,
    paddingVertical: 8,
  },
  text: { ...fonts.FONT_B17R, flex: 1, color: colors.GRAYISH_BLUE },
  pale: { color: inks.GRAY },
});
