import type { ImagePickerAsset } from 'expo-image-picker';
import type { PickedFile } from './uploadFile';

export const photoOf = ({ uri, fileName, mimeType, fileSize }: ImagePickerAsset): PickedFile => ({
  uri,
  name: fileName ?? uri.slice(uri.lastIndexOf('/') + 1),
  type: mimeType ?? 'image/jpeg',
  size: fileSize,
});
