import { layersOf, sideOfRelease } from './deckRules';

test('a card is thrown only from beyond 120 points', () => {
  expect([120, 121, -120, -121].map(sideOfRelease)).toEqual([undefined, 1, undefined, -1]);
});

test.each([
  [1, 0, false, { top: 0 }],
  [2, 0, false, { top: 0, middle: 1 }],
  [5, 4, false, { top: 4, middle: 0, rear: 1 }],
  [3, 3, false, { top: 0, middle: 1, rear: 2 }],
  [1, 0, true, { top: 0 }],
  [2, 1, true, { top: 1, middle: 0, rear: 0 }],
])('%i cards after %i throws (iOS: %s) show %j', (count, throws, isIOS, shown) => {
  const layers = layersOf(count, throws, isIOS).map(({ name, index }) => [name, index]);
  expect(Object.fromEntries(layers)).toEqual(shown);
});
