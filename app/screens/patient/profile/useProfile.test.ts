import { act, renderHook } from '@testing-library/react-native';
import { testPractice } from '../../../../tests/testPractice';
import { usePatientProfile } from './usePatientProfile';

const { practice, signedInAs } = testPractice();

test.each([
  ['stored', undefined, { name: 'Asha Rao', dob: '31/12/1990' }, '1990-12-31'],
  ['refused', { statusCode: 500 }, { name: 'Asha', dob: '' }, ''],
])(
  'a profile is opened again and renamed before its birth date is %s',
  async (_, reply, shown, sent) => {
    const { user_id } = await signedInAs('patient');
    const account = practice.records.patientAccounts.find((each) => each.patient_id === user_id)!;
    Object.assign(account, { patient_name: 'Asha', patient_dob: '' });
    const { id, patient_name, patient_gender } = account;
    const patientObj = { patient_account_id: id, patient_name, patient_gender };
    const open = () => renderHook(() => usePatientProfile({ patientObj, index: 0 }));
    let answer = () => {};
    const answered = new Promise<void>((resolve) => {
      answer = resolve;
    });
    practice.faults.add({ times: 1, wait: () => answered, reply });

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
