import { counted, isWriteAwaited, noteCover } from '@/services/unanswered';
import { endWait, whileWaiting } from './waiting';

const read = { method: 'POST', url: 'https://practice/api/doctor/get-receipt-details-by-id' };
const write = { method: 'POST', url: 'https://practice/api/doctor/mark-no-show' };

it.each([
  ['a reading', read, false],
  ['a change', write, true],
  ['a change at "next-api"', { ...write, url: write.url.replace('practice', 'next-api') }, true],
])('whoever waits for %s under the loader', async (_name, request, isHeld) => {
  let answer = (_text: string) => {};
  const heard = jest.fn();
  noteCover(true);
  const reply = counted(request, () => new Promise<string>((resolve) => (answer = resolve)));
  void whileWaiting(reply).then(heard);
  // Some other answer lifts the loader, which is not counted.
  noteCover(false);
  expect(isWriteAwaited()).toBe(isHeld);

  // Gone all the same, after a while: what was changed still has to be followed up.
  endWait();
  answer('done');
  await reply;
  expect(isWriteAwaited()).toBe(false);
  await Promise.resolve().then(() => {});
  await new Promise(process.nextTick);
  expect(heard.mock.calls).toEqual(isHeld ? [['done']] : []);
});

it.each([
  ['has just begun', 0, true],
  ['has been saving in the background', 5000, false],
])('a loader that comes up over a change that %s', async (_name, ageMs, isHeld) => {
  let answer = () => {};
  const now = jest.spyOn(Date, 'now').mockReturnValue(100_000);
  const reply = counted(write, () => new Promise<void>((resolve) => (answer = resolve)));
  now.mockReturnValue(100_000 + ageMs);
  noteCover(true);
  noteCover(false);
  expect(isWriteAwaited()).toBe(isHeld);
  answer();
  await reply;
  now.mockRestore();
});
