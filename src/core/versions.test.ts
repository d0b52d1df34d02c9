/*
 * Checks that version parts compare as numbers, that a missing part equals zero, and that equal
 * versions aren't older.
 */
import { isOlder } from './versions';

test.each([
  ['2.9.9', '2.10.0', true],
  ['2.10.0', '2.9.9', false],
  ['3.0.0', '2.10.0', false],
  ['3.0.0', '3.0.0', false],
  ['3.0', '3.0.1', true],
  ['3.0.0', '3.0', false],
])('%s is older than %s: %s', (version, than, expected) => {
  expect(isOlder(version, than)).toBe(expected);
});
