import {
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { ask } from './dialog';
import { photoOf } from './photoOf';
import type { PickedFile } from './uploadFile';

export type Photo = PickedFile;

const options: ImagePickerOptions = {
  mediaTypes: 'images',
  quality: 0.5,
  // iPhones keep their photos in a format that hardly anybody else reads.
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
};

async function photosOf(picking: ReturnType<typeof launchCameraAsync>): Promise<Photo[]> {
  const { assets } = await picking;
  return (assets ?? []).map(photoOf);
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
