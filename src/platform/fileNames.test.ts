/*
 * Checks the names under which downloads are stored: the counter for a taken name, and the
 * cleaning of path characters.
 */
import { cleanName, freeName } from './fileNames';

// Only the last dot starts the extension, and the lowest free number wins, even below a taken one.
test.each([
  ['receipt-05.2024.pdf', [], 'receipt-05.2024.pdf'],
  [
    'receipt-05.2024.pdf',
    ['receipt-05.2024.pdf', 'receipt-05.2024 (1).pdf'],
    'receipt-05.2024 (2).pdf',
  ],
  ['a.pdf', ['a.pdf', 'a (2).pdf'], 'a (1).pdf'],
  ['справка', ['справка'], 'справка (1)'],
])('%s beside %j is stored as %s', async (name, taken: string[], stored) => {
  expect(await freeName(name, async (other) => taken.includes(other))).toBe(stored);
});

test('a name from the server cannot lead out of the folder', () => {
  expect(cleanName('../a/b.pdf')).toBe('.._a_b.pdf');
  expect(() => cleanName('..')).toThrow();
});
