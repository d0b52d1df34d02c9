import { Directory, File, Paths } from 'expo-file-system';
import { ask } from './dialog';
import { cleanName, freeName } from './fileNames';

const TIMEOUT = 60_000;

/** A folder of its own: the documents directory also holds what libraries keep there. */
const folder = new Directory(Paths.document, 'downloads');
/** A download under way ends when the files are deleted. */
let deletion = new AbortController();

const fileAt = (name: string) => new File(folder, cleanName(name));

export const fileExists = async (name: string): Promise<boolean> => fileAt(name).exists;

/** Resolves with the name under which the file was stored. */
export async function downloadFile(url: string, name: string): Promise<string> {
  folder.create({ intermediates: true, idempotent: true });
  const stored = await freeName(cleanName(name), fileExists);
  const file = fileAt(stored);
  const { signal } = deletion;
  try {
    await File.downloadFileAsync(url, file, {
      signal: AbortSignal.any([signal, AbortSignal.timeout(TIMEOUT)]),
    });
    return stored;
  } catch (error) {
    if (file.exists) file.delete();
    if (signal.aborted) throw error;
    throw new Error('Не удалось скачать файл', { cause: error });
  }
}

/** Resolves with whether the customer sees the file; says so itself when nothing can open it. */
export async function openFile(name: string): Promise<boolean> {
  try {
    await fileAt(name).preview();
    return true;
  } catch {
    await ask({
      title: 'Невозможно открыть файл',
      text: `На устройстве не установлено приложение для открытия файла ${name}`,
    });
    return false;
  }
}

export async function deleteAllFiles(): Promise<void> {
  deletion.abort();
  deletion = new AbortController();
  if (folder.exists) folder.delete();
}
