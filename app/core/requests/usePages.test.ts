import { act, renderHook } from '@testing-library/react-native';
import { Snackbar } from '@/core/notices/snackbar';
import type { ServiceReply } from '@/services/request';
import { saysNone } from './ask';
import { testLine } from './testLine';
import { usePages } from './usePages';
import { useSettled } from './useSettled';

beforeEach(() => {
  jest.useFakeTimers();
  Snackbar.dismiss();
});

type Row = { id: string; isLiked?: boolean };

/** A row for each letter. */
const page = (ids: string, rest = {}) => ({ rows: [...ids].map((id) => ({ id })), ...rest });

function openList(firstPage?: 0 | 1) {
  const line = testLine<string>();
  const hook = renderHook(
    (text: string) => {
      const search = useSettled(text, text ? 500 : 0);
      return usePages<Row, number>([search], {
        firstPage,
        idOf: ({ id }) => id,
        load: async (number, need) => {
          const reply = await need(() => line.call(search + number), { none: [400] });
          if (!reply) return { rows: [] };
          return { rows: reply.rows, total: reply.total, isLast: reply.isLast, facts: reply.sum };
        },
      });
    },
    { initialProps: '' },
  );
  const { result } = hook;
  return {
    ...line,
    ...hook,
    ids: () => result.current.rows.map(({ id }) => id).join(''),
    more: () => act(() => void result.current.more()),
    reload: () => act(() => void result.current.reload()),
  };
}

it.each([
  ['at its total', page('cd', { total: 4 }), 'abcd', 'none'],
  ['at a page that says so', page('cd', { isLast: true }), 'abcd', 'none'],
  ['at an empty page, whatever the total', page('', { total: 9 }), 'ab', 'none'],
  ['at the code for none', { statusCode: 400 }, 'ab', 'none'],
  ['at a page with nothing new', page('ab'), 'ab', 'none'],
  ['not at rows that came before', page('bcc'), 'abc', 'unasked'],
  ['not at a refusal', { statusCode: 500 }, 'ab', 'failed'],
  ['not at a reply without rows', {}, 'ab', 'failed'],
])('a list ends %s', async (_name, second, rows, next) => {
  const { result, answer, more, ids } = openList();
  await answer(page('ab', { sum: 700 }));
  more();
  await answer(second);
  expect(ids()).toBe(rows);
  expect(result.current).toMatchObject({ face: 'ready', next, facts: 700 });
});

it.each([
  [
    { statusCode: 400, message: 'No visits yet' },
    { face: 'ready', message: 'No visits yet' },
  ],
  [{ statusCode: 204 }, { face: 'ready', message: undefined }],
  [
    { statusCode: 401, message: 'Not now' },
    { face: 'failed', message: 'Not now' },
  ],
  [
    { statusCode: 202, rows: [{ id: 'a' }] },
    { face: 'ready', rows: [{ id: 'a' }] },
  ],
])('where no code is agreed for "there is none", %j gives %j', async (reply, state) => {
  const { call, answer } = testLine<number>();
  const hasRows = ({ rows }: ServiceReply) => Array.isArray(rows);
  const { result } = renderHook(() =>
    usePages<Row>([], {
      idOf: ({ id }) => id,
      load: async (number, need) => ({
        rows: (await need(() => call(number), { accept: hasRows, none: saysNone }))?.rows ?? [],
      }),
    }),
  );
  await answer(reply);
  expect(result.current).toMatchObject({ rows: [], ...state });
});

it('asks for each page once, and again only for one that failed', async () => {
  const { result, answer, more, reload, asked, ids } = openList(0);
  more();
  await answer('Network Error');
  expect(result.current).toMatchObject({ face: 'failed', message: 'Network Error' });
  more();
  reload();
  await answer(page('ab', { total: 3 }));
  more();
  more();
  await answer('Network Error');
  more();
  await answer(page('c'));
  more();
  expect([ids(), asked]).toEqual(['abc', ['0', '0', '1', '1']]);
});

it('drops a page from before a refresh, and keeps its rows when a refresh fails', async () => {
  const { answer, more, reload, asked, ids } = openList();
  await answer(page('ab'));
  more();
  reload();
  more();
  await answer(page('xa'));
  await answer(page('cd'), 1);
  reload();
  await answer('Network Error');
  expect([ids(), Snackbar.current()?.text]).toEqual(['xa', 'Network Error']);
  more();
  expect(asked).toEqual(['1', '2', '1', '1', '2']);
});

it('searches when the typing rests, and clears at once', async () => {
  const { rerender, answer, asked, ids } = openList();
  await answer(page('ab'));
  for (const text of ['r', 'ra', 'rao']) {
    rerender(text);
    act(() => jest.advanceTimersByTime(text === 'rao' ? 500 : 400));
  }
  expect(ids()).toBe('');
  rerender('');
  rerender('m');
  await answer(page('ab'));
  await answer(page('r'), 1);
  expect([ids(), asked]).toEqual(['ab', ['1', 'rao1', '1']]);
});

it('changes one row alone, and puts a removed one back in its place', async () => {
  const { result, answer, ids } = openList();
  await answer(page('abc', { total: 3 }));
  const [first] = result.current.rows;
  act(() => result.current.change('b', { isLiked: true }));
  let putBack = () => {};
  act(() => {
    putBack = result.current.remove('b');
  });
  expect([ids(), result.current.total]).toEqual(['ac', 2]);
  act(putBack);
  expect(result.current).toMatchObject({ total: 3, rows: [{}, { id: 'b', isLiked: true }, {}] });
  expect(result.current.rows[0]).toBe(first);
});

it('skips no row that a removal has moved to an earlier page', async () => {
  const { result, answer, more, asked, ids } = openList();
  await answer(page('ab', { total: 4 }));
  act(() => void result.current.remove('a'));
  more();
  await answer(page('bc', { total: 3 }));
  more();
  await answer(page('d', { total: 3 }));
  expect([ids(), asked, result.current.next]).toEqual(['bcd', ['1', '1', '2'], 'none']);
});
