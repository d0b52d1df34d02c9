import { database } from './database.web';
import { ask } from './dialog';
import { cleanName, freeName } from './fileNames';

const TIMEOUT = 60_000;

/** Shown by the browser itself. Others are saved: a page would run with the app's own rights. */
const SHOWN_TYPES = ['application/pdf', 'image/png', 'image/jpeg', 'text/plain'];

export const fileExists = async (name: string): Promise<boolean> =>
  (await database.get<Blob>('files', cleanName(name))) !== undefined;

/** Resolves with the name under which the file was stored. */
export async function downloadFile(url: string, name: string): Promise<string> {
  const reply = await fetch(url, { signal: AbortSignal.timeout(TIMEOUT) });
  if (!reply.ok) throw new Error(`Не удалось скачать файл (${reply.status})`);
  const content = await reply.blob();
  const stored = await freeName(cleanName(name), fileExists);
  await database.put('files', stored, content);
  return stored;
}

export async function openFile(name: string): Promise<void> {
  const content = await database.get<Blob>('files', cleanName(name));
  if (!content) {
    await ask({
      title: 'Невозможно открыть файл',
      text: `На устройстве не установлено приложение для открытия файла ${name}`,
    });
    return;
  }
  const address = URL.createObjectURL(content);
  const isShown = SHOWN_TYPES.includes(content.type) && window.open(address, '_blank') !== null;
  if (!isShown)
    Object.assign(document.createElement('a'), { href: address, download: name }).click();
}

export async function deleteAllFiles(): Promise<void> {
  await database.clear('files');
}
