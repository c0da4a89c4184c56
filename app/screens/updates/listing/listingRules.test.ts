import { isNearEnd, withLoaded } from './listingRules';

test('the next page is wanted from the eighth row before the end', () => {
  expect([3599, 3600].map((offset) => isNearEnd(offset, 6000, 20))).toEqual([false, true]);
  expect(isNearEnd(1, 2400, 8)).toBe(true);
});

test('a further page keeps the likes given meanwhile; a fresh first page replaces them', () => {
  const [loaded, liked, next, fresh] = [{ likes: 1 }, { likes: 2 }, { likes: 0 }, { likes: 5 }];
  expect(withLoaded([liked], [loaded], [loaded, next])).toEqual([liked, next]);
  expect(withLoaded([liked, next], [loaded, next], [fresh])).toEqual([fresh]);
});
