import { Snackbar } from '@/core/notices/snackbar';
import { optimistic } from './optimistic';
import { testLine } from './testLine';

beforeEach(() => {
  jest.useFakeTimers();
  Snackbar.dismiss();
});

const refusal = { statusCode: 500, message: 'No' };

it.each([
  ['one press', 1, [{}], 1, [true]],
  ['one press with an accepted code', 1, [{ statusCode: 400 }], 1, [true]],
  ['one refused press', 1, [refusal], 0, [false]],
  ['one press on a broken line', 1, ['No'], 0, [false]],
  ['two quick presses', 2, [{}, {}], 2, [true, true]],
  ['three, the first refused', 3, [refusal], 0, [false, false, false]],
  ['three, the second refused', 3, [{}, refusal], 1, [true, false, false]],
])('%s', async (_name, presses, replies, stays, oks) => {
  const { call, answer, asked } = testLine<number>();
  const confirmed: number[] = [];
  let shown = 0;
  const show = (value: number) => () => {
    shown = value;
  };
  const answers = Array.from({ length: presses }, (_, before) =>
    optimistic({
      key: 'stars',
      apply: show(before + 1),
      undo: show(before),
      call: () => call(before + 1),
      confirm: () => confirmed.push(before + 1),
      accept: [200, 400],
    }),
  );
  for (const [place, reply] of replies.entries()) {
    expect([shown, asked.length]).toEqual([presses, place + 1]);
    await answer(reply);
  }
  const isKept = stays === presses;
  expect([shown, asked.length]).toEqual([stays, replies.length]);
  expect((await Promise.all(answers)).map(({ ok }) => ok)).toEqual(oks);
  expect(confirmed).toEqual(isKept ? [presses] : []);
  expect(Snackbar.current()?.text).toBe(isKept ? undefined : 'No');
});

it('lets other things neither wait for a change nor fall with it', async () => {
  const { call, answer, asked } = testLine<string>();
  const undone: string[] = [];
  for (const key of ['a', 'b']) {
    void optimistic({ key, apply: () => {}, undo: () => undone.push(key), call: () => call(key) });
  }
  expect(asked).toEqual(['a', 'b']);
  await answer(refusal, 0);
  await answer({}, 1);
  expect(undone).toEqual(['a']);
});
