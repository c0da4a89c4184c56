import { testBackend } from '../testClient';

const { call, tokenOf, practice } = testBackend();

test('the register and the history give starts in UTC and ends in India time', async () => {
  const token = await tokenOf('9876500001');
  const list = (body: object) => call('POST doctor/view-patient-appointments-rev2', body, token);
  const [row] = (await list({ search_string: 'sunita kulkarni' })).result;
  const visit = practice.records.appointments.get(row.patient_appointment_id)!;
  Object.assign(visit, { start_time: '10:00:00', end_time: '10:15:00' });
  const { patient_account_id } = row;
  const history = await call('POST api/v1/doctor/appointments', { patient_account_id }, token);
  expect(history.data).toContainEqual(
    expect.objectContaining({ id: visit.id, start_time: '04:30:00', end_time: '10:15:00' }),
  );
  expect((await list({ search_string: 'sunita kulkarni' })).result[0]).toMatchObject({
    last_appointment_start_time: '04:30:00',
    last_appointment_end_time: '10:15:00',
  });
  expect(await list({ search_string: 'nobody at all' })).toMatchObject({ statusCode: 400 });
});

test('messages and groups find everybody of a family, and the register what has no term', async () => {
  const token = await tokenOf('9876500001');
  const { records } = practice;
  const [visit] = records.appointments.where(
    ({ patient_account_id, doctor_id }) => patient_account_id === '40011' && doctor_id === '2001',
  );
  records.appointments.add({ ...visit, id: 'of-prakash', patient_account_id: '40012' });
  const { all_patients } = await call('POST doctor/get-care-group', {}, token);
  expect(all_patients.filter(({ patient_id }: any) => patient_id === '4001')).toEqual([
    {
      patient_id: '4001',
      patient_name: expect.stringMatching(/^Sunita Kulkarni, Prakash Kulkarni/),
      patient_number: '+919845023817',
    },
  ]);

  const search = { search_string: 'sunita kulkarni' };
  const register = () => call('POST doctor/view-patient-appointments-rev2', search, token);
  const { patient_appointment_id } = (await register()).result[0];
  const last = records.appointments.get(patient_appointment_id)!;
  last.prescription!.sections.doctor_diagnosis = [{ title: '', description: 'Gout' }];
  expect((await register()).result[0].last_diagnosis).toBe('Gout');
});

test('a number that staff see masked on a visit is masked in messages and groups, and written to', async () => {
  const { records, signIn } = practice;
  const token = await tokenOf('9876500011', 'staff');
  const { patient_ids } = records.careGroups.get('group-1')!;
  const [patient_id] = patient_ids;
  const { phone_no } = records.patients.get(patient_id)!;
  const [visit] = records.appointments.where(
    ({ doctor_id, patient_account_id }) =>
      doctor_id === '2001' &&
      records.patientAccounts.get(patient_account_id)!.patient_id === patient_id,
  );
  visit.masking = true;
  const { all_patients } = await call('POST doctor/get-care-group', {}, token);
  const { group_list } = await call('POST doctor/list-groups', {}, token);

  const { patient_number } = all_patients.find((each: any) => each.patient_id === patient_id);
  const request = [{ patient_id, patient_new: false, patient_phone_no: patient_number }];
  const message_body = 'Please come on Monday';
  const message = { message_body, preset_message: '', request };
  const sent = await call('POST doctor/send-sms', message, token);
  expect(signIn.messages.at(-1)).toMatchObject({ to: phone_no, text: message_body });
  expect(JSON.stringify([all_patients, group_list, sent])).not.toContain(phone_no);
});

test("another doctor's patients, messages and groups are out of reach", async () => {
  const token = await tokenOf('9876500002');
  const theirs = { doctor_id: '2001', patient_account_id: '40011', group_id: 'group-1', status: 2 };
  const codeOf = async (path: string, body: object = theirs) =>
    (await call(`POST ${path}`, body, token)).statusCode;
  expect([
    await codeOf('doctor/view-patient-appointments-rev2'),
    await codeOf('user/get-patient-account-info'),
    await codeOf('doctor/get-care-group'),
    await codeOf('doctor/get-sent-msgs'),
    await codeOf('doctor/update-group'),
    await codeOf('doctor/update-group', { group_id: 'group-1', status: 2 }),
  ]).toEqual([400, 404, 403, 403, 403, 404]);
});

test('staff who name no doctor mean their own', async () => {
  const token = await tokenOf('9876500011', 'staff');
  expect((await call('POST doctor/list-groups/', {}, token)).group_list).toHaveLength(3);
});
