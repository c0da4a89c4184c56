import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { Snackbar } from '@/core/notices/snackbar';
import { AppStore } from '@/core/store/store';
import { isPushEnabled, setPushEnabled } from '@/platform/push';
import { testPractice } from '../../../../tests/testPractice';
import { useReminders } from './useReminders';

const { signedInAs } = testPractice();

const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={AppStore}>{children}</Provider>
);

test('whoever wants no news of clinic payments is told that all other notices go too', async () => {
  await signedInAs('doctor');
  await setPushEnabled(true);
  const said = jest.spyOn(Snackbar, 'show');
  const { result } = renderHook(useReminders, { wrapper });
  await waitFor(() => expect(result.current.isLocked).toBe(false));
  await act(() => result.current.switchPayments(false));
  await waitFor(async () => expect(await isPushEnabled()).toBe(false));
  expect(said).toHaveBeenCalledWith(
    expect.objectContaining({ text: expect.stringMatching(/no notifications at all/) }),
  );
});
