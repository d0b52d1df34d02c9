import type { FormPart } from '../formPart';

export const ONLY_CHANGES =
  'Укажите новые данные. Поля, где изменений нет, оставьте незаполненными';
export const NOTHING_CHANGED = 'Необходимо изменить хотя бы одно поле';

/** One field of a form that changes what the company has on record. */
export interface ChangeField<Data> {
  name: keyof Data & string;
  title: string;
  /** Stands in for a value that was taken away. */
  emptied?: string;
  isShown?: (data: Data) => boolean;
}

interface Change {
  title: string;
  value: string;
}

/** What differs from the data on record, as rows of the summary; all fields without such data. */
export const changesOf = <Data extends object>(
  fields: ChangeField<Data>[],
  data: Data,
  saved?: Partial<Data> | null,
): Change[] =>
  fields
    .filter(({ name, isShown }) => data[name] !== saved?.[name] && (isShown?.(data) ?? true))
    .map(({ name, title, emptied = '-' }) => ({ title, value: String(data[name] || emptied) }));

/** The same as lines of the appeal's text. */
export const linesOf = (changes: Change[]) =>
  changes.map(({ title, value }) => `${title}: ${value}`);

/** Fields that begin with the data on record, while the form keeps only what is typed over them. */
export const overRecord = <Data extends object>(
  changes: FormPart<Partial<Data>>,
  data: Data,
): FormPart<Data> => {
  const part = changes as unknown as FormPart<Data>;
  return {
    ...part,
    value: data,
    text: (name) => ({ ...part.text(name), value: String(data[name] ?? '') }),
  };
};
