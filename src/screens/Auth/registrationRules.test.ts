/*
 * Checks the surname's messages and which fields each type of customer must fill in.
 */
import { validate } from '#/core/validation';
import { registrationRules } from './registrationRules';

test.each([
  ['', 'Вы не указали фамилию'],
  ['И', 'Минимум 2 символа'],
  ['И'.repeat(44), 'Максимум 43 символа'],
  ['Ivanov', 'Пожалуйста, используйте только кириллицу'],
  ['Иванов-', 'Пожалуйста, используйте только кириллицу'],
  ['Ёлкина-Берёзова', undefined],
])('surname %j: %s', (surname, message) => {
  // The other fields are missing and fail too; only the surname's first message is compared.
  expect(validate({ surname }, registrationRules(false)).surname?.[0]).toBe(message);
});

test('organisations name themselves and a person, individuals an account', () => {
  // Validating an empty form leaves the required fields as keys of the result.
  const missing = (isEntity: boolean) => Object.keys(validate({}, registrationRules(isEntity)));
  expect(missing(true)).toEqual(expect.arrayContaining(['name', 'organization_name']));
  expect(missing(false)).toContain('account_number');
  expect(missing(false)).not.toContain('name');
});
