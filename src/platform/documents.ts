import { getDocumentAsync } from 'expo-document-picker';
import type { PickedFile } from './uploadFile';

/** MIME types of what an office reads. */
export const officeTypes = [
  'application/pdf',
  'application/msword',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'application/vnd.ms-excel',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/rtf',
  'text/rtf',
];

/** Resolves with no file when the customer picks none. */
export async function pickDocuments(types: string[]): Promise<PickedFile[]> {
  const { assets } = await getDocumentAsync({ type: types, multiple: true, base64: false });
  return (assets ?? []).map(({ uri, name, mimeType = 'application/octet-stream', size }) => ({
    uri,
    name,
    type: mimeType,
    size,
  }));
}
