import { fastStore } from '@/platform/fastStore';
import { persistentStore as deviceStore } from '@/platform/persistentStore';
import { clearStorage, getItem, persistentStore, readJson, removeItem, setItem } from './storage';

describe('the fast store', () => {
  const day = new Date('2024-01-05T18:30:00.000Z');

  it.each([
    ['a record', { user_id: '12', list: [1, null] }, { user_id: '12', list: [1, null] }],
    ['a list', [], []],
    ['a date, which comes back as its text', day, day.toISOString()],
    ['null', null, null],
    ['a plain text', 'abc', 'abc'],
    ['an empty text, which counts as nothing', '', null],
  ])('gives back %s', (_name, value, expected) => {
    setItem('key', value);
    expect(getItem('key')).toEqual(expected);
  });

  it('forgets what is removed or cleared, and leaves the persistent store alone', async () => {
    await persistentStore.setItem('kept', '1');
    setItem('first', 'a');
    setItem('second', 'b');
    removeItem('first');
    expect([getItem('first'), getItem('second')]).toEqual([null, 'b']);
    clearStorage();
    expect(getItem('second')).toBeNull();
    expect(await persistentStore.getItem('kept')).toBe('1');
  });
});

it('reads a damaged or missing JSON value as nothing', async () => {
  await persistentStore.setItem('damaged', '{"user_id":');
  expect([await readJson('damaged'), await readJson('missing')]).toEqual([null, null]);
});

it('reads on a device without room what could not be kept, until it is cleared', async () => {
  for (const store of [fastStore, deviceStore]) {
    store.setItem('key', '"old"');
    jest.spyOn(store, 'setItem').mockImplementation(() => {
      throw new Error('No room');
    });
  }
  setItem('key', '"new"');
  await expect(persistentStore.setItem('key', '"new"')).rejects.toThrow('No room');
  expect([getItem('key'), await readJson('key')]).toEqual(['new', 'new']);
  // The next start must not take an old cache for a new one.
  expect(fastStore.getItem('key')).toBeNull();
  clearStorage();
  await persistentStore.clear();
  expect([getItem('key'), await readJson('key')]).toEqual([null, null]);
  jest.restoreAllMocks();
});
