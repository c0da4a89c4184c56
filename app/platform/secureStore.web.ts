import type { SecureStore } from './secureStore.types';

/**
 * A browser has no credential store. Here the token lies in its database, encrypted with a key that the
 * browser keeps and never gives out. Without a database (unit tests) it lies in memory.
 */

const hasDatabase = typeof indexedDB !== 'undefined' && globalThis.crypto?.subtle !== undefined;

interface Entry {
  key: CryptoKey;
  iv: Uint8Array<ArrayBuffer>;
  sealed: ArrayBuffer;
}

let tokenInMemory: string | null = null;

function finished<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

async function withStore<Result>(work: (store: IDBObjectStore) => IDBRequest<Result>) {
  const opening = indexedDB.open('credentials', 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore('entries');
  const database = await finished(opening);
  try {
    const store = database.transaction('entries', 'readwrite').objectStore('entries');
    return await finished(work(store));
  } finally {
    database.close();
  }
}

export const getToken: SecureStore['getToken'] = async () => {
  if (!hasDatabase) return tokenInMemory;
  const entry: Entry | undefined = await withStore((store) => store.get('token'));
  if (!entry) return null;
  const { key, iv, sealed } = entry;
  return new TextDecoder().decode(
    await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, sealed),
  );
};

export const setToken: SecureStore['setToken'] = async (token) => {
  if (!hasDatabase) {
    tokenInMemory = token;
    return;
  }
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const text = new TextEncoder().encode(token);
  const sealed = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, text);
  await withStore((store) => store.put({ key, iv, sealed } satisfies Entry, 'token'));
};

export const removeToken: SecureStore['removeToken'] = async () => {
  if (!hasDatabase) tokenInMemory = null;
  else await withStore((store) => store.delete('token'));
};
