import type { FlashListRef } from '@shopify/flash-list';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { DeviceEventEmitter, ScrollView, TextInput, View } from 'react-native';
import { HomePage } from './HomePage';

const at = (top: number, height: number) => ({
  measure: (tell: (...place: number[]) => void) => tell(0, 0, 360, height, 0, top),
});

test('a field in the rows comes into view, also where the phone says late that it is in use', () => {
  const page = createRef<FlashListRef<unknown>>();
  render(<HomePage ref={page} head={<View />} isRefreshing={false} onRefresh={() => {}} />);
  const list = page.current!.getNativeScrollRef() as unknown as ScrollView;
  const scrollTo = jest.spyOn(list, 'scrollTo').mockImplementation();
  const frame = at(100, 300);
  list.getNativeScrollRef = () => frame as never;
  const inUse = jest.spyOn(TextInput.State, 'currentlyFocusedInput');
  inUse.mockReturnValue(null as never);
  const drawn = screen.UNSAFE_getByType(ScrollView);
  const nativeEvent = {
    contentOffset: { x: 0, y: 50 },
    contentSize: { width: 360, height: 900 },
    layoutMeasurement: { width: 360, height: 300 },
  };
  fireEvent(drawn, 'layout', {});
  fireEvent.scroll(drawn, { nativeEvent });
  inUse.mockReturnValue({ ...at(420, 50), parentElement: frame } as never);
  DeviceEventEmitter.emit('keyboardDidShow', {});
  expect(scrollTo).toHaveBeenCalledWith({ y: 144 });
});
