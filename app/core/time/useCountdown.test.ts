import { act, renderHook } from '@testing-library/react-native';
import { useCountdown } from './useCountdown';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it.each([
  [20_000, 39],
  [90_000, 0],
])('goes on while another application is in front, for %i ms', (away, left) => {
  const { result } = renderHook(() => useCountdown());
  act(() => result.current.restart());
  // Timers rest meanwhile; only the clock runs on.
  jest.setSystemTime(Date.now() + away);
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current.seconds).toBe(left);
});
