import { AppEventBus } from '@/core/eventBus';
import { Snackbar } from '@/core/notices/snackbar';
import { ask, meaningOf, Newest, saysNone, saysNoneBooked } from './ask';

const answers = (reply: object) => async () => ({ statusCode: 200, ...reply });
const fails = (reason: unknown) => () => Promise.reject(reason);

const loader: boolean[] = [];
AppEventBus.addListener('changeLoadingEffect', ({ isVisible }) => loader.push(isVisible));

beforeEach(() => {
  jest.useFakeTimers();
  loader.length = 0;
  Snackbar.dismiss();
});

it.each([
  ['an answer', answers({ message: 'Saved' }), {}, { ok: true, message: 'Saved' }, undefined],
  ['a code written as a text', answers({ statusCode: '200' }), {}, { ok: true }, undefined],
  ['a refusal', answers({ statusCode: 510, message: 'Too late' }), {}, { ok: false }, 'Too late'],
  ['an accepted refusal', answers({ statusCode: 204 }), { accept: [204] }, { ok: true }, undefined],
  ['a broken line', fails('Network Error'), {}, { ok: false }, 'Network Error'],
  ['a refusal without a word', answers({ statusCode: 1 }), { fallback: 'No' }, { ok: false }, 'No'],
  ['a silent caller', fails('Network Error'), { say: false }, { ok: false }, undefined],
])('%s', async (_name, call, options, answer, said) => {
  await expect(ask(call, { loader: 'busy', ...options })).resolves.toMatchObject(answer);
  expect(loader).toEqual([true, false]);
  expect(Snackbar.current()?.text).toBe(said);
});

it.each([
  [{ statusCode: '200' }, 'done'],
  [{ statusCode: 204 }, 'none'],
  // HTTP 204 has no body.
  ['', 'none'],
  [{ statusCode: 404 }, 'refused'],
  [{ statusCode: 509 }, 'refused'],
  [{ statusCode: 401 }, 'failed'],
  [{ statusCode: 403 }, 'failed'],
  [{ statusCode: 500 }, 'failed'],
  [{ statusCode: 503 }, 'failed'],
  ['<html>Welcome to our hotel</html>', 'unanswered'],
  [undefined, 'unanswered'],
])('%j means %s', (reply, meaning) => expect(meaningOf(reply)).toBe(meaning));

it.each([
  [404, [true, true]],
  [503, [false, true]],
  [500, [false, false]],
])('%s says that there is none, or none booked: %j', (statusCode, says) =>
  expect([saysNone, saysNoneBooked].map((test) => test({ statusCode }))).toEqual(says),
);

it('says nothing of what a newer request has overtaken, and leaves no loader behind', async () => {
  const newest = new Newest();
  const first = ask(fails('Operation canceled by the user.'), { loader: 'busy', newest });
  const second = ask(answers({}), { loader: 'busy', newest });
  expect([await first, await second]).toMatchObject([{ overtaken: true }, { ok: true }]);
  expect(loader).toEqual([true, true, false]);

  const abandoned = ask(fails('Operation canceled by the user.'), { loader: 'busy', newest });
  newest.cancel();
  expect(await abandoned).toMatchObject({ overtaken: true });
  expect(loader.at(-1)).toBe(false);
  expect(Snackbar.current()).toBeNull();
});
