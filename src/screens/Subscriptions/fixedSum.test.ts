/*
 * Checks that typed text is reduced to digits and dots, and that only a sum above zero counts as
 * payable.
 */
import { cleanSum, isPayable } from './fixedSum';

test.each([
  ['12,5', '12.5', true],
  ['1 000 000,50', '1000000.50', true],
  ['500 руб', '500', true],
  ['1.000,50', '1.000.50', false],
  ['0.00', '0.00', false],
  ['', '', false],
  ['сто', '', false],
])('%j counts as %j', (typed, sum, canBePaid) => {
  expect(cleanSum(typed)).toBe(sum);
  expect(isPayable(sum)).toBe(canBePaid);
});
