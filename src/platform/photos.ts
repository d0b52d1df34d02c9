import {
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { ask } from './dialog';
import type { PickedFile } from './uploadFile';

export type Photo = PickedFile;

const options: ImagePickerOptions = { mediaTypes: 'images', quality: 0.5 };

async function photosOf(picking: ReturnType<typeof launchCameraAsync>): Promise<Photo[]> {
  const { assets } = await picking;
  return (assets ?? []).map(({ uri, fileName, mimeType, fileSize }) => ({
    uri,
    name: fileName ?? uri.slice(uri.lastIndexOf('/') + 1),
    type: mimeType ?? 'image/jpeg',
    size: fileSize,
  }));
}

/** Resolves with no photo when the customer takes none or refuses the camera. */
export async function takePhoto(): Promise<Photo[]> {
  if ((await requestCameraPermissionsAsync()).granted) return photosOf(launchCameraAsync(options));
  await ask({
    title: 'Доступ запрещен',
    text: 'Вы запретили доступ к камере. Разрешите его и попробуйте снова',
    buttons: ['OK'],
  });
  return [];
}

/** Needs no permission: the customer shows the application only what is picked. */
export const pickPhotos = ({ several = false } = {}): Promise<Photo[]> =>
  photosOf(launchImageLibraryAsync({ ...options, allowsMultipleSelection: several }));
