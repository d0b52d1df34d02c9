/*
 * Checks how typed text is held to one decimal point and how it is rounded to fixed places.
 */
import { fixDecimal, typedDecimal } from './decimals';

test.each([
  ['12,5', '12.5'],
  ['1.2.3', '1.23'],
  ['12 р.', '12.'],
  ['.5', '.5'],
  ['abc', ''],
])('typed %s stands as %s', (typed, shown) => expect(typedDecimal(typed)).toBe(shown));

// 1.005 has no exact binary form, so rounding it as a number could give 1.00.
test.each([
  ['12.5', 2, '12.50'],
  ['.5', 2, '0.50'],
  ['1.005', 2, '1.01'],
  ['1.125', 2, '1.13'],
  ['2.0005', 3, '2.001'],
  ['9.999', 2, '10.00'],
  ['007', 2, '7.00'],
  ['0.0004', 3, ''],
  ['0.004', 2, ''],
  ['.', 2, ''],
  ['', 2, ''],
])('%s with %i places is left as "%s"', (typed, places, left) =>
  expect(fixDecimal(typed, places)).toBe(left),
);
