import { Snackbar } from '@/core/notices/snackbar';
import { printFile, printHtml } from '@/platform/print';
import { base64ArrayBuffer, printIncomingFile } from './print';

jest.mock('@/platform/print', () => ({
  printFile: jest.fn(async () => {}),
  printHtml: jest.fn(async () => {}),
}));
jest.mock('@/core/device', () => ({ ...jest.requireActual('@/core/device'), isIOS: false }));

beforeEach(() => {
  jest.clearAllMocks();
  Snackbar.dismiss();
});

/** What the address answers with. */
const answers = (status: number, ...content: number[]) => {
  globalThis.fetch = async () => new Response(Uint8Array.from(content), { status });
};
const JPEG = [0xff, 0xd8, 0xff, 0xe0];

test('a picture prints as a page of its own, which holds it', async () => {
  answers(200, ...JPEG);
  await printIncomingFile('https://files/a.jpg?x=1', false);
  expect(jest.mocked(printHtml).mock.calls[0][0]).toContain(
    'src="data:image/jpeg;base64,/9j/4A=="',
  );
  expect(printFile).not.toHaveBeenCalled();
});

test.each([
  ['has expired', () => answers(403, ...JPEG)],
  ['is out of reach', () => (globalThis.fetch = () => Promise.reject(new Error('No network')))],
  ['holds no picture that a page can show', () => answers(200, 0, 0, 0, 0x24, 0x66, 0x74)],
])('nothing prints, and the user hears of it, when an address %s', async (_, prepare) => {
  prepare();
  await printIncomingFile('https://files/a.heic', false);
  expect(printHtml).not.toHaveBeenCalled();
  expect(Snackbar.current()?.text).toBe('The file could not be read');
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
