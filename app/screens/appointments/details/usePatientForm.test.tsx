import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import { leaveAge } from '@/core/time/typedAge';
import { getAppointmentDetailsById } from '@/services/appointments';
import { testPractice } from '../../../../tests/testPractice';
import { usePatientForm } from './usePatientForm';

const { practice, signedInAs, calls } = testPractice();
const CLINIC = '610001';
const READ = 'POST doctor/get-appointment-details-by-id';
const UPDATE = 'POST doctor/v1/update-appointment-details';

const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={AppStore}>{children}</Provider>
);

/** The form of a patient of Pune whom somebody else has sent, and who has no UHID. */
async function opened() {
  await signedInAs('doctor', { clinicId: CLINIC });
  const visit = practice.records.appointments.find(
    ({ doctor_id, clinic_id }) => doctor_id === '2001' && clinic_id === CLINIC,
  )!;
  const account = practice.records.patientAccounts.get(visit.patient_account_id)!;
  Object.assign(visit, { referred_by: 'Other', referred_name: 'Dr. Patil' });
  Object.assign(account, {
    uhids: {},
    patient_dob: '',
    patient_age: '30 years 0 months 0 days',
    age_told_on: undefined,
    patient_pincode: '411004',
    patient_city: 'Pune',
    patient_state_name: 'Maharashtra',
    patient_state_code: '27',
  });
  const appointment = { id: visit.id, patient_account_id: account.id };
  const { appointment_details: details } = await getAppointmentDetailsById({
    appointment_id: visit.id,
  });
  const [say, onSaved] = [jest.fn(), jest.fn()];
  const { result } = renderHook(() => usePatientForm({ details, appointment, say, onSaved }), {
    wrapper,
  });
  const save = () => act(() => result.current.save());
  return { visit, account, result, say, onSaved, save };
}

test('what another desk has corrected meanwhile stays, and shows; a referral is one of the two', async () => {
  const { visit, account, result, onSaved, save } = await opened();
  const elsewhere = {
    patient_name: 'Neha Ansari',
    patient_age: '03 years 00 months 00 days',
    patient_pincode: '600004',
    patient_city: 'Chennai',
  };
  Object.assign(account, elsewhere);
  Object.assign(visit, { referred_by: 'Dr. Ananya Iyer', referred_name: '' });
  act(() => result.current.change({ editedEmail: 'neha@example.com', referred_name: 'Dr. Pawar' }));
  // What the keyboard leaves on its way through the age.
  act(() => result.current.change({ ageObj: leaveAge(result.current.form.ageObj) }));
  await save();
  const all = { ...elsewhere, email: 'neha@example.com' };
  expect(account).toMatchObject(all);
  expect(visit).toMatchObject({ referred_by: 'Other', referred_name: 'Dr. Pawar' });
  expect(onSaved.mock.calls).toMatchObject([[all, 'Appointment details updated successfully']]);
});

test('a pincode that was deleted elsewhere is missed in the form, and can be typed again', async () => {
  const { account, result, say, save } = await opened();
  account.patient_pincode = '';
  await save();
  expect(say).toHaveBeenLastCalledWith('The pincode is not valid');
  expect(result.current.form.editedPinCode).toBe('');
  act(() => result.current.changePincode('411004'));
  await save();
  expect(account.patient_pincode).toBe('411004');
});

test('over details that could not be read nothing is saved', async () => {
  const { say, save } = await opened();
  practice.faults.add({ operation: READ, times: 1, reply: { statusCode: 200, message: 'Done' } });
  await save();
  expect(say).toHaveBeenLastCalledWith('Something went wrong');
  expect(calls(UPDATE)).toEqual([]);
});

test('a UHID whose save got no answer is the own one when it is saved again, and no relative takes it', async () => {
  const { account, result, say, onSaved, save } = await opened();
  act(() => result.current.change({ editedUHID: 'SNJ777' }));
  practice.faults.add({ operation: UPDATE, times: 1, lost: true });
  await save();
  expect(account.uhids[CLINIC].formatted_uhid).toBe('SNJ777');
  expect(onSaved).not.toHaveBeenCalled();
  await save();
  expect(onSaved).toHaveBeenCalledTimes(1);

  const { uhids } = account;
  Object.assign(account, { uhids: {} });
  practice.records.patientAccounts.add({ ...account, id: 'relative', uhids });
  await save();
  expect(say).toHaveBeenLastCalledWith(expect.stringMatching(/^UHID : This Record is already/));
});
