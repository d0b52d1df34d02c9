import { useState } from 'react';
import { AppConfig } from '#/core/api/AppConfig';
import type { Id } from '#/core/api/endpoint';
import { failureText, fieldErrorsOf } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import { ask } from '#/platform/dialog';
import type { PickedFile } from '#/platform/uploadFile';

export interface Attachment extends PickedFile {
  /** The same file may be picked twice. */
  key: number;
  /** Percent of the upload under way. */
  progress: number;
  /** What the server calls the file, once it has it. */
  id?: Id;
  /** Why the upload failed. */
  error?: string;
  /** Why the office wouldn't take it, though the server has it. */
  flaw?: string;
}

const MEGABYTE = 1024 * 1024;

/** Attaches those of the picked files for which there is room, and that aren't too large. */
export function fitting(
  picked: PickedFile[],
  attached: number,
  { maxLength, maxSize }: { maxLength: number; maxSize: number },
) {
  const small = picked.filter(({ size = 0 }) => size <= maxSize * MEGABYTE);
  const files = small.slice(0, Math.max(maxLength - attached, 0));
  const complaints = [
    files.length < small.length &&
      `Количество прикрепляемых файлов превышено максимально разрешенному количеству: ${maxLength}`,
    small.length < picked.length && `Размер некоторых файлов превышает разрешенный: ${maxSize}МБ`,
  ];
  return { files, complaint: complaints.filter(Boolean).join('\n') };
}

/** In bytes, of a file in an appeal on one page. */
const LARGEST = 10_000_000;

/** Marks the files of such an appeal with which it can't be sent. */
export const withFlaws = (files: Attachment[] = []): Attachment[] =>
  files.map((file, index) => ({
    ...file,
    flaw: files.slice(0, index).some(({ name }) => name === file.name)
      ? 'Ошибка! Файл с таким именем уже загружен!'
      : (file.size ?? 0) > LARGEST
        ? 'Ошибка! Превышен максимальный размер файла!'
        : undefined,
  }));

/** The same limit as elsewhere, but all files of a choice or none are attached, large ones too. */
export function allOrNone(picked: PickedFile[], attached: number) {
  const limit = AppConfig.ticket_max_file_count;
  return attached + picked.length > limit
    ? { files: [], complaint: `Вы не можете загрузить более ${limit} файлов` }
    : { files: picked, complaint: '' };
}

/** What an office takes, with the limit of size in words. */
export const fileLimits = (size: string) =>
  `Можно загрузить не более ${AppConfig.ticket_max_file_count} файлов ${size}. Допустимые форматы файлов: JPG, JPEG, PNG, BMP, PDF, DOC, DOCX, RTF, XLS, XLSX`;

const uploadError = (error: unknown) =>
  Object.values(fieldErrorsOf(error)).flat()[0] ?? failureText(error);

let lastKey = 0;

/**
 * Files of an appeal, in one or more places of the page. Each is sent as soon as it is picked, by a
 * request of its own; the appeal then names only their ids.
 */
export function useAttachments<Place extends string = string>() {
  const [places, setPlaces] = useState<Partial<Record<Place, Attachment[]>>>({});

  /** What comes for a file that has gone is dropped. */
  const replace = (place: Place, next: (files: Attachment[]) => Attachment[]) =>
    setPlaces((all) => (all[place] ? { ...all, [place]: next(all[place]) } : all));
  const change = (place: Place, key: number, changed: Partial<Attachment>) =>
    replace(place, (files) =>
      files.map((file) => (file.key === key ? { ...file, ...changed } : file)),
    );

  const send = async (place: Place, { key, uri, name, type }: Attachment) => {
    change(place, key, { progress: 0, error: undefined });
    try {
      const { content } = await KvApi.uploadTicketFiles(
        { uri, name, type },
        {
          onProgress: (fraction) => change(place, key, { progress: Math.floor(fraction * 100) }),
        },
      );
      const id = content.files?.[0]?.id;
      if (id === undefined) throw new Error('Не удалось загрузить файл');
      change(place, key, { id });
    } catch (error) {
      change(place, key, { error: uploadError(error) });
    }
  };

  const add = (place: Place, picked: PickedFile[]) => {
    const files = picked.map((file) => ({ ...file, key: ++lastKey, progress: 0 }));
    setPlaces((all) => ({ ...all, [place]: [...(all[place] ?? []), ...files] }));
    for (const file of files) send(place, file);
  };

  const remove = (place: Place, { key, id }: Attachment) => {
    replace(place, (files) => files.filter((file) => file.key !== key));
    // The appeal goes without the file, whether the server forgets it or not.
    if (id !== undefined) KvApi.removeUploadedTicketFiles({ files: [id] }).catch(() => {});
  };

  return { places, add, remove, repeat: send, clear: () => setPlaces({}) };
}

export const idsOf = (files: Attachment[]): Id[] =>
  files.flatMap(({ id }) => (id === undefined ? [] : [id]));

/** The same for an appeal on its way: nothing when the customer won't let it go without a file. */
export async function idsToSend(files: Attachment[] = []): Promise<Id[] | undefined> {
  const ids = idsOf(files);
  if (ids.length === files.length) return ids;
  const answer = await ask({
    title: 'Предупреждение',
    text: 'Не все файлы были корректно загружены, вы уверены, что хотите продолжить без них?',
    buttons: ['Да', 'Отмена'],
  });
  return answer === 'Да' ? ids : undefined;
}
