import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();

test('the paper of a call writes an age and one month as people do', async () => {
  const token = await tokenOf('9876500001');
  const visit = practice.records.appointments.find(
    ({ doctor_id, consultation_type }) => doctor_id === '2001' && consultation_type === 0,
  )!;
  const patient = practice.records.patientAccounts.get(visit.patient_account_id)!;
  Object.assign(patient, { patient_dob: '', patient_age: '2 years 1 months 0 days' });
  const medication = ['1 months', '1 Days', '10 days'].map((duration) => ({
    drug: 'Zinc',
    frequency: '1-0-1',
    duration,
  }));
  const ids = { appointment_id: visit.id };
  await call('POST doctor/add-edit-e-prescription', { ...ids, medication }, token);
  const print = jest.spyOn(practice.printer, 'pdf').mockResolvedValue(Buffer.from('%PDF-'));
  const body = { ...ids, prescription_id: visit.prescription!.id };
  await call('POST api/v1/user/prescription/pdf', body, token);
  const page = print.mock.lastCall![0].html;
  expect(page).toContain(`${patient.patient_gender}, 2Y 1M</div>`);
  for (const duration of ['1 month', '1 Day', '10 days']) {
    expect(page).toContain(`<td>${duration}</td>`);
  }
});
