/** A picked file as the platform names it; sent as one part of a multipart form. */
export interface UploadFile {
  uri: string;
  name: string;
  type: string;
}

export interface PickedFile extends UploadFile {
  /** In bytes, where the platform tells. */
  size?: number;
}
