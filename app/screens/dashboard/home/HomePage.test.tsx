import type { FlashListRef } from '@shopify/flash-list';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { ScrollView, TextInput, View } from 'react-native';
import { HomePage } from './HomePage';

const at = (top: number, height: number, parentElement?: object) => ({
  measure: (tell: (...place: number[]) => void) => tell(0, 0, 360, height, 0, top),
  parentElement,
});

test('a field in the rows comes into view when the keyboard makes the page lower', () => {
  const page = createRef<FlashListRef<unknown>>();
  render(<HomePage ref={page} head={<View />} isRefreshing={false} onRefresh={() => {}} />);
  const list = page.current!.getNativeScrollRef() as unknown as ScrollView;
  const scrollTo = jest.spyOn(list, 'scrollTo').mockImplementation();
  const frame = at(100, 300);
  list.getNativeScrollRef = () => frame as never;
  const inUse = jest.spyOn(TextInput.State, 'currentlyFocusedInput');
  inUse.mockReturnValue(at(420, 50, frame) as never);
  fireEvent(screen.UNSAFE_getByType(ScrollView), 'layout', {});
  expect(scrollTo).toHaveBeenCalledWith({ y: 94 });
});
