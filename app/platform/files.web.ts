import type { Files } from './files.types';
import { mimeTypeOf } from './mimeTypes';
import { device } from './testDevice.web';

const TARGET = '/Download';
const TEMPORARY = '/cache';

const files = new Map<string, Blob>();

function blobOf(path: string, content: BlobPart): Blob {
  const type = mimeTypeOf(path);
  return new Blob([content], { type: type === '*/*' ? 'application/octet-stream' : type });
}

/** Gives the browser a file as a download of the page. */
function save(path: string, content: Blob): void {
  device.record.saved.push(path);
  if (typeof document === 'undefined') return;
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = path.slice(path.lastIndexOf('/') + 1);
  link.click();
  // The browser reads the content after the click has returned.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

function put(path: string, content: Blob): void {
  files.set(path, content);
  if (path.startsWith(`${TARGET}/`)) save(path, content);
}

/** A file of ours, or what a picker gave an address for. */
async function contentOf(path: string): Promise<Blob | null> {
  const file = files.get(path);
  if (file) return file;
  if (!/^(blob:|data:)/.test(path)) return null;
  return fetch(path).then(
    (answer) => answer.blob(),
    () => null,
  );
}

async function existing(path: string): Promise<Blob> {
  const content = await contentOf(path);
  if (!content) throw new Error('There is no such file');
  return content;
}

/** Gives the browser a file that need not lie in the target folder. */
export async function saveFile(path: string): Promise<void> {
  save(path, await existing(path));
}

/** Takes in a file that another feature of the browser side has made. */
export const keepFile = (path: string, content: BlobPart): void => put(path, blobOf(path, content));

/** An address under which the page can show a file; other addresses stay as they are. */
export function addressOfFile(path: string): string {
  const file = files.get(path);
  return file ? URL.createObjectURL(file) : path;
}

export const targetFolder: Files['targetFolder'] = () => TARGET;

export const temporaryFolder: Files['temporaryFolder'] = () => TEMPORARY;

export const removeTemporaryFiles: Files['removeTemporaryFiles'] = async () => {
  for (const path of files.keys()) if (path.startsWith(`${TEMPORARY}/`)) files.delete(path);
};

/** They end with the page. */
export const removeOldCopies: Files['removeOldCopies'] = async () => {};

export const writeText: Files['writeText'] = async (path, text) => put(path, blobOf(path, text));

export const writeBase64: Files['writeBase64'] = async (path, base64) => {
  const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
  put(path, blobOf(path, bytes));
};

export const downloadFile: Files['downloadFile'] = async (url, path) => {
  const answer = await fetch(url);
  if (answer.status === 200) put(path, blobOf(path, await answer.arrayBuffer()));
  return answer.status;
};

export const moveFile: Files['moveFile'] = async (from, to) => {
  const content = await existing(from);
  files.delete(from);
  put(to, content);
};

export const removeFile: Files['removeFile'] = async (path) => void files.delete(path);

export const statFile: Files['statFile'] = async (path) => {
  const content = await contentOf(path);
  return content && { size: content.size };
};

export const readBase64: Files['readBase64'] = async (path) => {
  const bytes = new Uint8Array(await (await existing(path)).arrayBuffer());
  let text = '';
  // One call with all of it would have too many arguments.
  for (let start = 0; start < bytes.length; start += 8192) {
    text += String.fromCharCode(...bytes.subarray(start, start + 8192));
  }
  return btoa(text);
};

export const openFile: Files['openFile'] = async (path) => {
  const content = await existing(path);
  device.record.opened.push(path);
  // Anything else the browser would only download once more, or run as a page of ours.
  const canBeShown = /^(application\/pdf|image\/(?!svg)|text\/plain)/.test(content.type);
  if (typeof document !== 'undefined' && canBeShown) {
    window.open(URL.createObjectURL(content), '_blank', 'noopener');
  }
};
