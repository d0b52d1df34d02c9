/*
 * Checks that the otherData topic passes the customer's text on unchanged, line break included,
 * and refuses an empty one.
 */
import { otherData } from './otherData';
import { linesWith, summaryWith, wrongIn } from './testing';

test('what the customer wrote travels as it is', () => {
  const value = { message: 'Улица\nпереименована' };
  // The comparison starts at the fifth line, the status of the applicant.
  expect(linesWith(otherData, value).slice(4)).toEqual([
    'Статус заявителя: Собственник',
    ' ',
    'Изменяемые данные: Улица\nпереименована',
    ' ',
  ]);
  expect(summaryWith(otherData, value)).toEqual([['Изменяемые данные', 'Улица\nпереименована']]);
});

test('an empty text does not pass', () =>
  expect(wrongIn(otherData, { message: '' })).toEqual({ message: 'Обязательное поле' }));
