const office = {
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  rtf: 'application/rtf',
};

/** MIME types of what an office reads. */
export const officeTypes = [...Object.values(office), 'text/rtf'];

const types: Record<string, string> = {
  ...office,
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  bmp: 'image/bmp',
  txt: 'text/plain',
  xml: 'text/xml',
  zip: 'application/zip',
};

/** The MIME type that a name ends with, where it is a usual one. */
export const typeOf = (name: string) => types[name.slice(name.lastIndexOf('.') + 1).toLowerCase()];
