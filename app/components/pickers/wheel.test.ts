import { entryAt, nearestPlace, restingPlace } from './wheel';

test.each([
  // place, entries, entry there
  [122, 123, 122],
  [123, 123, 0],
  [-1, 123, 122],
  [-124, 123, 122],
  [25, 13, 12],
])('place %d of a wheel of %d shows entry %d', (place, count, entry) => {
  expect(entryAt(place, count)).toBe(entry);
});

test.each([
  // from, to entry, entries, place
  [0, 12, 13, -1],
  [12, 0, 13, 13],
  [130, 0, 123, 123],
  [-2, 5, 31, 5],
])(
  'from place %d the short way to entry %d of %d leads to place %d',
  (from, entry, count, place) => {
    expect(nearestPlace(from, entry, count)).toBe(place);
  },
);

test('a push carries the wheel on, a slow hand leaves it at the nearest entry', () => {
  expect(restingPlace(4.4, 0)).toBe(4);
  expect(restingPlace(4.4, 0.02)).toBe(10);
  expect(restingPlace(4.4, -0.02)).toBe(-2);
});
