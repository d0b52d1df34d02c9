import {
  email,
  maxLength,
  minLength,
  personName,
  phone,
  type Rules,
  required,
} from '#/core/validation';

/** Rules of the registration form. */
export const registrationRules = (isEntity: boolean): Rules => ({
  email: [required('Вы не указали электронную почту'), email()],
  branch_code: [required('Вы не выбрали регион')],
  phone: [required('Вы не указали телефон'), phone('Неверно указан номер телефона')],
  password: [required('Вы не указали пароль'), minLength(8, 'Не менее 8 символов')],
  password_confirmation: [required('Вы не подтвердили пароль')],
  surname: [required('Вы не указали фамилию'), ...personName],
  patronymic: personName,
  ...(isEntity
    ? {
        name: [required('Вы не указали имя'), ...personName],
        organization_name: [
          required('Вы не указали наименование организации'),
          minLength(2, 'Минимум 2 символа'),
          maxLength(256, 'Максимум 256 символoв'),
        ],
      }
    : {
        name: personName,
        account_number: [required('Вы не указали номер лицевого счета')],
      }),
});
