/** @jest-environment node */
import { testBackend } from '../testClient';

const { call, tokenOf, practice } = testBackend();

const visitWith = (isShared: boolean) =>
  practice.records.appointments.find(
    ({ doctor_id, prescription }) =>
      doctor_id === '2001' && (isShared ? !!prescription?.shares : !prescription),
  )!;

it('opens a missing prescription, and keeps its drugs in the order of writing', async () => {
  const token = await tokenOf('9876500001');
  const appointment_id = visitWith(false).id;
  const opened = await call('POST api/v1/doctor/edit-prescription', { appointment_id }, token);
  const path = `api/v1/prescription/${opened.prescription_data.textual.prescription_id}`;
  const send = (body: object) => call(`PUT ${path}/medications`, body, token);
  const listed = async () =>
    (await call(`GET ${path}/get-medications`, {}, token)).medications.map(
      ({ drug }: { drug: string }) => drug,
    );

  const { data } = await send({ data: [{ drug: 'A' }, { drug: 'B' }] });
  await send({ data: [{ drug: 'C' }, { id: data[0].id, drug: 'A2' }] });
  expect(await listed()).toEqual(['C', 'B', 'A2']);
  await send({ data: [{ drug: 'T' }], template_selected: true });
  expect(await listed()).toEqual(['T']);
});

it('never withdraws a share with a save', async () => {
  const token = await tokenOf('9876500001');
  const { id: appointment_id, prescription } = visitWith(true);
  const body = { prescription_status: 'edited', share_prescription: false };
  await call(`PUT api/v1/update-prescription/${prescription!.id}`, body, token);
  const shared = await call('POST doctor/get-shared-e-prescriptions', { appointment_id }, token);
  expect([prescription!.status, shared.data.length]).toEqual(['shared', 1]);
});

it("keeps a doctor's templates, settings and prescriptions from strangers", async () => {
  const stranger = await tokenOf('9876510000');
  const asked: [string, object][] = [
    ['POST doctor/get-template-list', { doctor_id: '2001' }],
    ['POST doctor/get-erx-template-data', { template_id: '71001' }],
    ['POST api/v1/doctor/delete_template', { template_id: '71001' }],
    ['POST doctor/api/v1/save_template', { doctor_id: '2001', template_name: 'Mine' }],
    ['POST api/v1/clinic/user_settings', { section_type: 'ePrescriptions', user_id: '2001' }],
    ['POST api/v1/doctor/get-saved-e-prescription', { appointment_id: visitWith(true).id }],
  ];
  for (const [operation, body] of asked) {
    expect([operation, (await call(operation, body, stranger)).statusCode]).toEqual([
      operation,
      403,
    ]);
  }
});
