/*
 * Reads the content behind `uri` into memory and appends it as a named file part.
 */
import type { UploadFile } from './uploadFile';

export async function toFormData(part: string, { uri, name, type }: UploadFile) {
  const content = await (await fetch(uri)).blob();
  const form = new FormData();
  form.append(part, new File([content], name, { type }));
  return form;
}
