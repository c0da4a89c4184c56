import { env } from '@/services/settings';
import {
  bytesToMb,
  fileIconsPath,
  getDoctorProfileUrl,
  getFileImagePath,
  mbToBytes,
  withoutExtension,
} from './fileTypes';

test('icons by extension, in lower case only', () => {
  expect(getFileImagePath('jpeg')).toBe(fileIconsPath.images);
  for (const unknown of ['PDF', 'zip', 'constructor', '', undefined]) {
    expect(getFileImagePath(unknown)).toBe(fileIconsPath.empty_image);
  }
});

test('titles keep what is no extension', () => {
  const titles = ['Rx 05.02.2026.pdf', 'Rx 05.02.2026', 'scan.JPEG', undefined];
  expect(titles.map(withoutExtension)).toEqual(['Rx 05.02.2026', 'Rx 05.02.2026', 'scan', '']);
});

test('sizes', () => {
  expect([0, 1_572_864, 1_000_000].map(bytesToMb)).toEqual(['0.00', '1.50', '0.95']);
  expect(mbToBytes(1.5)).toBe(1_572_864);
});

test.each([
  [{ doctor_profile_picture_url: [], profile_picture_url: 'doc/7.png' }, `${env.imgpath}doc/7.png`],
  [
    { doctor_profile_picture_url: ['https://x/7.png'], profile_picture_url: 'a' },
    'https://x/7.png',
  ],
  [{ profile_picture_url: '' }, ''],
  [{ doctor_profile_picture_url: [null] }, ''],
])('the picture of %j', (doctor, address) => {
  expect(getDoctorProfileUrl(doctor)).toBe(address);
});
