/*
 * Pins which texts the field rules accept and how `validate` gathers the messages of failed rules
 * by field.
 */
import { equalTo, isEmail, lkLogin, phone, required, validate } from './validation';

test.each([
  ['a.b+c@mail.example.ru', true],
  ['A@EXAMPLE.RU', true],
  ['"a b"@example.ru', true],
  ['a@[127.0.0.1]', true],
  ['a@localhost', false],
  ['a..b@example.ru', false],
  ['a@-example.ru', false],
  ['a b@example.ru', false],
  ['', false],
])('e-mail %j: %s', (text, valid) => {
  expect(isEmail(text)).toBe(valid);
});

// The ten digits must begin with 9, after at most one digit and a plus: 8121234567 fails because 1
// follows its 8.
test.each([
  ['9121234567', true],
  ['89121234567', true],
  ['+79121234567', true],
  ['a@example.ru', true],
  ['8121234567', false],
  ['912123456a', false],
])('login %j: %s', (text, valid) => {
  expect(lkLogin().passes(text, {})).toBe(valid);
});

test('a phone has eleven digits, however it is written', () => {
  const wrong = (text: string) => validate({ text }, { text: [phone()] });
  expect(wrong('+7 (912) 123-45-67')).toEqual({});
  // Ten digits remain here, one short, so the default message comes back.
  expect(wrong('+7 (912) 123-45-6')).toEqual({ text: ['Неверно указан номер'] });
});

test('only `required` looks at empty fields, and blanks count as empty', () => {
  const rules = { a: [required('a?'), phone()], b: [phone()], c: [required('c?')] };
  // The number 0 becomes the text "0" and counts as filled, while the blanks in `a` bring no phone
  // message.
  expect(validate({ a: '  ', b: '', c: 0 }, rules)).toEqual({ a: ['a?'] });
  expect(validate({}, rules)).toEqual({ a: ['a?'], c: ['c?'] });
});

test('one field is compared with another', () => {
  const rules = { again: [equalTo('password', 'differs')] };
  expect(validate({ password: 'a', again: 'a' }, rules)).toEqual({});
  expect(validate({ password: 'a', again: 'b' }, rules)).toEqual({ again: ['differs'] });
});
