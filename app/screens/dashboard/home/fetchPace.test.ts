import { FetchPace } from './fetchPace';

/** On this day there is nobody whose appointments could be asked for. */
const NOBODY = 4;

let day = 0;
let fetched: [at: number, day: number][] = [];
let start = 0;
let pace: FetchPace;

/** Moves to a time, in milliseconds from the start, and then chooses another day. */
function choose(at: number, isFromArrow: boolean): void {
  jest.advanceTimersByTime(start + at - Date.now());
  day += 1;
  pace.change(isFromArrow);
}

beforeEach(() => {
  jest.useFakeTimers();
  start = Date.now();
  day = 0;
  fetched = [];
  pace = new FetchPace(
    () => fetched.push([Date.now() - start, day]),
    () => (day === NOBODY ? undefined : String(day)),
  );
});
afterEach(() => jest.useRealTimers());

it.each([
  [
    'one fetch for a series of arrows, for the day on which they rest',
    [
      [0, true],
      [100, true],
    ],
    [[300, 2]],
  ],
  [
    'a day that is chosen while the lock is up comes when it falls, and only the latest',
    [
      [0, false],
      [400, false],
      [1000, true],
    ],
    [
      [0, 1],
      [1500, 3],
    ],
  ],
  [
    'nothing is fetched while nobody is chosen, and the next choice doesn’t wait for that',
    [
      [0, false],
      [100, false],
      [200, false],
      [300, false],
      [1600, false],
    ],
    [
      [0, 1],
      [1600, 5],
    ],
  ],
  [
    'after the lock a choice is fetched at once',
    [
      [0, false],
      [1600, false],
    ],
    [
      [0, 1],
      [1600, 2],
    ],
  ],
] as [string, [number, boolean][], [number, number][]][])('%s', (_, choices, expected) => {
  for (const [at, isFromArrow] of choices) choose(at, isFromArrow);
  jest.advanceTimersByTime(10_000);
  expect(fetched).toEqual(expected);
});

it('fetches nothing for a home that has closed', () => {
  choose(0, false);
  choose(100, false);
  pace.stop();
  jest.advanceTimersByTime(10_000);
  expect(fetched).toEqual([[0, 1]]);
});

it.each([
  ['a day that was left and came back under the lock', [2, 1], false, 2],
  ['the same day, chosen again after its answer was dropped', [1], true, 2],
  ['not the same day while its answer is there', [1], false, 1],
])('fetches once more: %s', (_, days, isMissing, count) => {
  choose(0, false);
  for (day of days) pace.change(true, isMissing);
  jest.advanceTimersByTime(10_000);
  expect(fetched.map(([, each]) => each)).toEqual(Array(count).fill(1));
});
