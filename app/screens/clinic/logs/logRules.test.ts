import type { Acting } from '@/core/session/acting';
import { doctorOptions, isEditable, logQuery, phoneOf } from './logRules';

const doctor = { actsForOthers: false, userId: '7' } as Acting;
const staff = { actsForOthers: true, userId: '40', clinicId: '61' } as Acting;
const selected = [
  { doctor_id: '1', doctor_name: 'Dr. Iyer' },
  { doctor_id: '2', doctor_name: '', dr_name: 'Dr. Nair' },
];

it.each([
  ['a doctor', doctor, selected, [0, 1], ['', ['7'], 'failed']],
  ['staff, for all', staff, selected, [0, 0], ['61', ['1', '2'], '']],
  ['staff, for one', staff, selected, [2, 3], ['61', ['2'], 'success']],
  ['staff without doctors', staff, [], [0, 2], ['61', [], 'pending']],
])('asks as %s', (_, acting, doctors, filters, [clinic_id, doctor_id, status_filter]) => {
  const query = logQuery(acting, doctorOptions(acting, doctors), filters);
  expect(query).toMatchObject({ clinic_id, doctor_id, status_filter });
});

it('gives a number one prefix, and no cash to an instant consultation', () => {
  const row = { appointment_id: '1' };
  const phones = ['+919845023817', 9845023817, null].map((patient_phone_no) =>
    phoneOf({ ...row, patient_phone_no }),
  );
  expect(phones).toEqual(['+919845023817', '+919845023817', '']);
  expect(
    [2, 'regular'].map((consultation_type) => isEditable({ ...row, consultation_type })),
  ).toEqual([false, true]);
});
