import { Platform } from 'react-native';

/** The phone's files, by their full path. */
export const disk = new Map<string, Buffer>();

/** When a file was written, in milliseconds; now for those that aren't listed. */
export const written = new Map<string, number>();

export const folders =
  Platform.OS === 'android'
    ? {
        CacheDir: '/data/noverra/cache',
        DocumentDir: '/data/noverra/files',
        PictureDir: '/storage/noverra/files/Pictures',
        SDCardDir: '/storage/noverra/files',
        LegacyDownloadDir: '/storage/Download',
      }
    : { CacheDir: '/noverra/Library/Caches', DocumentDir: '/noverra/Documents' };

const within = (path: string) =>
  [...disk.keys()].filter((file) => file === path || file.startsWith(`${path}/`));

type Done = (error: string | null, ...answer: unknown[]) => void;

function copy(from: string, to: string, done: Done): void {
  const content = disk.get(from);
  if (content) disk.set(to, content);
  done(content ? null : 'No such file', true);
}

/** The native module of the file package, as far as the application uses it. */
export const fileModule = {
  getConstants: () => folders,
  exists: (path: string, done: (exists: boolean) => void) => done(within(path).length > 0),
  stat: (path: string, done: Done) =>
    done(disk.has(path) ? null : 'No such file', {
      size: disk.get(path)?.length,
      lastModified: written.get(path) ?? Date.now(),
    }),
  ls: async (folder: string) => [
    ...new Set(within(folder).map((file) => file.slice(folder.length + 1).split('/')[0])),
  ],
  unlink(path: string, done: Done) {
    for (const file of within(path)) disk.delete(file);
    done(null, true);
  },
  cp: copy,
  mv(from: string, to: string, done: Done) {
    copy(from, to, done);
    disk.delete(from);
  },
  async writeFile(path: string, encoding: BufferEncoding, content: string) {
    disk.set(path, Buffer.from(content, encoding));
  },
  readFile: async (path: string, encoding: BufferEncoding) => disk.get(path)?.toString(encoding),
  async fetchBlob(options: { path: string }, _task: string, method: string, ...rest: unknown[]) {
    const [url, , , done] = rest as [string, unknown, unknown, Done];
    disk.set(options.path, Buffer.alloc(0));
    try {
      const answer = await fetch(url, { method });
      const content = Buffer.from(await answer.arrayBuffer());
      // Who moves the file meanwhile takes along what is yet to be written.
      if (disk.has(options.path)) disk.set(options.path, content);
      done(null, 'path', options.path, { status: answer.status, headers: {} });
    } catch {
      done('The request failed');
    }
  },
};
