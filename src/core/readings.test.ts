/*
 * Checks that readings are normalised to one spelling and then computed exactly, without binary
 * fractions.
 */
import { isMore, parseReading, subtractReadings, sumReadings } from './readings';

test.each([
  ['0', '0'],
  ['-0,0', '0'],
  ['12,5', '12.5'],
  ['005412', '5412'],
  ['1234,50', '1234.5'],
  ['100.00', '100'],
  ['1 234\u00a0567,5', '1234567.5'],
  ['5.', '5'],
  ['-5', '-5'],
  ['0.0000001', '0.0000001'],
  ...['', '.5', '1e3', '12,5,1', '12 кВт', '-'].map((text) => [text, undefined]),
])('%j is read as %j', (text, reading) => {
  expect(parseReading(text as string)).toBe(reading);
});

// The last row is beyond the integers a number holds exactly, so it passes only with `BigInt`.
test.each([
  ['121.4', '100.1', '21.3'],
  ['0.3', '0.1', '0.2'],
  ['100', '99.95', '0.05'],
  ['99', '100.5', '-1.5'],
  ['-1', '-3', '2'],
  ['12345678901234567890', '1', '12345678901234567889'],
])('%s less %s is %s', (from, subtracted, rest) => {
  expect(subtractReadings(from, subtracted)).toBe(rest);
  expect(sumReadings([rest, subtracted])).toBe(from);
  // No row has equal readings, so the sign of the difference settles the answer; equality has its
  // own test below.
  expect(isMore(from, subtracted)).toBe(!rest.startsWith('-'));
});

test('a reading is not more than itself', () => {
  expect(isMore('12.5', '12.5')).toBe(false);
});
