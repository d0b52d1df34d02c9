/*
 * Changes the password through a form of three fields: the old one, the new one and its
 * repetition. The form checks the rules before onSubmit sends the values, and on success the store
 * learns the new password, the page closes and a message confirms it.
 */
import { Button } from '#/components/buttons/Button';
import { InputPassword, NewPassword } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { FormPage } from '#/components/page/FormPage';
import { withLoading } from '#/components/page/LoadingOverlay';
import { useClose } from '#/components/page/useClose';
import { KvApi } from '#/core/api/KvApi';
import { equalTo, maxLength, minLength, required } from '#/core/validation';
import { ask } from '#/platform/dialog';
import { passwordChanged } from '#/store/slices/user';
import { useAppDispatch } from '#/store/store';

const filled = required('Необходимо заполнить поле');

/**
 * The keys must match the names in the form's values, and equalTo points at a field by that same
 * name. The old password only has to be filled in; the limits of length concern the new one.
 */
const rules = {
  old_password: [filled],
  new_password: [filled, minLength(8, 'Минимум 8 символов'), maxLength(50, 'Максимум 50 символов')],
  new_password_confirmation: [filled, equalTo('new_password', 'Пароли должны совпадать')],
};

export function ProfilePasswordChangeScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const form = useForm({
    values: { old_password: '', new_password: '', new_password_confirmation: '' },
    rules,
    onSubmit: async (typed) => {
      // A failure leaves onSubmit at this line: the store keeps the old password and the page
      // stays open with what was typed.
      await withLoading(() => KvApi.changePassword(typed));
      // Only after the server has agreed, or the store would hold a password that isn't valid yet.
      dispatch(passwordChanged(typed.new_password));
      // Closed first, so the message doesn't hold up the return to the page before.
      close();
      await ask({ title: 'Успешно!', text: 'Пароль успешно изменен' });
    },
  });

  return (
    <FormPage buttons={<Button title="Сохранить" onPress={form.submit} />}>
      <InputPassword
        {...form.text('old_password')}
        title="Старый пароль"
        required
        placeholder="Введите старый пароль"
      />
      <NewPassword
        {...form.text('new_password')}
        title="Новый пароль"
        required
        placeholder="Введите новый пароль"
      />
      <NewPassword
        {...form.text('new_password_confirmation')}
        title="Подтверждение пароля"
        required
        placeholder="Введите новый пароль ещё раз"
      />
    </FormPage>
  );
}
