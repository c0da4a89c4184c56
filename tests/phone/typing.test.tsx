import { act, render, renderHook, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Keyboard, Platform, StyleSheet } from 'react-native';
import { useEndOfTyping } from '@/components/form/useEndOfTyping';
import { Text } from '@/components/Text';
import { TextInput } from '@/components/TextInput';

test.each([
  { isTyping: true, calls: 1 },
  { isTyping: false, calls: 0 },
])('a closed keyboard ends the typing that is waited for: $isTyping', ({ isTyping, calls }) => {
  const leave = jest.spyOn(Keyboard, 'dismiss').mockReturnValue();
  leave.mockClear();
  renderHook(() => useEndOfTyping(isTyping));
  act(() => void DeviceEventEmitter.emit('keyboardDidHide'));
  expect(leave).toHaveBeenCalledTimes(calls);
});

test('letters and their lines grow with the device, up to the same limit', () => {
  const own = { fontSize: 14, lineHeight: 20 };
  render(
    <>
      <Text style={own}>Total Fee</Text>
      <TextInput accessibilityLabel="Discount" style={own} />
    </>,
  );
  const { maxFontSizeMultiplier, style } = screen.getByText('Total Fee').props;
  expect(maxFontSizeMultiplier).toBe(1.3);
  // Android multiplies this by its whole setting, which is 2 here.
  expect(style.lineHeight * (Platform.OS === 'android' ? 2 : 1.3)).toBeCloseTo(26);
  const typed = StyleSheet.flatten(screen.getByLabelText('Discount').props.style);
  expect(typed.lineHeight).toBe(Platform.OS === 'android' ? undefined : 20);
});
