import { transferText } from './transferText';

test.each([
  [0, 0, ''],
  [1, 0, '1 File is being uploaded'],
  [2, 3, '2 Files are being uploaded'],
  [0, 1, '1 File is downloading'],
  [-1, 2, '2 Files are downloading'],
])('%i uploads and %i downloads: %s', (uploads, downloads, text) => {
  expect(transferText(uploads, downloads)).toBe(text);
});
