import { Image, Linking, Platform } from 'react-native';
import { photoSize, pickFile } from '@/components/documents/pickFile';
import { Snackbar } from '@/core/notices/snackbar';
import * as errorReport from '@/core/requests/errorReport';
import { cropPhoto } from '@/platform/photos';
import type { PickedPhoto } from '@/platform/photos.types';
import { isStrayTouch, isSystemWindowShown, watchSystemWindow } from '@/platform/systemWindow';
import { pickAgeProof } from '@/screens/booking/confirm/ageProof';
import { choosePhoto } from '@/screens/prescription-output/letterhead/pictures';
import { disk } from './disk';
import { user } from './picking';

const window = { width: 390, height: 844 };
const MAX_BYTES = 20 * 1024 * 1024;

beforeEach(() => {
  Object.assign(user, { frame: undefined, cancelsCrop: false, refuses: false });
  Object.assign(Image, { getSize: async () => user.photo });
});

afterEach(() => Snackbar.dismiss());

test.each([
  ['the system’s camera', () => pickFile('Camera', window)],
  ['the camera of the document screen', () => cropPhoto('file:///camera.jpg', photoSize)],
  ['the camera, for a proof of age', () => pickAgeProof('Camera', window)],
])('%s: the frame begins as the whole page, and a new one keeps its shape', async (_, take) => {
  const shape = async () => {
    const { width, height } = (await take()) as PickedPhoto;
    return width / height;
  };
  expect(await shape()).toBeCloseTo(3 / 4, 2);
  user.frame = { width: 2000, height: 1000 };
  expect(await shape()).toBeCloseTo(2, 1);
  user.cancelsCrop = true;
  expect(await take()).toBeNull();
});

test('a touch before the cropper comes doesn’t bring the layers back over it', async () => {
  if (Platform.OS === 'android') return;
  const unwatch = watchSystemWindow(() => {});
  let isAside = false;
  Object.assign(Image, {
    async getSize() {
      isAside = isStrayTouch() && isSystemWindowShown();
      return user.photo;
    },
  });
  const picked = pickFile('Camera', window);
  // So long the camera is open.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 10_000);
  await picked;
  clock.mockRestore();
  expect(isAside).toBe(true);
  expect(isSystemWindowShown()).toBe(false);
  unwatch();
});

test('a photo from the gallery stays within the limit', async () => {
  if (Platform.OS === 'android') return;
  expect((await pickFile('Gallery', window))?.size).toBeLessThan(MAX_BYTES);
});

test('a report comes from a cloud storage without holding up the screen', async () => {
  disk.set(user.document.uri, Buffer.from('%PDF-'));
  const picked = await pickFile('Document', window);
  expect(picked).toMatchObject({ name: 'Blood report.pdf', size: 5 });
  expect(String(disk.get(picked!.fileCopyUri!.replace('file://', '')))).toBe('%PDF-');
});

test.each([
  ['Camera permission blocked', () => pickFile('Camera', window)],
  ['Camera permission blocked', () => pickAgeProof('Camera', window)],
  [`${Platform.OS === 'ios' ? 'Photos' : 'Storage'} permission blocked`, () => choosePhoto('logo')],
])('after a refusal it says "%s", and leads to where it is allowed', async (text, pick) => {
  user.refuses = true;
  expect(await pick()).toBeNull();
  const { text: said, action } = Snackbar.current() ?? {};
  expect(said).toBe(text);
  action?.onPress();
  expect(Linking.openSettings).toHaveBeenCalled();
});

test('the remote log hears of refused photos, too', async () => {
  if (Platform.OS === 'android') return;
  const log = jest.spyOn(errorReport, 'callCloudwatchErro');
  user.refuses = true;
  await pickFile('Gallery', window);
  expect(log).toHaveBeenCalledWith(
    'Error to Upload PDF choosePhotoFromGallery "Photos permission blocked"',
    'Gallery View',
  );
});
