/*
 * Pins down how failures of different shapes turn into one text to show, and how a refused form
 * yields messages per field.
 */
import { ApiError, failureText, fieldErrorsOf } from './failure';
import { Response } from './Response';

/**
 * Repeats the default fallback of `failureText`, so both must change together.
 */
const GENERAL = 'Произошла ошибка на сервере. Пожалуйста, попробуйте снова';

// The TypeError's message has no Cyrillic letter, so it is blanked and the fallback shows; "Сбой"
// passes through.
test.each([
  [Response.noResponse(), 'Не удалось отправить запрос. Пожалуйста, попробуйте снова'],
  [new ApiError('refused', 'Счет закрыт', null), 'Счет закрыт'],
  [new Error('Сбой'), 'Сбой'],
  [new TypeError("Cannot read properties of null (reading 'user')"), GENERAL],
  ['Текст', 'Текст'],
  [undefined, GENERAL],
])('a failure of any shape becomes a text (%#)', (failure, text) => {
  expect(failureText(failure)).toBe(text);
});

test('messages of single fields are read only from a refused form', () => {
  const data = { phone: 'Неверно указан номер', email: ['Занят', 'Закрыт'] };
  // The lone phone string comes back wrapped in an array, while the email array stays flat.
  expect(fieldErrorsOf(new ApiError('validation_error', '', data))).toEqual({
    phone: ['Неверно указан номер'],
    email: ['Занят', 'Закрыт'],
  });
  // Same data, so the code alone decides.
  expect(fieldErrorsOf(new ApiError('other', '', data))).toEqual({});
});
