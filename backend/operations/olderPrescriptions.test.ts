import type { Appointment } from '../records';
import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();
const SAVE = 'POST doctor/add-edit-e-prescription';

let token: string;
let visit: Appointment;
const ask = (operation: string, body: object = {}) =>
  call(operation, { appointment_id: visit.id, ...body }, token);

beforeEach(async () => {
  token = await tokenOf('9876500001');
  visit = practice.records.appointments.find(
    ({ doctor_id, consultation_type, vitals, prescription }) =>
      doctor_id === '2001' && consultation_type === 0 && !!vitals && !!prescription,
  )!;
  visit.prescription = null;
});

test('a save comes back as it went; a later one withdraws neither the share nor the vitals', async () => {
  const { weight } = visit.vitals!;
  const medication = [{ drug: 'Zinc', frequency: '1-0-1', duration: ' days', instruction: 'Chew' }];
  await ask(SAVE, { complaints: 'Fever<br>Cough', medication, share_prescription: true });
  const { id, key } = visit.prescription!;
  const { prescription_data } = await ask('POST user/view-prescription-rev2', {
    prescription_id: id,
  });
  expect(prescription_data.textual).toMatchObject({
    complaints: 'Fever<br>Cough',
    drug_info: [{ drug_name: 'Zinc', frequency: '1-0-1', duration: '', instruction: 'Chew' }],
  });

  await ask(SAVE, { complaints: 'Rash', weight: '', prescription_status: 'created' });
  expect(visit.prescription).toMatchObject({ status: 'shared', shares: [{ key }] });
  expect(visit.prescription!.key).not.toBe(key);
  expect(visit.vitals!.weight).toBe(weight);
});

test('the patient reads what was shared, not what has been written since', async () => {
  const { patient_id } = practice.records.patientAccounts.get(visit.patient_account_id)!;
  const patient = await tokenOf(
    practice.records.patients.get(patient_id)!.phone_no.slice(-10),
    'patient',
  );
  const read = async () => {
    const body = { appointment_id: visit.id };
    return (await call('POST user/view-prescription-rev1', body, patient)).prescription_data
      .textual;
  };
  const first = { complaints: 'Fever', follow_up_date: '2026-04-01' };
  const second = { complaints: 'Rash', follow_up_date: '2026-05-01' };
  await ask(SAVE, { ...first, medication: [{ drug: 'Zinc' }], share_prescription: true });
  await ask(SAVE, second);
  await ask('POST doctor/share-e-prescription', { prescription_id: visit.prescription!.id });
  expect(await read()).toMatchObject({ ...first, drug_info: [{ drug_name: 'Zinc' }] });
  await ask(SAVE, { ...second, share_prescription: true });
  expect(await read()).toMatchObject({ ...second, drug_info: [] });
});

test("a template's name that is taken refuses the whole save", async () => {
  const [{ name }] = practice.records.rxTemplates.all();
  expect(await ask(SAVE, { template_name: `${name} ` })).toMatchObject({ statusCode: 409 });
  expect(visit.prescription).toBeNull();
});

test("another doctor reads neither a visit's past nor its prescription", async () => {
  await ask(SAVE, { complaints: 'Fever' });
  token = await tokenOf('9876500002');
  for (const operation of [
    SAVE,
    'POST user/view-prescription-rev2',
    'POST api/v1/user/prescription/pdf',
    'POST doctor/get-prescription-previous-list',
    'POST doctor/get-prescription-previous-rev1',
  ]) {
    const { statusCode } = await ask(operation, { prescription_id: visit.prescription!.id });
    expect([operation, statusCode]).toEqual([operation, 403]);
  }
});

test('a deleted suggestion is offered no more', async () => {
  await ask(SAVE, { complaints: 'Zoster', medication: [{ drug: 'Zoster balm' }] });
  const search = async () => {
    const body = { search_field: 'chief_complaints', search_text: 'zost' };
    const { result_items } = await ask('POST doctor/search-string-for-autofill', body);
    const { drugs_added_by_doctor } = await ask('POST doctor/search-drug-for-autofill', body);
    return [...result_items, ...drugs_added_by_doctor];
  };
  const [{ id }, { doctor_drug_id }] = await search();
  await ask('POST doctor/delete-search-item', { search_field: 'chief_complaints', item_id: id });
  await ask('POST doctor/delete-search-item', {
    search_field: 'drug_name',
    item_id: doctor_drug_id,
  });
  expect(await search()).toEqual([]);
});
