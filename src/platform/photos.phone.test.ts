/*
 * Checks what `pickPhotos` makes of the picker's answer, mocked in the shape that the system under
 * test gives. The expected photo is the same on both systems.
 */
import { launchImageLibraryAsync } from 'expo-image-picker';
import { device } from './device';
import { pickPhotos } from './photos';

// The rest of the module stays real, since photos.ts reads an enum from it while loading.
jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  launchImageLibraryAsync: jest.fn(),
}));

// The compressed copy, as the phone keeps it.
jest.mock('expo-file-system', () => ({
  File: class {
    /**
     * Unlike the 12e6 bytes told on Android, so a size taken from there fails the test.
     */
    size = 900_000;
    extension: string;
    constructor(uri: string) {
      this.extension = uri.slice(uri.lastIndexOf('.'));
    }
  },
}));

// Address of the copy, original name, expected name and type. On Android "Счётчик.heic" loses its
// ending and gets "jpg", because the copy isn't a PNG.
test.each([
  ['file:///cache/1.jpeg', 'Счётчик.heic', 'Счётчик.jpg', 'image/jpeg'],
  ['file:///cache/2.png', 'Снимок экрана.png', 'Снимок экрана.png', 'image/png'],
])('a photo goes as what the picker has made of it: %s', async (uri, original, name, type) => {
  const isAndroid = device.os === 'android';
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({
    canceled: false,
    assets: [
      // An iPhone tells of the copy, Android of the original.
      isAndroid
        ? { uri, width: 1, height: 1, fileName: original, mimeType: 'image/heic', fileSize: 12e6 }
        : { uri, width: 1, height: 1, fileName: name, mimeType: type, fileSize: 900_000 },
    ],
  });
  expect(await pickPhotos()).toEqual([{ uri, name, type, size: 900_000 }]);
  expect(launchImageLibraryAsync).toHaveBeenLastCalledWith(
    expect.objectContaining({ preferredAssetRepresentationMode: 'compatible' }),
  );
});
