import { act, render } from '@testing-library/react-native';
import { createRef } from 'react';
import { Provider } from 'react-redux';
import { SET_HEIGHT_WIDTH } from '@/core/store/deviceInfoSlice';
import { createStore } from '@/core/store/store';
import { BottomDrawer, type BottomDrawerHandle } from './BottomDrawer';

const onExpanded = jest.fn();
const onCollapsed = jest.fn();

/** A window 800 high with a drawer of 700: up at 80, down at 480, a threshold of 63.6 points. */
function open(props: { startUp?: boolean; downDisplay?: number } = {}, height = 800) {
  const store = createStore();
  store.dispatch({ type: SET_HEIGHT_WIDTH, payload: { height, width: 400 } });
  const ref = createRef<BottomDrawerHandle>();
  render(
    <Provider store={store}>
      <BottomDrawer
        ref={ref}
        containerHeight={700}
        offset={20}
        downDisplay={400}
        onExpanded={onExpanded}
        onCollapsed={onCollapsed}
        {...props}
      />
    </Provider>,
  );
  const drawer = ref.current!;
  return {
    drawer,
    drag: (dy: number) => act(() => drawer.refDrawer!._handlePanResponderMove({ dy })),
    release: (dy: number) => act(() => drawer.refDrawer!._handlePanResponderRelease({ dy })),
    top: () => (drawer.refDrawer!.position.y as any).__getValue(),
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test.each([
  { startUp: true, dy: 63, y: 80, expanded: 0, collapsed: 0 },
  { startUp: true, dy: 700 / 11, y: 80, expanded: 0, collapsed: 0 },
  { startUp: true, dy: 64, y: 480, expanded: 0, collapsed: 1 },
  { startUp: true, dy: -64, y: 80, expanded: 0, collapsed: 0 },
  { startUp: false, dy: -63, y: 480, expanded: 0, collapsed: 0 },
  { startUp: false, dy: -700 / 11, y: 480, expanded: 0, collapsed: 0 },
  { startUp: false, dy: -64, y: 80, expanded: 1, collapsed: 0 },
  { startUp: false, dy: 64, y: 480, expanded: 0, collapsed: 1 },
])('released after $dy points, up $startUp: rests at $y', (row) => {
  const { drawer, release } = open({ startUp: row.startUp });
  release(row.dy);
  expect(drawer.state.currentPosition.y).toBe(row.y);
  expect(onExpanded).toHaveBeenCalledTimes(row.expanded);
  expect(onCollapsed).toHaveBeenCalledTimes(row.collapsed);
});

test('the sheet follows the finger and yields less and less above its up position', () => {
  const { drag, top } = open({}, 900);
  const up = 180;
  for (const [dy, y] of [
    [50, up + 50],
    [600, up + 600],
    [-400, up - 20],
    [-1600, up - 30],
  ]) {
    drag(dy);
    expect(top()).toBe(y);
  }
});

test('screens toggle the sheet through its reference; two thirds go down unless told otherwise', () => {
  const { drawer } = open({ downDisplay: 0 });
  expect(drawer.DOWN_POSITION.y).toBeCloseTo(80 + 700 / 1.5);
  act(() => drawer.refDrawer!.collapse());
  expect(drawer.state.currentPosition).toBe(drawer.DOWN_POSITION);
  act(() => drawer.refDrawer!.expand());
  expect(drawer.state.currentPosition).toBe(drawer.UP_POSITION);
  expect([onCollapsed.mock.calls.length, onExpanded.mock.calls.length]).toEqual([1, 1]);
});
