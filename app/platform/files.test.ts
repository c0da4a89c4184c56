import { downloadFile, readBase64, statFile } from './files';

const mockFiles = new Map<string, string>();
const mockAnswer = { status: 200, body: '' };

jest.mock('react-native-blob-util', () => ({
  __esModule: true,
  default: {
    fs: {
      dirs: { DocumentDir: '/documents', CacheDir: '/cache' },
      exists: async (path: string) => mockFiles.has(path),
      unlink: async (path: string) => void mockFiles.delete(path),
      stat: async (path: string) => ({ size: mockFiles.get(path)?.length }),
      readFile: async (path: string) => mockFiles.get(path),
      mv: async (from: string, to: string) => {
        if (mockFiles.has(to)) throw new Error('There is a file already');
        mockFiles.set(to, mockFiles.get(from) ?? '');
        mockFiles.delete(from);
      },
    },
    config: ({ path }: { path: string }) => ({
      fetch: async () => {
        mockFiles.set(path, mockAnswer.body);
        if (mockAnswer.status === 0) throw new Error('The line dropped');
        return { info: () => ({ status: mockAnswer.status }) };
      },
    }),
  },
}));

it.each([
  ['takes the place of the old file when it is whole', 200, 'new', 'new'],
  ['leaves the old file when it is refused', 403, 'denied', 'old'],
  ['leaves the old file when the line drops', 0, 'ne', 'old'],
])('a download %s', async (_name, status, body, expected) => {
  mockFiles.clear();
  mockFiles.set('/documents/report.csv', 'old');
  Object.assign(mockAnswer, { status, body });
  await downloadFile('https://files.example/report', '/documents/report.csv').catch(() => {});
  expect([...mockFiles]).toEqual([['/documents/report.csv', expected]]);
});

it('finds a file by the address that a picker gave', async () => {
  mockFiles.set('/cache/scan 1.pdf', 'UERG');
  expect(await readBase64('file:///cache/scan%201.pdf')).toBe('UERG');
  expect([await statFile('/cache/scan 1.pdf'), await statFile('/cache/other.pdf')]).toEqual([
    { size: 4 },
    null,
  ]);
});
