import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();

test('an age that was told is that of each visit, on the growth chart and on the page', async () => {
  const { records } = practice;
  const visit = records.appointments.find(
    ({ doctor_id, clinic_id, prescription, vitals }) =>
      doctor_id === '2001' && !clinic_id && !!prescription && !!vitals,
  )!;
  const patient = records.patientAccounts.get(visit.patient_account_id)!;
  Object.assign(patient, { patient_dob: '', patient_age: '' });
  const add = (appointment_date: string) => {
    const prescription = { ...visit.prescription!, id: `rx ${appointment_date}` };
    return records.appointments.add({
      ...visit,
      id: appointment_date,
      appointment_date,
      prescription,
    });
  };
  const days = ['2026-02-20', '2025-11-10', '2025-08-10'];
  days.forEach(add);
  const token = await tokenOf('9876500001');
  const ask = async (path: string, appointment_id: string, more = {}) =>
    call(`POST ${path}`, { appointment_id, ...more }, token);
  const tell = (appointment_id: string, patient_age: string) =>
    ask('api/v1/update-erx-patient-details', appointment_id, {
      data: { patient_name: 'Ishaan', patient_age },
    });
  const ages = async () => {
    const { data, past_visits } = await ask('api/v1/doctor/get-vitals', '2026-02-20', {
      pediatric: true,
    });
    const rows = [...data, ...past_visits];
    return days.map((day) => rows.find(({ id }) => id === day).patient_age);
  };

  await tell('2026-02-20', '00 years 09 months 10 days');
  const told = ['00 years 09 months 10 days', '0 years 6 months 0 days', '0 years 3 months 0 days'];
  expect(await ages()).toEqual(told);
  // What comes back as it was read is not told anew.
  const { data } = await ask('api/v1/get-erx-patient-details', '2025-11-10');
  await tell('2025-11-10', data.patient_age);
  expect((await ages()).slice(1)).toEqual(told.slice(1));

  const preview = await ask('api/v1/preview/erx', '2025-11-10', {
    prescription_id: 'rx 2025-11-10',
  });
  expect(preview.data.patient_age).toBe(told[1]);
});
