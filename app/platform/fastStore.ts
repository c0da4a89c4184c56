import { Platform } from 'react-native';
import { createMMKV, type MMKV } from 'react-native-mmkv';
import type { FastStore } from './fastStore.types';
import { removeFile, targetFolder, temporaryFolder } from './files';

/** On iOS the package's own place lies in the folder that users see and backups take along. */
function openStore(): MMKV {
  if (Platform.OS !== 'ios') return createMMKV();
  const opened = createMMKV({ id: 'caches', path: `${temporaryFolder()}/mmkv` });
  // Earlier versions had it there, and the package makes that folder at each start.
  removeFile(`${targetFolder()}/mmkv`).catch(() => {});
  return opened;
}

let opened: MMKV | undefined;

function store(): MMKV {
  opened ??= openStore();
  return opened;
}

export const fastStore: FastStore = {
  getItem: (key) => store().getString(key) ?? null,
  setItem: (key, value) => store().set(key, value),
  removeItem: (key) => void store().remove(key),
  clear: () => store().clearAll(),
};
