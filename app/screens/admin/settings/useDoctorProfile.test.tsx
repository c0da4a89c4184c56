import { renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { setItem } from '@/core/storage';
import { AppStore } from '@/core/store/store';
import { SET_SELECTED_DOCTOR } from '@/screens/dashboard/slice';
import { getMyProfileRev1 } from '@/services/practice';
import { testPractice } from '../../../../tests/testPractice';
import { useDoctorProfile } from './useDoctorProfile';

const { practice, signedInAs } = testPractice();

async function shownAccount() {
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={AppStore}>{children}</Provider>
  );
  const { result } = renderHook(() => useDoctorProfile(), { wrapper });
  await waitFor(() => expect(result.current.profile).toBeDefined());
  return result.current.profile?.bank_account_number;
}
const accountOf = (doctorId: string) => practice.records.doctors.get(doctorId)!.bank;

test('the bank account is that of today, not of the login', async () => {
  const user = await signedInAs('doctor');
  const prescription = await getMyProfileRev1({ doctor_id: user.user_id, staff_id: null });
  setItem('doctor_profile_info', { ...user, prescription });
  accountOf('2001').account_number = '50100999999999';
  expect(await shownAccount()).toBe('50100999999999');
});

test('staff of several doctors see the account of the one whose payments they look at', async () => {
  await signedInAs('staff');
  AppStore.dispatch({ type: SET_SELECTED_DOCTOR, payload: [{ doctor_id: '2002' }] });
  expect(await shownAccount()).toBe(accountOf('2002').account_number);
});
