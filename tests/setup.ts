import { msOf } from '../backend/dates';
import { START, shiftDate } from './clock';

// For the application and for a backend in the same process alike.
shiftDate({ offset: msOf(START) - Date.now() });

/** What the browser side of `app/platform` expects of a browser. */
const values = new Map<string, string>();

const localStorage = {
  getItem: (key: string) => values.get(key) ?? null,
  setItem: (key: string, value: string) => void values.set(key, String(value)),
  removeItem: (key: string) => void values.delete(key),
  clear: () => values.clear(),
  key: (index: number) => [...values.keys()][index] ?? null,
  get length() {
    return values.size;
  },
};

Object.assign(globalThis, { localStorage });
