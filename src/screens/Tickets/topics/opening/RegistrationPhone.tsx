/*
 * Lets the customer choose between the phone known from the context and another one, which is then
 * asked for in a field of its own.
 */
import { InputPicker } from '#/components/form/InputPicker';
import { InputPhoneNumber } from '#/components/form/InputText';
import { isPhoneComplete } from '../../appealChecks';
import type { TopicFormProps } from '../topic';
import { NUMBER_TITLE, type Opening, takesAnotherNumber } from './property';

/**
 * Serves as both the label and the value of the choice: onChange compares with it to set the flag.
 */
const ANOTHER = 'Другой номер';

/** On which phone the new account is to appear. */
export function RegistrationPhone({ form, context }: TopicFormProps<Opening>) {
  // May be missing or incomplete. The picker is then disabled, and a missing phone is listed as an
  // empty string.
  const { phone } = context;
  const isAnother = takesAnotherNumber(form.value, context);
  return (
    <>
      <InputPicker
        title="Прошу зарегистрировать лицевой счет в Личном кабинете Клиента АО «Корвилан» на номер телефона"
        required
        placeholder="Выберите номер"
        disabled={!isPhoneComplete(phone)}
        data={[phone ?? '', ANOTHER]}
        value={isAnother ? ANOTHER : phone}
        onChange={(chosen) => form.change({ isOnAnotherNumber: chosen === ANOTHER })}
      />
      {isAnother && (
        <InputPhoneNumber
          {...form.text('register_on_another_number')}
          title={NUMBER_TITLE}
          required
        />
      )}
    </>
  );
}
