import { counted, isWriteAwaited, noteCover } from '@/services/unanswered';
import { endWait, whileWaiting } from './waiting';

const read = { method: 'POST', url: 'https://practice/api/doctor/get-receipt-details-by-id' };
const write = { method: 'POST', url: 'https://practice/api/doctor/mark-no-show' };

it.each([
  ['a reading', read, false],
  ['a change', write, true],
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
