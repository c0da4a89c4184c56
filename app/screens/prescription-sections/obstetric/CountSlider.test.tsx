import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { CountSlider } from './CountSlider';

// Its knob is still moving when a test ends.
jest.useFakeTimers();

const limits = { min_count: 10, max_count: 40, initial_count: 28, min_limit_count: 21 };

// An iPhone says a number in its range as a percentage (RCTViewComponentView.mm), and so do Android's readers.
test('a screen reader hears the count itself', () => {
  render(<CountSlider {...limits} label="Cycle" count={30} onSlideEnd={() => {}} />);
  const { 'aria-valuenow': now, 'aria-valuetext': text } = screen.getByLabelText('Cycle').props;
  expect({ now, text }).toEqual({ text: '30' });
});

test.each([
  ['to the side', { x: 60, y: 15 }, [34]],
  ['down the page', { x: 15, y: 60 }, []],
])('a drag %s reports %j as %j', (_, { x, y }, reported) => {
  const onSlideEnd = jest.fn();
  render(<CountSlider {...limits} label="Cycle" count={28} onSlideEnd={onSlideEnd} />);
  const bar = () => screen.getByLabelText('Cycle');
  fireEvent(bar(), 'layout', { nativeEvent: { layout: { width: 300 } } });
  const touch = (time: number, currentPageX: number, currentPageY: number) => ({
    nativeEvent: { locationX: 180 },
    touchHistory: {
      numberActiveTouches: 1,
      indexOfSingleActiveTouch: 0,
      mostRecentTimeStamp: time,
      touchBank: [
        {
          touchActive: true,
          currentPageX,
          currentPageY,
          currentTimeStamp: time,
          previousPageX: 0,
          previousPageY: 0,
          previousTimeStamp: 0,
        },
      ],
    },
  });
  act(() => void bar().props.onResponderGrant(touch(1, 0, 0)));
  act(() => bar().props.onResponderMove(touch(2, x, y)));
  act(() => bar().props.onResponderRelease(touch(3, x, y)));
  expect(onSlideEnd.mock.calls.flat()).toEqual(reported);
});
