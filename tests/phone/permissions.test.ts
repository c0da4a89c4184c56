import { Platform } from 'react-native';
import { requestPermissions } from '@/platform/permissions';
import { allowed, asked } from './questions';

const isAndroid = Platform.OS === 'android';
const wanted = ['camera', 'storageRead', 'storageWrite', 'microphone'] as const;

it.each([
  { version: 30, storage: ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'] },
  { version: 33, storage: [] },
])('asks on Android $version only for what may still be given', async ({ version, storage }) => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
  allowed.delete('RECORD_AUDIO');
  asked.length = 0;
  expect(await requestPermissions(wanted)).toMatchObject({
    camera: 'granted',
    microphone: 'denied',
  });
  expect(asked).toEqual([...(isAndroid ? storage : []), 'RECORD_AUDIO']);
});
