/*
 * Checks kopecks in both directions: typed and server amounts on the way in, request and display
 * forms on the way out.
 */
import { formatMoney, moneyInput, parseMoney, sumMoney, toKopecks, toRoubles } from './money';

test.each([
  ['1 234 567,00', 123456700],
  ['1\u00a0234.5', 123450],
  ['12,349', 1234],
  ['0.57', 57],
  ['-1,5', -150],
  ['', null],
  [',', null],
  ['1.234,50', null],
  ['1e5', null],
])('the typed text "%s" is read as %s', (text, kopecks) => {
  expect(parseMoney(text)).toBe(kopecks);
});

test('amounts of the server add up to the kopeck', () => {
  // Text goes through `parseMoney` and null counts as 0: 70020 + 30020 + 15 + 0 = 100055.
  const parts = [700.2, 300.2, '0.15', null].map(toKopecks);
  expect(toRoubles(sumMoney(parts))).toBe(1000.55);
  // Rounding the absolute value takes 12.5 to 13; `Math.round(-12.5)` would give -12.
  expect(toKopecks(-0.125)).toBe(-13);
});

test.each([
  [0, '0.00', '0,00'],
  [5, '0.05', '0,05'],
  [123450, '1234.50', '1\u00a0234,50'],
  [-100000000, '-1000000.00', '-1\u00a0000\u00a0000,00'],
])('%d kopecks are written as %s and %s', (kopecks, input, formatted) => {
  expect(moneyInput(kopecks)).toBe(input);
  expect(formatMoney(kopecks)).toBe(formatted);
});
