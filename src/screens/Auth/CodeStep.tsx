import { usePreventRemove } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { CodeConfirmation } from '#/components/form/CodeConfirmation';
import { useForm } from '#/components/form/useForm';
import { FormPage } from '#/components/page/FormPage';
import { withLoading } from '#/components/page/LoadingOverlay';
import { colors, fonts } from '#/components/style/theme';
import { required } from '#/core/validation';

interface Props {
  text?: string;
  title: string;
  placeholder?: string;
  hint: ReactNode;
  button: string;
  /** The code has not been sent yet: the step begins with that. */
  isUnsent?: boolean;
  onResend: () => Promise<unknown>;
  /** Rejects when the code is refused, which is told under the field. */
  verify: (code: string) => Promise<unknown>;
  onVerified: (code: string) => unknown;
  /** Where "back" leads; without it, out of the page. */
  onBack?: () => void;
}

const rules = { code: [required('Вы не указали проверочный код')] };

/** The step of a signed-out customer's form that asks for a code from a message. */
export function CodeStep({
  text,
  title,
  placeholder,
  hint,
  button,
  isUnsent,
  onResend,
  verify,
  onVerified,
  onBack,
}: Props) {
  const form = useForm({
    values: { code: '' },
    rules,
    failuresUnder: 'code',
    onSubmit: async (typed) => {
      const code = typed.code.trim();
      await withLoading(() => verify(code));
      await onVerified(code);
    },
  });
  usePreventRemove(!!onBack, () => onBack?.());

  return (
    <FormPage
      buttons={
        <>
          <Button title={button} onPress={form.submit} />
          {onBack && <Button inverted title="Назад" onPress={onBack} />}
        </>
      }
    >
      {!!text && <Text style={styles.text}>{text}</Text>}
      <CodeConfirmation
        {...form.text('code')}
        {...{ title, placeholder, hint, isUnsent, onResend }}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  text: { ...fonts.FONT_R17, color: colors.GRAYISH_BLUE },
});
