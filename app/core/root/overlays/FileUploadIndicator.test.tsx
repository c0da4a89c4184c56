import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { Snackbar, showSnackBar } from '@/core/notices/snackbar';
import { AppStore } from '@/core/store/store';
import { DEC_FILES_COUNT, INC_FILES_COUNT } from '@/core/store/uploadSlice';
import { FileUploadIndicator } from './FileUploadIndicator';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  Snackbar.dismiss();
  jest.useRealTimers();
});

test.each([
  [50, undefined],
  [500, '1 File is being uploaded'],
])('a transfer of %i ms keeps the message of its end', async (duration, meanwhile) => {
  await render(
    <Provider store={AppStore}>
      <FileUploadIndicator />
    </Provider>,
  );
  await act(async () => void AppStore.dispatch({ type: INC_FILES_COUNT }));
  jest.advanceTimersByTime(duration);
  expect(Snackbar.current()?.text).toBe(meanwhile);

  await act(async () => void AppStore.dispatch({ type: DEC_FILES_COUNT }));
  showSnackBar('File not saved');
  jest.advanceTimersByTime(1000);
  expect(Snackbar.current()?.text).toBe('File not saved');
});
