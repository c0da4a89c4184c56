import { printFile, printHtml } from '@/platform/print';
import { base64ArrayBuffer, printIncomingFile } from './print';

jest.mock('@/platform/print', () => ({
  printFile: jest.fn(async () => {}),
  printHtml: jest.fn(async () => {}),
}));
jest.mock('@/core/device', () => ({ isIOS: false }));

test('a picture prints as a page of its own, and its address stays inside the attribute', async () => {
  await printIncomingFile('https://files/a.png?x=1&y="><script>alert(1)</script>', false);
  const page = jest.mocked(printHtml).mock.calls[0][0];
  expect(page).toContain(
    'src="https://files/a.png?x=1&amp;y=&quot;&gt;&lt;script&gt;alert(1)&lt;/script&gt;"',
  );
  expect(page).not.toContain('<script>');
  expect(printFile).not.toHaveBeenCalled();
});

test('a document prints as a file; a failure is ignored', async () => {
  jest.mocked(printFile).mockRejectedValueOnce(new Error('no printer'));
  await expect(printIncomingFile('/files/a.pdf', true)).resolves.toBeUndefined();
  expect(printFile).toHaveBeenCalledWith('/files/a.pdf');
});

test('Base64 without line breaks', () => {
  const bytes = (...values: number[]) => new Uint8Array(values);
  expect(base64ArrayBuffer(bytes(251, 255, 191).buffer)).toBe('+/+/');
  expect([bytes(), bytes(1), bytes(1, 2)].map(base64ArrayBuffer)).toEqual(['', 'AQ==', 'AQI=']);
  expect(base64ArrayBuffer(new Uint8Array(3000))).toBe('A'.repeat(4000));
});
