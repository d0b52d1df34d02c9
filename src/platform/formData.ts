import type { UploadFile } from './uploadFile';

/** The platform's networking reads the file behind `uri` itself. */
export async function toFormData(part: string, file: UploadFile) {
  const form = new FormData();
  form.append(part, file as unknown as Blob);
  return form;
}
