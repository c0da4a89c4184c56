import { fastStore } from '@/platform/fastStore';
import { persistentStore } from '@/platform/persistentStore';

export { persistentStore };

/** The JSON value kept under a key of the persistent store; null when there is none that can be read. */
export async function readJson<Value = unknown>(key: string): Promise<Value | null> {
  try {
    return JSON.parse((await persistentStore.getItem(key)) || 'null');
  } catch {
    return null;
  }
}

// The fast store: caches that are read and written at once.

export function setItem(key: string, value: object | string | null): void {
  fastStore.setItem(key, typeof value === 'object' ? JSON.stringify(value) : value);
}

export function getItem<Value = unknown>(key: string): Value | null {
  const text = fastStore.getItem(key);
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch {
    return text as Value;
  }
}

export function removeItem(key: string): void {
  fastStore.removeItem(key);
}

export function clearStorage(): void {
  fastStore.clear();
}
