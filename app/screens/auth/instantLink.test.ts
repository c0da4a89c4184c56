import { isLinkExpired } from './instantLink';

const now = Date.parse('2024-01-05T20:15:01Z');

test.each([
  ['2024-01-05 20:00:00', true],
  ['2024-01-05 20:00:00.123456+00:00', true],
  ['2024-01-05 20:00:02+00:00', false],
  [undefined, false],
  ['soon', false],
])('the link made at %s has had its time: %s', (madeAt, isOver) => {
  expect(isLinkExpired(madeAt, now)).toBe(isOver);
});
