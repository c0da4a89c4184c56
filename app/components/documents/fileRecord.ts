import { bytesToMb, withExtension } from '@/core/records/fileTypes';

/** One document: picked on the device and not stored yet, or one of the backend's lists. */
export interface FileObj {
  name: string;
  /** Megabytes, as text. */
  size: string;
  /** The MIME type of a picked file, the extension of a stored one. */
  type: string;
  /** Where a picked file lies on the device. */
  uri?: string;
  dateUploaded: Date;
  /** Reads the stored file for a while; empty until the file is stored. */
  preSignedUrl: string;
  documentId: string;
  needToUpload?: boolean;
  appointment_id?: string;
  document_path?: string;
  docPath?: string;
  /** A stored prescription on paper: it can't be deleted from the list. */
  isRemoveDelete?: boolean;
  /** The doctor's side filed it for the patient. */
  isFromDoctor?: boolean;
}

/** What the pickers and the camera answer with, taken together. */
export interface PickedFile {
  fileName?: string;
  name?: string;
  path?: string;
  /** In bytes. */
  size: number;
  mime?: string;
  type?: string;
  fileCopyUri?: string;
  uri?: string;
}

/** What stands after the last separator: the whole text when there is none. */
export const afterLast = (text: string, separator: string): string =>
  text.slice(text.lastIndexOf(separator) + 1);

export function getFileObj(picked: PickedFile, now = new Date()): FileObj {
  const given = (picked.fileName ?? picked.name) || afterLast(picked.path ?? '', '/');
  const name = withExtension(given, picked.mime || picked.type);
  return {
    name,
    size: bytesToMb(picked.size),
    type: picked.mime || picked.type || afterLast(name, '.'),
    uri: picked.fileCopyUri || (picked.path ?? picked.uri),
    dateUploaded: now,
    preSignedUrl: '',
    documentId: '',
    needToUpload: true,
  };
}

const isOneOf = (kinds: readonly string[]) => (type: string) =>
  kinds.some((kind) => type.toLowerCase().includes(kind));

export const isPicture = isOneOf(['jpg', 'jpeg', 'png', 'image']);

/** Whether the file viewer can show a file, by its extension or MIME type. */
export const isViewable = isOneOf(['jpg', 'jpeg', 'png', 'image', 'pdf']);
