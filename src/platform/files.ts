import { Directory, File, Paths } from 'expo-file-system';
import { download, stopDownloads, tellNotOpened } from './downloads';
import { cleanName, freeName } from './fileNames';
import { typeOf } from './fileTypes';
import type { UploadFile } from './uploadFile';

/** A folder of its own: the documents directory also holds what libraries keep there. */
const folder = new Directory(Paths.document, 'downloads');

const fileAt = (name: string) => new File(folder, cleanName(name));

export const fileExists = async (name: string): Promise<boolean> => fileAt(name).exists;

/** Resolves with the name under which the file was stored. */
export const downloadFile = (url: string, name: string): Promise<string> =>
  download(async (signal) => {
    folder.create({ intermediates: true, idempotent: true });
    const stored = await freeName(cleanName(name), fileExists);
    const file = fileAt(stored);
    // Takes the name, or another download under way could choose the same.
    file.create();
    try {
      await File.downloadFileAsync(url, file, { signal, idempotent: true });
      return stored;
    } catch (error) {
      if (file.exists) file.delete();
      throw error;
    }
  });

/** Android itself knows a type only by names of plain Latin letters without blanks. */
async function show(file: File, name: string, mimeType = typeOf(name)) {
  try {
    await file.preview({ mimeType });
    return true;
  } catch {
    await tellNotOpened(name);
    return false;
  }
}

/** Resolves with whether the customer sees the file; says so itself when nothing can open it. */
export const openFile = (name: string): Promise<boolean> => show(fileAt(name), name);

/** The same for a file that the customer has picked. */
export const openPicked = ({ uri, name, type }: UploadFile) => show(new File(uri), name, type);

export async function deleteAllFiles(): Promise<void> {
  stopDownloads();
  if (folder.exists) folder.delete();
}
