import { MAX_UPLOAD_FILE_SIZE_IN_BYTES } from '@/core/constants';
import { isIOS } from '@/core/device';
import { showSnackBar } from '@/core/notices/snackbar';
import { fileTypesToUpload } from '@/core/records/fileTypes';
import { callCloudwatchErro } from '@/core/requests/errorReport';
import { palette } from '@/core/theme';
import { pickDocument } from '@/platform/documentPicker';
import { pickPhoto, takePhoto } from '@/platform/photos';
import type { PickedFile } from './fileRecord';

export type FileSource = 'Document' | 'Camera' | 'Gallery';

/** The square into which iOS fits a cropped photo. Android keeps its size. */
export const photoSize = isIOS ? { width: 1000, height: 1000 } : undefined;

/** How the remote log names a source that failed. */
const logNames: Partial<Record<FileSource, [text: string, key: string]>> = {
  Document: ['Document View', 'Document View'],
  Gallery: ['choosePhotoFromGallery', 'Gallery View'],
};

/** An error as the remote log takes it. */
export const errorText = (error: unknown): string =>
  JSON.stringify(error instanceof Error ? error.message : String(error));

interface Size {
  width: number;
  height: number;
}

const pickers: Record<FileSource, (screen: Size) => Promise<PickedFile | null>> = {
  Document: () => pickDocument(fileTypesToUpload),
  Camera: () => takePhoto({ crop: true, quality: 1, ...photoSize }),
  // Android's pictures come through its document picker.
  Gallery: (screen) => (isIOS ? pickPhoto({ ...screen, quality: 1 }) : pickDocument(['image/*'])),
};

/** Lets the user choose or take one file. Null when there is none, whatever the reason. */
export async function pickFile(source: FileSource, screen: Size): Promise<PickedFile | null> {
  try {
    return await pickers[source](screen);
  } catch (error) {
    const [text, key] = logNames[source] ?? [];
    if (key) callCloudwatchErro(`Error to Upload PDF ${text} ${errorText(error)}`, key);
    return null;
  }
}

export const isTooLarge = ({ size }: PickedFile): boolean => size > MAX_UPLOAD_FILE_SIZE_IN_BYTES;

export const sayTooLarge = () =>
  showSnackBar('File cannot be greater than 20 MB', palette.lightRed);
