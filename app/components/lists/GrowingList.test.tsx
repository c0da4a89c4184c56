import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { SystemModal } from '@/components/modals/SystemModal';
import { GrowingList } from './GrowingList';

test.each([true, false])('a resting list keeps no window, visible: %s', async (visible) => {
  let isFocused = true;
  const listeners: Record<string, () => void> = {};
  const navigation: any = {
    isFocused: () => isFocused,
    addListener(event: string, listener: () => void) {
      listeners[event] = listener;
      return () => {};
    },
  };
  const emit = (event: 'focus' | 'blur') =>
    act(async () => {
      isFocused = event === 'focus';
      listeners[event]();
    });
  const sheet = <SystemModal visible={visible}>{null}</SystemModal>;
  render(
    <NavigationContext value={navigation}>
      <GrowingList data={[]} renderItem={null} ListHeaderComponent={sheet} />
    </NavigationContext>,
  );
  const windows = () => screen.UNSAFE_queryAllByType(Modal);

  expect(windows()).toHaveLength(1);
  await emit('blur');
  expect(windows()).toHaveLength(0);
  await emit('focus');
  expect(windows()).toHaveLength(1);
});
