import { openCamera, openCropper, openPicker } from 'react-native-image-crop-picker';
import type { PhotoOptions, Photos, PickedPhoto } from './photos.types';
import { openSystemWindow } from './systemWindow';

function pickerOptions({ crop, keepsShape, width, height, quality }: PhotoOptions) {
  return {
    mediaType: 'photo' as const,
    multiple: false as const,
    cropping: crop ?? false,
    freeStyleCropEnabled: !keepsShape,
    // An absent size must stay absent: it would be read as 0.
    ...(width && height ? { width, height } : null),
    compressImageQuality: quality ?? 1,
  };
}

async function picked(pick: () => Promise<PickedPhoto>): Promise<PickedPhoto | null> {
  try {
    const { path, size, mime, width, height } = await openSystemWindow(pick);
    return { path, size, mime, width, height };
  } catch (error) {
    if ((error as { code?: string }).code === 'E_PICKER_CANCELLED') return null;
    throw error;
  }
}

export const pickPhoto: Photos['pickPhoto'] = (options = {}) =>
  picked(() => openPicker(pickerOptions(options)));

export const takePhoto: Photos['takePhoto'] = (options = {}) =>
  picked(() => openCamera(pickerOptions(options)));

export const cropPhoto: Photos['cropPhoto'] = (uri, options = {}) =>
  picked(() => openCropper({ ...pickerOptions(options), cropping: true, path: uri }));
