/*
 * Checks which picked files are accepted and what complaint comes with them, then which files of a
 * one-page appeal are flagged.
 */
import { fitting, withFlaws } from './attachments';

const MEGABYTE = 1024 * 1024;
const file = (name: string, megabytes: number) => ({
  uri: name,
  name,
  type: 'image/png',
  size: megabytes * MEGABYTE,
});
const limits = { maxLength: 6, maxSize: 10 };
const TOO_MANY = 'Количество прикрепляемых файлов превышено максимально разрешенному количеству: 6';
const TOO_LARGE = 'Размер некоторых файлов превышает разрешенный: 10МБ';

// In the last case one place is left: the file of 12 MB is dropped for its size, then b takes the
// place and c finds none, so both complaints appear.
test.each([
  ['all that fit', 4, [file('a', 10), file('b', 1)], 'ab', ''],
  ['no large ones', 4, [file('a', 1), file('b', 12), file('c', 1)], 'ac', TOO_LARGE],
  ['no more than fit', 5, [file('a', 1), file('b', 1), file('c', 1)], 'a', TOO_MANY],
  ['neither', 5, [file('a', 12), file('b', 1), file('c', 1)], 'b', `${TOO_MANY}\n${TOO_LARGE}`],
])('%s are attached', (_, attached, picked, names, complaint) => {
  const fit = fitting(picked, attached, limits);
  expect(fit.files.map(({ name }) => name).join('')).toBe(names);
  expect(fit.complaint).toBe(complaint);
});

test('in an appeal on one page a file may be as large as allowed, and have a name of its own', () => {
  // The size made by the helper is overridden, because this limit counts in decimal millions:
  // 10,000,000 bytes still pass, 10,100,000 don't. The third file is small but repeats the first
  // one's name.
  const files = [10, 10.1, 1].map((megabytes, key) => ({
    ...file(key === 1 ? 'b' : 'a', 0),
    size: megabytes * 1_000_000,
    key,
    progress: 100,
  }));
  expect(withFlaws(files).map(({ flaw }) => flaw)).toEqual([
    undefined,
    'Ошибка! Превышен максимальный размер файла!',
    'Ошибка! Файл с таким именем уже загружен!',
  ]);
});
