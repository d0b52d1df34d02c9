/*
 * Checks which MIME type reaches the system's preview, for stored files and for picked ones.
 */
import { File } from 'expo-file-system';
import { openFile, openPicked } from './files';

// Directory must be a class here, since files.ts creates its folder while loading.
jest.mock('expo-file-system', () => ({
  File: jest.fn(),
  Directory: class {},
  Paths: {},
}));

const preview = jest.fn();
// Instances made by the mocked constructor find preview on its prototype.
File.prototype.preview = preview;

test.each([
  ['Справка (1).pdf', 'application/pdf'],
  ['Акт сверки.XLSX', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'],
  ['readings', undefined],
])('the system is told the type of "%s"', async (name, mimeType) => {
  await openFile(name);
  expect(preview).toHaveBeenLastCalledWith({ mimeType });
});

test('a picked file has the type that it was picked with', async () => {
  // Name and type disagree on purpose: the type given with the file must win over the ending.
  await openPicked({ uri: 'file:///a', name: 'photo.png', type: 'image/jpeg' });
  expect(preview).toHaveBeenLastCalledWith({ mimeType: 'image/jpeg' });
});
