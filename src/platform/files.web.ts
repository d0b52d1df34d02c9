import { database } from './database.web';
import { ask } from './dialog';
import { cleanName, freeName } from './fileNames';

const TIMEOUT = 60_000;

/** Shown by the browser itself. Others are saved: a page would run with the app's own rights. */
const SHOWN_TYPES = ['application/pdf', 'image/png', 'image/jpeg', 'text/plain'];

/** A download under way ends when the files are deleted. */
let deletion = new AbortController();

export const fileExists = async (name: string): Promise<boolean> =>
  (await database.get<Blob>('files', cleanName(name))) !== undefined;

/** Resolves with the name under which the file was stored. */
export async function downloadFile(url: string, name: string): Promise<string> {
  const { signal } = deletion;
  const content = await fetch(url, {
    signal: AbortSignal.any([signal, AbortSignal.timeout(TIMEOUT)]),
  })
    .then((reply) => (reply.ok ? reply.blob() : Promise.reject(reply.status)))
    .catch((cause) => {
      signal.throwIfAborted();
      throw new Error('Не удалось скачать файл', { cause });
    });
  const stored = await freeName(cleanName(name), fileExists);
  signal.throwIfAborted();
  await database.put('files', stored, content);
  return stored;
}

/** Resolves with whether the customer sees the file; says so itself when it's gone. */
export async function openFile(name: string): Promise<boolean> {
  const content = await database.get<Blob>('files', cleanName(name));
  if (!content) {
    await ask({
      title: 'Невозможно открыть файл',
      text: `На устройстве не установлено приложение для открытия файла ${name}`,
    });
    return false;
  }
  const address = URL.createObjectURL(content);
  const isShown = SHOWN_TYPES.includes(content.type) && window.open(address, '_blank') !== null;
  if (!isShown)
    Object.assign(document.createElement('a'), { href: address, download: name }).click();
  return true;
}

export async function deleteAllFiles(): Promise<void> {
  deletion.abort();
  deletion = new AbortController();
  await database.clear('files');
}
