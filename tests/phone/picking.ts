import { Platform } from 'react-native';
import { disk, folders } from './disk';

interface Size {
  width: number;
  height: number;
}

interface PhotoOptions extends Partial<Size> {
  path?: string;
  cropping: boolean;
  compressImageQuality: number;
  compressImageMaxWidth?: number;
  compressImageMaxHeight?: number;
}

const isIOS = Platform.OS === 'ios';
const MB = 1024 * 1024;

/** What the user does in the system's windows. The photo is a page, taken upright. */
export const user = {
  photo: { width: 3024, height: 4032 },
  /** The frame that is drawn in the cropper; its first one when absent. */
  frame: undefined as Size | undefined,
  cancelsCrop: false,
  refuses: false,
  /** What the document picker gives. */
  document: { uri: 'content://drive/1', name: 'Blood report.pdf' },
};

const failure = (code: string) => Object.assign(new Error(code), { code });

const scaled = ({ width, height }: Size, by: number): Size => ({
  width: Math.floor(width * by),
  height: Math.floor(height * by),
});

const fitted = (picture: Size, room: Partial<Size>) =>
  scaled(
    picture,
    Math.min(
      (room.width ?? picture.width) / picture.width,
      (room.height ?? picture.height) / picture.height,
    ),
  );

/** Written anew without loss, a photo of 7 MB has three times its size. */
const saved = ({ width, height }: Size, quality: number) => ({
  width,
  height,
  path: `${folders.CacheDir}/photo.jpg`,
  mime: 'image/jpeg',
  size: (quality > 0.8 ? 23 : 5) * MB,
});

function cropped(options: PhotoOptions) {
  if (user.cancelsCrop) throw failure('E_PICKER_CANCELLED');
  // iOS knows no frame without a size.
  const asked = { width: 200, height: 200, ...options };
  const hasShape = isIOS || Boolean(options.width && options.height);
  const frame = user.frame ?? (hasShape ? fitted(asked, user.photo) : user.photo);
  const picture = isIOS
    ? fitted(frame, asked)
    : options.width && options.height
      ? asked
      : fitted(frame, {
          width: options.compressImageMaxWidth,
          height: options.compressImageMaxHeight,
        });
  return saved(picture, options.compressImageQuality);
}

/** The native module behind the system's camera, its photos and the cropper. */
export const photoModule = {
  async openCamera(options: PhotoOptions) {
    if (user.refuses) throw failure('E_NO_CAMERA_PERMISSION');
    if (!options.cropping) return saved(user.photo, options.compressImageQuality);
    // The camera's own cropper goes without an answer.
    if (isIOS && user.cancelsCrop) return new Promise(() => {});
    return cropped(options);
  },
  async openPicker(options: PhotoOptions) {
    if (user.refuses) throw failure('E_NO_LIBRARY_PERMISSION');
    return options.cropping ? cropped(options) : saved(user.photo, options.compressImageQuality);
  },
  openCropper: async (options: PhotoOptions) => cropped(options),
};

/** The package of the document picker. */
export const documentPicker = {
  async getDocumentAsync({ copyToCacheDirectory }: { copyToCacheDirectory: boolean }) {
    const { uri, name } = user.document;
    if (!isIOS && copyToCacheDirectory) {
      throw new Error('Nothing can be drawn until the file has come from its storage');
    }
    const own = `file://${folders.CacheDir}/DocumentPicker/1.pdf`;
    if (copyToCacheDirectory) disk.set(own.replace('file://', ''), disk.get(uri)!);
    return {
      assets: [{ uri: copyToCacheDirectory ? own : uri, name, mimeType: 'application/pdf' }],
    };
  },
};
