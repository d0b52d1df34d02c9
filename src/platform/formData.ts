import type { UploadFile } from './uploadFile';

/** As browsers write it: React Native itself would send a Russian name as "%D0%A1…". */
const disposition = (part: string, name: string) =>
  `form-data; name="${part}"; filename="${name.replace(/["\r\n]/g, encodeURIComponent)}"`;

/** The platform's networking reads the file behind `uri` itself. */
export async function toFormData(part: string, file: UploadFile) {
  const headers = {
    'content-disposition': disposition(part, file.name),
    'content-type': file.type,
  };
  return Object.assign(new FormData(), { getParts: () => [{ ...file, headers }] });
}
