/*
 * Draws two password fields and a submit button and passes what was typed to the caller. The
 * captions come in as props, so the form can serve different pages.
 */
import { Button } from '#/components/buttons/Button';
import { NewPassword } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { FormPage } from '#/components/page/FormPage';
import { required } from '#/core/validation';

interface Field {
  title: string;
  placeholder: string;
}

interface Props {
  first: Field;
  again: Field;
  button: string;
  /**
   * Receives the confirmation along with the password, because the two are not compared here.
   */
  onSubmit: (typed: { password: string; password_confirmation: string }) => Promise<void>;
}

/**
 * These rules only demand that both fields be filled in; two different passwords still reach
 * onSubmit.
 */
const rules = {
  password: [required('Вы не указали пароль')],
  password_confirmation: [required('Вы не указали подтверждение пароля')],
};

/** A signed-out customer chooses a password. What it must be like, and be repeated, the server says. */
export function NewPasswordForm({ first, again, button, onSubmit }: Props) {
  const form = useForm({ values: { password: '', password_confirmation: '' }, rules, onSubmit });
  return (
    <FormPage buttons={<Button title={button} onPress={form.submit} />}>
      <NewPassword {...form.text('password')} {...first} required />
      <NewPassword {...form.text('password_confirmation')} {...again} required />
    </FormPage>
  );
}
