import { database } from './database.web';
import { download, stopDownloads, tellNotOpened } from './downloads';
import { cleanName, freeName } from './fileNames';
import type { UploadFile } from './uploadFile';

/** Shown by the browser itself. Others are saved: a page would run with the app's own rights. */
const SHOWN_TYPES = ['application/pdf', 'image/png', 'image/jpeg', 'text/plain'];

/** Files that the browser refuses to store last as long as the page. */
const unstored = new Map<string, Blob>();

async function find(name: string) {
  const key = cleanName(name);
  return unstored.get(key) ?? database.get<Blob>('files', key).catch(() => undefined);
}

export const fileExists = async (name: string): Promise<boolean> =>
  (await find(name)) !== undefined;

/** Resolves with the name under which the file was stored. */
export const downloadFile = (url: string, name: string): Promise<string> =>
  download(async (signal) => {
    const reply = await fetch(url, { signal });
    if (!reply.ok) throw new Error(`Status ${reply.status}`);
    const content = await reply.blob();
    const stored = await freeName(cleanName(name), fileExists);
    signal.throwIfAborted();
    await database.put('files', stored, content).catch(() => unstored.set(stored, content));
    return stored;
  });

function show(address: string, type: string, name: string) {
  const isShown = SHOWN_TYPES.includes(type) && window.open(address, '_blank') !== null;
  if (!isShown)
    Object.assign(document.createElement('a'), { href: address, download: name }).click();
}

/** Resolves with whether the customer sees the file; says so itself when it's gone. */
export async function openFile(name: string): Promise<boolean> {
  const content = await find(name);
  if (!content) {
    await tellNotOpened(name);
    return false;
  }
  show(URL.createObjectURL(content), content.type, name);
  return true;
}

/** The same for a file that the customer has picked. */
export const openPicked = ({ uri, name, type }: UploadFile) => show(uri, type, name);

export async function deleteAllFiles(): Promise<void> {
  stopDownloads();
  unstored.clear();
  await database.clear('files');
}
