import { fastStore } from '@/platform/fastStore';
import { persistentStore as deviceStore } from '@/platform/persistentStore';
import type { PersistentStore } from '@/platform/persistentStore.types';

/** What a device without room refuses to keep can be read all the same until the application ends. */
const unkept = new Map<string, string>();
const unkeptCaches = new Map<string, string>();

export const persistentStore: PersistentStore = {
  getItem: async (key) => unkept.get(key) ?? deviceStore.getItem(key),
  /** Rejects when the value will not outlive the application. */
  async setItem(key, text) {
    unkept.set(key, text);
    await deviceStore.setItem(key, text);
    if (unkept.get(key) === text) unkept.delete(key);
  },
  removeItem(key) {
    unkept.delete(key);
    return deviceStore.removeItem(key);
  },
  clear() {
    unkept.clear();
    return deviceStore.clear();
  },
};

/** The JSON value kept under a key of the persistent store; null when there is none that can be read. */
export async function readJson<Value = unknown>(key: string): Promise<Value | null> {
  try {
    return JSON.parse((await persistentStore.getItem(key)) || 'null');
  } catch {
    return null;
  }
}

/** For what the application goes on with, whether or not it can be kept. */
export const writeJson = (key: string, value: unknown): Promise<void> =>
  persistentStore.setItem(key, JSON.stringify(value)).catch(() => {});

// The fast store: caches that are read and written at once.

export function setItem(key: string, value: object | string | null): void {
  const text = typeof value === 'object' ? JSON.stringify(value) : value;
  unkeptCaches.delete(key);
  try {
    fastStore.setItem(key, text);
  } catch {
    // What stood there before would be found again after the next start.
    fastStore.removeItem(key);
    unkeptCaches.set(key, text);
  }
}

export function getItem<Value = unknown>(key: string): Value | null {
  const text = unkeptCaches.get(key) ?? fastStore.getItem(key);
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch {
    return text as Value;
  }
}

export function removeItem(key: string): void {
  unkeptCaches.delete(key);
  fastStore.removeItem(key);
}

export function clearStorage(): void {
  unkeptCaches.clear();
  fastStore.clear();
}
