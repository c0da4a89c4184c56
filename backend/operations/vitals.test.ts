import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();

test('a name that is corrected in a prescription reaches the home of every doctor whom the patient sees', async () => {
  const visits = practice.records.appointments.where((one) => one.patient_account_id === '40011');
  const { id: appointment_id } = visits.find(({ doctor_id }) => doctor_id === '2001')!;
  const doctors = [...new Set(visits.map(({ doctor_id }) => doctor_id))];
  const announce = jest.spyOn(practice.gateway, 'announce');
  const data = { patient_name: 'Sunita Deshpande' };
  const token = await tokenOf('9876500001');
  await call('POST api/v1/update-erx-patient-details', { appointment_id, data }, token);
  expect(doctors.length).toBeGreaterThan(1);
  expect(new Set(announce.mock.calls.map(([{ doctor_id }]) => doctor_id))).toEqual(
    new Set(doctors),
  );
});
