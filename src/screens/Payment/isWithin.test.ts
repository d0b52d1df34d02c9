/*
 * Only https addresses whose host is the domain itself, or ends in a dot and the domain, pass
 * isWithin.
 */
import { isWithin } from './isWithin';

test.each([
  ['https://bank.example/pay', true],
  ['https://qr.bank.example/AS1', true],
  ['http://bank.example/pay', false],
  ['https://evil.example/?to=bank.example', false],
  ['https://notbank.example/', false],
  ['bank100000000111://bank.example/pay', false],
])('%s', (url, expected) => {
  // The bank's name in the query or at the end of a longer host name isn't enough: notbank.example
  // lacks the dot.
  expect(isWithin('bank.example', url)).toBe(expected);
});
