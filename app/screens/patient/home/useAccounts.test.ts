import { act, renderHook } from '@testing-library/react-native';
import { UserData } from '@/core/session/userData';
import { ALL_CLINICS } from '@/screens/booking/clinicFilter';
import { testPractice, until } from '../../../../tests/testPractice';
import { useAccounts } from './useAccounts';

const { practice, signedInAs } = testPractice();

test('a clinic that knows only the child narrows the list, and makes nobody else of the user', async () => {
  const { user_id } = await signedInAs('patient');
  const anvi = practice.records.patientAccounts.get('40013')!;
  anvi.uhids.childrens = { formatted_uhid: 'CH-1', manual_uhid: false };
  const { result } = await renderHook(() => useAccounts(user_id));
  const shown = async () => {
    await act(() => until(() => result.current.load.face === 'ready'));
    return result.current.attendeeList.map(({ patient_name }) => patient_name);
  };
  expect(await shown()).toHaveLength(3);

  const clinic = { ...ALL_CLINICS, name: 'Children’s Clinic', clinic_id: 'childrens' };
  await act(() => result.current.chooseClinic(clinic));
  expect(await shown()).toEqual(['Anvi Kulkarni']);
  const names = [result.current.owner?.patient_name, UserData.patient_name];
  expect(names).toEqual(['Sunita Kulkarni', 'Sunita Kulkarni']);
});
