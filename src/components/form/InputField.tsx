import { createContext, type ReactNode, type Ref, use, useId } from 'react';
import type { StyleProp, ViewInstance, ViewStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts } from '#/components/style/theme';
import { ErrorField } from './ErrorField';
import { InputTitle } from './InputTitle';

export interface InputFieldProps {
  title?: string;
  required?: boolean;
  /** Help that opens behind a question mark beside the title. */
  info?: string;
  /** Stands under the field. */
  description?: ReactNode;
  error?: string | string[];
  containerStyle?: StyleProp<ViewStyle>;
  /** The whole field, for a form that scrolls to it. */
  fieldRef?: Ref<ViewInstance>;
}

interface Props extends InputFieldProps {
  children: ReactNode;
}

export const messagesOf = (error: InputFieldProps['error'] = []) => [error].flat().filter(Boolean);

const MessagesId = createContext<string | undefined>(undefined);

/** For the control within a field: it is read out together with what is wrong with it. */
export const useMessages = () => ({ 'aria-describedby': use(MessagesId) });

/** The frame of every field: what it is called, the field itself, and what is wrong with it. */
export function InputField({
  title,
  required,
  info,
  description,
  error,
  containerStyle,
  fieldRef,
  children,
}: Props) {
  const id = useId();
  // The parts of a period share its messages.
  const outerId = use(MessagesId);
  const messages = messagesOf(error);
  return (
    <View ref={fieldRef} style={[styles.field, containerStyle]}>
      {!!title && <InputTitle title={title} required={required} info={info} />}
      <MessagesId value={messages.length > 0 ? id : outerId}>{children}</MessagesId>
      {messages.length > 0 && (
        <View id={id}>
          {messages.map((text) => (
            <ErrorField key={text} text={text} />
          ))}
        </View>
      )}
      {typeof description === 'string' ? (
        <Text style={styles.description}>{description}</Text>
      ) : (
        description
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { marginTop: 24 },
  description: { ...fonts.FONT_C14, marginTop: 8, color: colors.BLACK_69 },
});
