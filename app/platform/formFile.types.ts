export interface LocalFile {
  name: string;
  /** MIME type. */
  type: string;
  uri: string;
}

export interface FormFile {
  /** What `FormData.append` takes, so that the file's content, name and type are sent. */
  formFile(file: LocalFile): Promise<Blob>;
}
