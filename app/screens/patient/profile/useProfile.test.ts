import { act, renderHook } from '@testing-library/react-native';
import { testPractice } from '../../../../tests/testPractice';
import { usePatientProfile } from './usePatientProfile';

const { practice, signedInAs } = testPractice();

/** The profile of somebody without a date of birth, as often as it is opened. */
async function profile() {
  const { user_id } = await signedInAs('patient');
  const account = practice.records.patientAccounts.find((each) => each.patient_id === user_id)!;
  Object.assign(account, { patient_name: 'Asha', patient_dob: '' });
  const { id, patient_name, patient_gender } = account;
  const patientObj = { patient_account_id: id, patient_name, patient_gender };
  const updateAttendeeList = jest.fn();
  const open = () =>
    renderHook(() => usePatientProfile({ patientObj, index: 0, updateAttendeeList }));
  return { account, open, updateAttendeeList };
}

test.each([
  ['stored', undefined, { name: 'Asha Rao', dob: '31/12/1990' }, '1990-12-31'],
  ['refused', { statusCode: 500 }, { name: 'Asha', dob: '' }, ''],
])(
  'a profile is opened again and renamed before its birth date is %s',
  async (_, reply, shown, sent) => {
    const { account, open } = await profile();
    let answer = () => {};
    const answered = new Promise<void>((resolve) => {
      answer = resolve;
    });
    const operation = 'POST public/update-patient-details';
    practice.faults.add({ operation, times: 1, wait: () => answered, reply });

    const first = open();
    act(() => void first.result.current.save({ dob: '31/12/1990' }));
    first.unmount();
    const { result } = open();
    await act(async () => {
      const renamed = result.current.save({ name: 'Asha Rao' });
      answer();
      await renamed;
    });
    expect(result.current).toMatchObject(shown);
    expect(account).toMatchObject({ patient_name: shown.name, patient_dob: sent });
  },
);

test('what the practice has corrected meanwhile stays, and shows', async () => {
  const { account, open, updateAttendeeList } = await profile();
  const { result } = open();
  const elsewhere = {
    patient_name: 'Asha Rao',
    patient_gender: 'Others',
    email: 'asha@example.com',
  };
  Object.assign(account, elsewhere);
  await act(() => result.current.save({ dob: '31/12/1990' }));
  expect(account).toMatchObject({ ...elsewhere, patient_dob: '1990-12-31' });
  expect(result.current).toMatchObject({ name: 'Asha Rao', dob: '31/12/1990' });
  const listed = { patient_name: 'Asha Rao', patient_dob: '1990-12-31' };
  expect(updateAttendeeList.mock.calls).toEqual([[0, listed]]);

  account.patient_dob = '1990-12-30';
  await act(() => result.current.save({ name: 'Asha R' }));
  expect(result.current).toMatchObject({ name: 'Asha R', dob: '30-12-1990' });
});

test('of an account that is not listed the second change leaves the first', async () => {
  const { account, open } = await profile();
  const operation = 'POST user/get-patient-accounts-rev2';
  practice.faults.add({ operation, reply: { statusCode: 200, patient_accounts: [] } });
  const { result } = open();
  await act(() => result.current.save({ name: 'Asha Rao' }));
  await act(() => result.current.save({ dob: '31/12/1990' }));
  expect(account).toMatchObject({ patient_name: 'Asha Rao', patient_dob: '1990-12-31' });
});
