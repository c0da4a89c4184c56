import { MAX_UPLOAD_FILE_SIZE_IN_BYTES } from '@/core/constants';
import { isIOS } from '@/core/device';
import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { whileWaiting } from '@/core/notices/waiting';
import { fileTypesToUpload } from '@/core/records/fileTypes';
import { callCloudwatchErro } from '@/core/requests/errorReport';
import { palette } from '@/core/theme';
import { pickDocument } from '@/platform/documentPicker';
import { pickPhoto, takePhoto } from '@/platform/photos';
import type { PhotoOptions } from '@/platform/photos.types';
import type { PickedFile } from './fileRecord';
import { sayIfRefused } from './sayBlocked';

export type FileSource = 'Document' | 'Camera' | 'Gallery';

/** The size to which iOS brings a cropped photo. Android keeps its own. */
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

/** Lets the user choose a document. One from a cloud storage may take a while to come. */
export const chooseDocument = (types: readonly string[]): Promise<PickedFile | null> =>
  pickDocument(types, async (coming) => {
    GlobalLoader.showLoader();
    try {
      return await whileWaiting(coming);
    } catch (error) {
      showSnackBar('The file could not be read', palette.lightRed);
      throw error;
    } finally {
      GlobalLoader.hideLoader();
    }
  });

type Picker = (screen: Size, photo?: PhotoOptions) => Promise<PickedFile | null>;

const pickers: Record<FileSource, Picker> = {
  Document: () => chooseDocument(fileTypesToUpload),
  Camera: (_, photo = { quality: 1, ...photoSize }) => takePhoto({ crop: true, ...photo }),
  // iOS writes each photo anew, and without any loss it would be three times as large as before.
  // Android's pictures come through its document picker.
  Gallery: (screen, photo = { quality: 0.8 }) =>
    isIOS ? pickPhoto({ ...screen, ...photo }) : chooseDocument(['image/*']),
};

/**
 * Lets the user choose or take one file. Null when there is none, whatever the reason. `photo` says how
 * a photo is to be written, if not as usual.
 */
export async function pickFile(
  source: FileSource,
  screen: Size,
  photo?: PhotoOptions,
): Promise<PickedFile | null> {
  try {
    return await pickers[source](screen, photo);
  } catch (error) {
    const [text, key] = logNames[source] ?? [];
    if (key) callCloudwatchErro(`Error to Upload PDF ${text} ${errorText(error)}`, key);
    sayIfRefused(error);
    return null;
  }
}

export const isTooLarge = ({ size }: PickedFile): boolean => size > MAX_UPLOAD_FILE_SIZE_IN_BYTES;

export const sayTooLarge = () =>
  showSnackBar('File cannot be greater than 20 MB', palette.lightRed);
