import { act, render } from '@testing-library/react-native';
import { GlobalLoader } from '@/core/notices/loaders';
import { isUnderLoader } from '@/services/unanswered';
import { BusyIndicator } from './BusyIndicator';

test('a loader that goes with the application’s failure covers nothing afterwards', () => {
  const { unmount } = render(<BusyIndicator />);
  act(GlobalLoader.showLoader);
  expect(isUnderLoader(Date.now())).toBe(true);
  unmount();
  expect(isUnderLoader(Date.now())).toBe(false);
});
