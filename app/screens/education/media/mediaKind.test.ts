import { isFull, isTooLong, mediaKind } from './mediaKind';

test.each([
  ['Image', ['png', 'image/heic', 'JPG']],
  ['Audio', ['audio/mpeg', 'audio/mp4', 'audio/x-m4a', 'audio/wav']],
  ['Video', ['mp4', 'video/mp4', 'video/quicktime']],
  ['PDF', ['application/pdf']],
  [undefined, ['text/plain', '', null]],
])('%s: %j', (kind, types) => {
  expect(types.map(mediaKind)).toEqual(types.map(() => kind));
});

test('a recording may be as large as still rounds to 20 MB', () => {
  expect([20_971_520, 21_495_807, 21_495_808].map(isTooLong)).toEqual([false, false, true]);
});

test('a recording that the camera has ended by itself is known by its size', () => {
  const [android, iOS] = [0.95, 1].map((part) => part * 20_971_520 - 1000);
  expect([android, iOS].map(isFull)).toEqual([true, true]);
});
