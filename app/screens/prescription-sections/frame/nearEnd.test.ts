import { growing } from './nearEnd';

const FRAME_MS = 16;

test('a fling to the end asks for more', () => {
  const more = jest.fn();
  const { scrollEventThrottle, onScroll } = growing(0, more);
  const sizes = { layoutMeasurement: { height: 300 }, contentSize: { height: 1010 } };
  let told = 0;
  for (let frame = 1; frame <= 71; frame++) {
    // As Android drops what follows too soon (ReactScrollViewHelper.kt).
    const isDropped = scrollEventThrottle >= Math.max(17, frame * FRAME_MS - told);
    if (isDropped) continue;
    told = frame * FRAME_MS;
    onScroll({ nativeEvent: { ...sizes, contentOffset: { y: 10 * frame } } } as never);
  }
  expect(more).toHaveBeenCalledTimes(1);
});
