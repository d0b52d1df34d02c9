import { getDocumentAsync } from 'expo-document-picker';
import type { PickedFile } from './uploadFile';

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
