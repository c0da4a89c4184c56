import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();

test('a letterhead that is saved as it was loaded stays, and takes nobody else’s file', async () => {
  const token = await tokenOf('9876500001');
  const load = () => call('POST doctor/get-my-profile-rev1', { doctor_id: '2001' }, token);
  const save = (body: object, sender = token) =>
    call('POST doctor/update-my-profile-rev2', body, sender);
  const before = practice.records.letterheads.get('2001')!;
  const profile = await load();
  expect((await save(profile)).statusCode).toBe(200);
  const { hospitals, ...rest } = before;
  expect(practice.records.letterheads.get('2001')).toMatchObject({
    ...rest,
    hospitals: hospitals.map(({ updated_at, ...entry }) => entry),
  });

  profile.doctor_profile_details.doctor_address = '7 New Road, Pune';
  await save(profile);
  // Where patients are sent to.
  expect(practice.records.doctors.get('2001')?.practice.clinic_address).toBe('7 New Road, Pune');

  expect((await save(profile, await tokenOf('9876500002'))).statusCode).toBe(403);
  practice.storage.put('documents/report.png', 'image/png', Buffer.from(''), 'a patient');
  profile.doctor_profile_details.header_template = { file_path: 'documents/report.png' };
  expect((await save(profile)).statusCode).toBe(404);
});

test('a clinic’s paper is closed to staff and to doctors from elsewhere', async () => {
  const codes = [];
  for (const token of [await tokenOf('9876500012', 'staff'), await tokenOf('9876510000')]) {
    const body = { doctor_id: '2001' };
    codes.push((await call('POST clinic/v1/clinic/610001/doctor_profile', body, token)).statusCode);
  }
  expect(codes).not.toContain(200);
  expect(practice.records.clinicLetterheads.get('2001 610001')?.header).not.toBeNull();
});

test('a clinic’s prescription doesn’t name the hours of the doctor’s own practice', async () => {
  const { letterheads, appointments } = practice.records;
  const own = 'Mondays, 6 PM to 8 PM';
  letterheads.get('2001')!.doctor_consultation_timings = own;
  const token = await tokenOf('9876500001');
  const printedAt = async (place: string) => {
    const { id: appointment_id, prescription } = appointments.find(
      (each) => each.doctor_id === '2001' && each.clinic_id === place && each.prescription !== null,
    )!;
    const ids = { appointment_id, prescription_id: prescription!.id };
    const { data } = await call('POST api/v1/preview/erx', ids, token);
    return data.doctor_profile_details.doctor_consultation_timings;
  };
  expect(await printedAt('')).toBe(own);
  expect(await printedAt('610001')).not.toBe(own);
});
