/*
 * Sends a file through React Native's own form and request code, not a mock, and checks the part
 * that comes out.
 */
import { toFormData } from './formData';

test('a file is sent under its name, whatever letters it has', async () => {
  // Set before the call: `toFormData` looks the global up only when it runs.
  globalThis.FormData = jest.requireActual('react-native/Libraries/Network/FormData').default;
  const bodyOf = jest.requireActual('react-native/Libraries/Network/convertRequestBody').default;
  const file = { uri: 'file:///a', name: 'Справка "2".pdf', type: 'application/pdf' };
  expect(bodyOf(await toFormData('files[]', file)).formData).toEqual([
    {
      ...file,
      headers: {
        'content-disposition': 'form-data; name="files[]"; filename="Справка %222%22.pdf"',
        'content-type': file.type,
      },
    },
  ]);
});
