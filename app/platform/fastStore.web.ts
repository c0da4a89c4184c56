import { browserStore } from './browserStore.web';
import type { FastStore } from './fastStore.types';

const store = browserStore('fast');

/** What no longer fits into the browser's storage; it lives as long as the page. */
const overflow = new Map<string, string>();

export const fastStore: FastStore = {
  getItem: (key) => overflow.get(key) ?? store.getItem(key),
  setItem: (key, value) => {
    overflow.delete(key);
    try {
      store.setItem(key, value);
    } catch {
      store.removeItem(key);
      overflow.set(key, value);
    }
  },
  removeItem: (key) => {
    overflow.delete(key);
    store.removeItem(key);
  },
  clear: () => {
    overflow.clear();
    store.clear();
  },
};
