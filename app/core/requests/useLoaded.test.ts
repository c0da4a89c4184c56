import { act, renderHook } from '@testing-library/react-native';
import { AppEventBus } from '@/core/eventBus';
import { Snackbar } from '@/core/notices/snackbar';
import type { LoadOptions } from './load';
import { testLine } from './testLine';
import { useLoaded } from './useLoaded';

beforeEach(() => {
  jest.useFakeTimers();
  Snackbar.dismiss();
});

function openNotes(first: string | null = 'a', options: LoadOptions = {}) {
  const line = testLine<string | null>();
  const frames: string[] = [];
  const hook = renderHook(
    (id: string | null) => {
      const load = useLoaded(
        [id],
        async (need) => {
          const reply = await need(() => line.call(id), { none: [511] });
          return reply ? (reply.note.trim() as string) : 'none';
        },
        { when: id !== null, ...options },
      );
      frames.push(`${id} ${load.face === 'ready' ? load.data : load.face}`);
      return load;
    },
    { initialProps: first },
  );
  return { ...line, ...hook, frames, reload: () => act(() => void hook.result.current.reload()) };
}

it.each([
  ['an answer', { note: 'x' }, { face: 'ready', data: 'x' }],
  ['the code for none', { statusCode: 511 }, { face: 'ready', data: 'none' }],
  ['a refusal', { statusCode: 500, message: 'No' }, { face: 'failed', message: 'No' }],
  ['a broken line', 'Network Error', { face: 'failed', message: 'Network Error' }],
  ['an unreadable reply', { note: null }, { face: 'failed', message: 'Something went wrong' }],
])('%s', async (_name, reply, load) => {
  const onFailed = jest.fn();
  const { result, answer } = openNotes('a', { onFailed });
  await answer(reply);
  expect(result.current).toMatchObject(load);
  expect(onFailed).toHaveBeenCalledTimes(load.face === 'failed' ? 1 : 0);
  expect(Snackbar.current()).toBeNull();
});

it('waits until it knows what to ask for, and never mixes the data of two keys', async () => {
  const { result, rerender, answer, asked, frames } = openNotes(null);
  rerender('a');
  await answer({ note: 'of a' });
  const changeOfA = result.current.change;
  rerender('b');
  rerender('c');
  await answer({ note: 'of c' });
  await answer({ note: 'of b' }, 1);
  act(() => changeOfA(() => 'saved for a'));
  expect(asked).toEqual(['a', 'b', 'c']);
  expect(frames.filter((frame) => !frame.endsWith('loading'))).toEqual(['a of a', 'c of c']);
});

it('tries again after a failure, and keeps its data through a refresh that fails', async () => {
  const { result, answer, reload } = openNotes();
  await answer('Network Error');
  reload();
  expect(result.current.face).toBe('loading');
  await answer({ note: 'x' });
  reload();
  expect(result.current).toMatchObject({ data: 'x', isRefreshing: true });
  await answer('Network Error');
  expect(result.current).toMatchObject({ data: 'x', isRefreshing: false });
  expect(Snackbar.current()?.text).toBe('Network Error');
});

it('does not let a refresh from before a save undo it', async () => {
  const { result, answer, reload } = openNotes();
  await answer({ note: 'old' });
  reload();
  act(() => result.current.change(() => 'saved'));
  await answer({ note: 'old' }, 1);
  expect(result.current).toMatchObject({ data: 'saved' });
});

it('fails as a whole when one of several calls does', async () => {
  const { call, answer } = testLine<string>();
  const { result } = renderHook(() =>
    useLoaded([], (need) => Promise.all([need(() => call('drugs')), need(() => call('vitals'))])),
  );
  await answer({}, 0);
  expect(result.current.face).toBe('loading');
  await answer({ statusCode: 500, message: 'No vitals' }, 1);
  expect(result.current).toMatchObject({ face: 'failed', message: 'No vitals' });
});

it('leaves nothing behind with its screen: no loader, no message, no request', async () => {
  const shown: boolean[] = [];
  AppEventBus.addListener('changeLoadingEffect', ({ isVisible }) => shown.push(isVisible));
  const onFailed = jest.fn();
  const { unmount, answer, reload, asked } = openNotes('a', { loader: 'busy', onFailed });
  unmount();
  await answer('Network Error');
  reload();
  expect([shown, asked]).toEqual([[true, false], ['a']]);
  expect(onFailed).not.toHaveBeenCalled();
});
