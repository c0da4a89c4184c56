import { browserStore } from './browserStore.web';
import type { PersistentStore } from './persistentStore.types';

const store = browserStore('persistent');

/** Each request is done when it is issued, so they are served in order. */
export const persistentStore: PersistentStore = {
  getItem: async (key) => store.getItem(key),
  setItem: async (key, value) => store.setItem(key, value),
  removeItem: async (key) => store.removeItem(key),
  clear: async () => store.clear(),
};
