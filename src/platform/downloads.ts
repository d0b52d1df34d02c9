import { ask } from './dialog';

const TIMEOUT = 60_000;

let deletion = new AbortController();

/** Runs a download until it has taken too long or the files are deleted. */
export async function download<Result>(action: (signal: AbortSignal) => Promise<Result>) {
  const { signal } = deletion;
  try {
    return await action(AbortSignal.any([signal, AbortSignal.timeout(TIMEOUT)]));
  } catch (cause) {
    signal.throwIfAborted();
    throw new Error('Не удалось скачать файл', { cause });
  }
}

export function stopDownloads() {
  deletion.abort();
  deletion = new AbortController();
}

export const tellNotOpened = (name: string) =>
  ask({
    title: 'Невозможно открыть файл',
    text: `На устройстве не установлено приложение для открытия файла ${name}`,
  });
