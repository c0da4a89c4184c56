import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { Snackbar } from '@/core/notices/snackbar';
import { AppStore } from '@/core/store/store';
import { isPushEnabled, setPushEnabled } from '@/platform/push';
import { testPractice } from '../../../../tests/testPractice';
import { useReminders } from './useReminders';

const { practice, signedInAs } = testPractice();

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

test('a reminder that another device has switched off stays off', async () => {
  await signedInAs('doctor');
  const { result } = renderHook(useReminders, { wrapper });
  await waitFor(() => expect(result.current.isLocked).toBe(false));
  const stored = practice.records.reminderSettings.add({
    ...practice.records.reminderSettings.get('2001')!,
    enable_voice_reminder_patient: false,
  });
  await act(async () => result.current.change({ follow_up_notification_status: false }));
  const both = { enable_voice_reminder_patient: false, follow_up_notification_status: false };
  await waitFor(() => expect(result.current.settings).toMatchObject(both));
  expect(practice.records.reminderSettings.get(stored.id)).toMatchObject(both);
});
