import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import { testPractice } from '../../../../tests/testPractice';
import { usePatientRecord } from './usePatientRecord';

const { practice, signedInAs } = testPractice();

const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={AppStore}>{children}</Provider>
);

test('a name that another desk has corrected stays when the date of birth is added here', async () => {
  await signedInAs('doctor');
  const { patientAccounts, appointments } = practice.records;
  const visit = appointments.find(({ doctor_id }) => doctor_id === '2001')!;
  const account = patientAccounts.get(visit.patient_account_id)!;
  const { patient_id, id: patient_account_id } = account;
  const params: any = {
    doctorId: '2001',
    patient: { patient_id, patient_account_id, patient_appointment_id: visit.id },
  };
  const { result } = renderHook(() => usePatientRecord(params, () => {}), { wrapper });
  await waitFor(() => expect(result.current.load.face).toBe('ready'));
  account.patient_name = 'Corrected Elsewhere';
  await act(() => result.current.correct({ patient_dob: '1980-02-03' }));
  const both = { patient_name: 'Corrected Elsewhere', patient_dob: '1980-02-03' };
  expect(account).toMatchObject(both);
  expect(result.current.load).toMatchObject({ data: both });
});
