import { File } from 'expo-file-system';
import type { ImagePickerAsset } from 'expo-image-picker';
import type { PickedFile } from './uploadFile';

/**
 * The picker tells of the original, but hands over a smaller copy: a PNG stays one, everything else
 * has become a JPEG.
 */
export function photoOf({ uri, fileName }: ImagePickerAsset): PickedFile {
  const file = new File(uri);
  const [ending, type] = file.extension === '.png' ? ['png', 'image/png'] : ['jpg', 'image/jpeg'];
  const name = (fileName ?? file.name).replace(/\.[^.]*$/, '');
  return { uri, name: `${name}.${ending}`, type, size: file.size };
}
