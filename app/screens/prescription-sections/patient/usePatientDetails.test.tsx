import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import { testPractice } from '../../../../tests/testPractice';
import { inClinicVisit, openSavedPrescription } from '../../../../tests/testPrescription';
import { withTypedAge } from './details';
import { usePatientDetails } from './usePatientDetails';

const { practice, signedInAs, calls } = testPractice();

const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={AppStore}>{children}</Provider>
);

test('a name and a date of birth that the desk has entered meanwhile stay when the gender is corrected', async () => {
  await signedInAs('doctor');
  const visit = inClinicVisit({ practice });
  const account = practice.records.patientAccounts.get(visit.patient_account_id)!;
  Object.assign(account, { patient_dob: '', patient_age: '30 years 0 months 0 days' });
  await openSavedPrescription(practice, visit);
  const { result } = renderHook(usePatientDetails, { wrapper });
  await waitFor(() => expect(result.current.load.face).toBe('ready'));

  const elsewhere = { patient_name: 'Neha Ansari', patient_dob: '1990-02-03' };
  Object.assign(account, elsewhere);
  const older = withTypedAge(result.current.held!, 'years', '40');
  act(() => result.current.change({ ...older, patient_gender: 'Others' }));
  await act(() => result.current.save());
  expect(account).toMatchObject({ ...elsewhere, patient_gender: 'Others' });
  const [{ body }]: any = calls('POST api/v1/update-erx-patient-details');
  expect(body.data.patient_age).toMatch(/^35 years/);
  await waitFor(() => expect(result.current.held).toMatchObject(elsewhere));
});
