import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { BackHandler, DeviceEventEmitter, Platform } from 'react-native';
import { Provider } from 'react-redux';
import type { ScreenProps } from '@/core/navigation/navigate';
import { createStore } from '@/core/store/store';
import { InnerWebview } from '@/screens/support/InnerWebview';
import { env } from '@/services/settings';

const isAndroid = Platform.OS === 'android';
const ways: [string, () => void][] = [
  ['the arrow', () => fireEvent.press(screen.getByRole('button', { name: 'Go back' }))],
];
if (isAndroid) ways.push(['the back key', () => DeviceEventEmitter.emit('hardwareBackPress')]);

/** Android only hides the application: whoever comes back to it must find more than this page. */
test.each(ways)('%s leaves the feedback page for good', async (_, leave) => {
  const exit = jest.spyOn(BackHandler, 'exitApp').mockReset();
  const reset = jest.fn();
  const incomingURL = `${env.url}patient_feedback/9`;
  const props = {
    navigation: { isFocused: () => true, reset },
    route: { params: { incomingURL, incomingTitle: 'Patient Feedback' } },
  } as unknown as ScreenProps<'InnerWebviewScreen'>;
  render(
    <Provider store={createStore()}>
      <InnerWebview {...props} />
    </Provider>,
  );
  act(leave);
  await waitFor(() => expect(reset).toHaveBeenCalledTimes(1));
  expect(reset.mock.lastCall).toMatchObject([{ routes: [{ name: 'Login' }] }]);
  if (isAndroid) expect(exit).toHaveBeenCalledTimes(1);
});
