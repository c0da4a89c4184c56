import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Platform, TextInput as SystemInput } from 'react-native';
import { Text } from '@/components/Text';
import { TextInput } from '@/components/TextInput';

/** Android's back key closes the keyboard and leaves the input its focus. */
test.each([
  { what: 'the back key closes the keyboard', after: 2000, blurs: Platform.OS === 'android' },
  { what: "an earlier window's keyboard leaves", after: 100, blurs: false },
])('$what: ends the typing on Android: $blurs', ({ after, blurs }) => {
  jest.useFakeTimers();
  const blur = jest.fn();
  jest.spyOn(SystemInput.State, 'currentlyFocusedInput').mockReturnValue({ blur } as never);
  render(<TextInput accessibilityLabel="Discount" />);
  fireEvent(screen.getByLabelText('Discount'), 'focus');
  jest.advanceTimersByTime(after);
  act(() => void DeviceEventEmitter.emit('keyboardDidHide'));
  expect(blur).toHaveBeenCalledTimes(blurs ? 1 : 0);
  jest.useRealTimers();
});

test('letters and their lines grow with the device, up to the same limit', () => {
  render(<Text style={{ fontSize: 14, lineHeight: 20 }}>Total Fee</Text>);
  const { maxFontSizeMultiplier, style } = screen.getByText('Total Fee').props;
  expect(maxFontSizeMultiplier).toBe(1.3);
  // Android multiplies this by its whole setting, which is 2 here.
  expect(style.lineHeight * (Platform.OS === 'android' ? 2 : 1.3)).toBeCloseTo(26);
});
