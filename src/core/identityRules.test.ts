/*
 * Checks the rules for dates, series, numbers and insurance numbers, mostly at their edges. The
 * clock is frozen, because the date rules compare with the current moment.
 */
import {
  checkDate,
  checkPassportDates,
  checkPassportNumber,
  checkPassportSeries,
  checkSnils,
} from './identityRules';

// Noon matters: a typed date means midnight, so 20.05.2025 has already come as an issue date and
// has run out as an expiry date.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 4, 20, 12) }));
afterEach(() => jest.useRealTimers());

test.each([
  ['29.02.2024', false, ''],
  ['29.02.2023', false, 'Неверно заполнено поле'],
  ['01.1.2020', false, 'Неверно заполнено поле'],
  ['20.05.2025', false, ''],
  ['21.05.2025', false, 'Дата выдачи не может быть больше текущей даты'],
  ['20.05.2025', true, 'Срок действия документа истек'],
  ['21.05.2025', true, ''],
])('date %s, expiry: %s', (text, isExpiry, message) =>
  expect(checkDate(text, isExpiry).text).toBe(message),
);

// The weighted sums are 95 for the first two, then 100, 101 and 102, which give the check numbers
// 00, 00 and 01. Eleven bare digits fail for want of the separators.
test.each([
  ['112-233-445 95', true],
  ['112-233-445 96', false],
  ['480-000-000 00', true],
  ['570-000-000 00', true],
  ['660-000-000 01', true],
  ['11223344595', false],
  ['', false],
])('insurance number %s', (text, isRight) => expect(checkSnils(text)).toBe(isRight));

// "Ё" fails since it lies outside the range from А to Я; an empty series passes only where the
// document has none.
test.each([
  [checkPassportSeries, 'Паспорт РФ', '12 4', 'Поле должно содержать 4 цифры'],
  [checkPassportNumber, 'Паспорт РФ', '12345', 'Поле должно содержать 6 цифр'],
  [
    checkPassportSeries,
    'Военный билет',
    'Ё',
    'Поле должно содержать до 2х символов кириллицы (от А до Я)',
  ],
  [checkPassportSeries, 'Паспорт моряка', 'AБ', ''],
  [checkPassportSeries, 'Временное удостоверение личности гражданина РФ', '', ''],
  [checkPassportNumber, 'Вид на жительство', '', 'Обязательное поле'],
])('%p of %s: "%s"', (check, type, text, message) => expect(check(type, text).text).toBe(message));

// Both limits are tried on the last day that passes and the first that doesn't: 30 days from
// 10.05.2025 end on 09.06.2025.
test.each([
  ['Разрешение на временное проживание', '20.05.2022', '', 'Документ является недействительным'],
  ['Разрешение на временное проживание', '21.05.2022', '', ''],
  ['Вид на жительство', '25.05.2016', '25.05.2026', ''],
  [
    'Вид на жительство',
    '25.05.2016',
    '26.05.2026',
    'Срок документа «Вид на жительство» не может быть больше 10 лет',
  ],
  ['Временное удостоверение личности гражданина РФ', '10.05.2025', '09.06.2025', ''],
  [
    'Временное удостоверение личности гражданина РФ',
    '10.05.2025',
    '10.06.2025',
    'Срок действия временного удостоверения не может быть больше 30 дней',
  ],
])('%s from %s to "%s"', (type, issued, expires, message) =>
  expect(checkPassportDates(type, issued, expires, expires !== '').text).toBe(message),
);
