import { Platform, Share } from 'react-native';
import BlobUtil from 'react-native-blob-util';
import type { Files } from './files.types';
import { mimeTypeOf } from './mimeTypes';
import { openSystemWindow } from './systemWindow';

const { fs } = BlobUtil;
const isAndroid = Platform.OS === 'android';

/** Pickers answer with addresses ("file:///..."), in which a blank is "%20". */
function plainPath(pathOrAddress: string): string {
  return pathOrAddress.startsWith('file://')
    ? decodeURIComponent(pathOrAddress.slice('file://'.length))
    : pathOrAddress;
}

/** Tells Android's list of downloads about a file; newer versions find it by themselves. */
async function announce(path: string): Promise<void> {
  if (!isAndroid || !path.startsWith(targetFolder())) return;
  await fs.scanFile([{ path, mime: mimeTypeOf(path) }]).catch(() => {});
}

export const targetFolder: Files['targetFolder'] = () =>
  isAndroid ? fs.dirs.LegacyDownloadDir : fs.dirs.DocumentDir;

export const temporaryFolder: Files['temporaryFolder'] = () => fs.dirs.CacheDir;

const beside = (folder: string, name: string) =>
  `${folder.slice(0, folder.lastIndexOf('/'))}/${name}`;

/** Where the viewers, pickers, the camera and the cropper leave their copies. */
function foldersOfCopies(): string[] {
  const { CacheDir, DocumentDir, PictureDir, SDCardDir } = fs.dirs;
  if (!isAndroid) return [CacheDir, beside(DocumentDir, 'tmp')];
  // These two are the application's own too, and have no name while their storage is away.
  return [CacheDir, PictureDir, SDCardDir && beside(SDCardDir, 'cache')].filter(Boolean);
}

/** The fonts in use, the fast store, and crash reports that are yet to be sent. */
const NO_COPIES = /^(ExponentAsset-|mmkv$)|crashlytics/i;

export const removeTemporaryFiles: Files['removeTemporaryFiles'] = async () => {
  await Promise.allSettled(
    foldersOfCopies().map(async (folder) => {
      const names = (await fs.ls(folder)).filter((name) => !NO_COPIES.test(name));
      await Promise.allSettled(names.map((name) => fs.unlink(`${folder}/${name}`)));
    }),
  );
};

const COPY = /\.(pdf|jpe?g|png|heic|webp|mp4|mov|m4a|aac|3gp|html?|csv|docx?)$/i;
const DAY_MS = 86_400_000;

async function removeOldIn(folder: string, mayHaveFolders: boolean): Promise<void> {
  const names = await fs.ls(folder);
  await Promise.allSettled(
    names.map(async (name) => {
      const path = `${folder}/${name}`;
      if (!COPY.test(name)) {
        if (mayHaveFolders) await removeOldIn(path, false);
        return;
      }
      const { lastModified } = await fs.stat(path);
      if (lastModified < Date.now() - DAY_MS) await fs.unlink(path);
    }),
  );
}

export const removeOldCopies: Files['removeOldCopies'] = async () => {
  // The packages put theirs into folders of their own.
  await Promise.allSettled(foldersOfCopies().map((folder) => removeOldIn(folder, true)));
};

export const writeText: Files['writeText'] = async (path, text) => {
  await fs.writeFile(path, text, 'utf8');
  await announce(path);
};

export const writeBase64: Files['writeBase64'] = async (path, base64) => {
  await fs.writeFile(path, base64, 'base64');
  await announce(path);
};

let downloads = 0;

export const downloadFile: Files['downloadFile'] = async (url, path) => {
  // Two that run side by side, for a second press say, would write into each other's file.
  downloads += 1;
  const partial = `${path}.${downloads}.part`;
  try {
    const answer = await BlobUtil.config({ path: partial }).fetch('GET', url);
    const { status } = answer.info();
    if (status === 200) await moveFile(partial, path);
    return status;
  } finally {
    await removeFile(partial).catch(() => {});
  }
};

export const moveFile: Files['moveFile'] = async (from, to) => {
  // iOS moves onto no existing file.
  if (!isAndroid) await removeFile(to);
  await fs.mv(plainPath(from), to);
  await announce(to);
};

export const removeFile: Files['removeFile'] = async (path) => {
  const file = plainPath(path);
  if (await fs.exists(file)) await fs.unlink(file);
};

export const statFile: Files['statFile'] = async (path) => {
  const file = plainPath(path);
  if (!(await fs.exists(file))) return null;
  return { size: Number((await fs.stat(file)).size) };
};

export const readBase64: Files['readBase64'] = (path) => fs.readFile(plainPath(path), 'base64');

/** As an address, in which every character of a name stands for itself. */
export const addressOfPath = (path: string): string =>
  `file://${path.split('/').map(encodeURIComponent).join('/')}`;

export const openFile: Files['openFile'] = async (path) => {
  const file = plainPath(path);
  // Given a title for the chooser, the package drops a flag without which Android opens nothing.
  if (isAndroid) await BlobUtil.android.actionViewIntent(file, mimeTypeOf(file));
  // The package's viewer doesn't come up while anything else is open, and never tells of its end.
  else await openSystemWindow(() => Share.share({ url: addressOfPath(file) }));
};
