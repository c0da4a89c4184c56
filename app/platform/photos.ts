import { Image, Platform } from 'react-native';
import { openCamera, openCropper, openPicker } from 'react-native-image-crop-picker';
import {
  PermissionRefused,
  type PhotoOptions,
  type Photos,
  type PickedPhoto,
} from './photos.types';
import { openSystemWindow } from './systemWindow';

const isIOS = Platform.OS === 'ios';

const pickerOptions = ({ crop, keepsShape, quality }: PhotoOptions) => ({
  mediaType: 'photo' as const,
  multiple: false as const,
  cropping: crop ?? false,
  freeStyleCropEnabled: !keepsShape,
  compressImageQuality: quality ?? 1,
});

/** An absent size must stay absent: it would be read as 0. */
const sizeOf = ({ width, height }: PhotoOptions) => (width && height ? { width, height } : null);

async function crop(path: string, options: PhotoOptions): Promise<PickedPhoto> {
  const size = options.keepsShape ? sizeOf(options) : await roomFor(path, options);
  return openCropper({ ...pickerOptions({ ...options, crop: true }), ...size, path });
}

/** The size of a picture whose frame the user shapes. Given it plainly, Android would press the picture into it. */
async function roomFor(path: string, options: PhotoOptions) {
  const size = sizeOf(options);
  if (!size) return null;
  if (!isIOS) return { compressImageMaxWidth: size.width, compressImageMaxHeight: size.height };
  // The first frame has the shape of the size. It is to hold the whole picture.
  const { width, height } = await Image.getSize(path);
  const scale = Math.max(size.width / width, size.height / height);
  return { width: width * scale, height: height * scale };
}

const refusals: Record<string, PermissionRefused['permission']> = {
  E_NO_CAMERA_PERMISSION: 'Camera',
  E_NO_LIBRARY_PERMISSION: isIOS ? 'Photos' : 'Storage',
};

async function picked(pick: () => Promise<PickedPhoto>): Promise<PickedPhoto | null> {
  try {
    const { path, size, mime, width, height } = await openSystemWindow(pick);
    return { path, size, mime, width, height };
  } catch (error) {
    const { code = '' } = error as { code?: string };
    if (code === 'E_PICKER_CANCELLED') return null;
    throw refusals[code] ? new PermissionRefused(refusals[code]) : error;
  }
}

export const pickPhoto: Photos['pickPhoto'] = (options = {}) =>
  picked(() => openPicker({ ...pickerOptions(options), ...sizeOf(options) }));

export const takePhoto: Photos['takePhoto'] = (options = {}) =>
  picked(async () => {
    if (!options.crop) return openCamera(pickerOptions(options));
    // On iOS a cropper that the camera has opened doesn't answer when it is cancelled.
    const { path } = await openCamera(pickerOptions({}));
    // Its window is yet to come: a touch meanwhile must not bring the layers back over it.
    return openSystemWindow(() => crop(path, options));
  });

export const cropPhoto: Photos['cropPhoto'] = (uri, options = {}) =>
  picked(() => crop(uri, options));
