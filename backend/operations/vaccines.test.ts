import { testBackend } from '../testClient';

const { call, tokenOf, practice } = testBackend();

test('a dose belongs to the visit at which it is given, and nobody else changes it', async () => {
  const [ananya, rohan] = [await tokenOf('9876500001'), await tokenOf('9876500002')];
  const { records } = practice;
  const [first, second] = records.appointments
    .where((one) => one.patient_account_id === '40011' && one.doctor_id === '2001')
    .flatMap(({ prescription }) => prescription?.id ?? []);
  const save = (prescription_id: string, vaccinated_date: string, token = ananya) =>
    call(
      'POST api/v1/create_pre_vaccine',
      { prescription_id, vaccine_id: '10-1', scheduled_date: '2026-03-01', vaccinated_date },
      token,
    );
  const givenIn = async (id: string) =>
    Object.keys(
      (await call(`GET api/v1/prescription/${id}/vaccine_chart`, {}, ananya)).vaccine_chart,
    );

  expect((await save(first, '')).statusCode).toBe(200);
  expect((await save(second, '2026-02-30')).statusCode).toBe(400);
  expect((await save(second, '2026-03-02', rohan)).statusCode).toBe(403);
  expect((await save(second, '2026-03-02')).statusCode).toBe(200);
  expect((await save(first, '2026-03-03')).statusCode).toBe(409);
  expect([await givenIn(first), await givenIn(second)]).toEqual([[], ['General Vaccines']]);

  const { id: appointment_id } = records.appointments.find(
    (one) => one.prescription?.id === second,
  )!;
  const preview = await call(
    'POST api/v1/preview/erx',
    { appointment_id, prescription_id: second },
    ananya,
  );
  expect(JSON.stringify(preview)).toContain('"vaccine_chart":[{"name":"Influenza"');

  const entries = records.vaccinations.where((one) => one.patient_account_id === '40011');
  expect(entries).toHaveLength(1);
  const body = { prescription_vaccination_id: entries[0].id };
  expect((await call('POST api/v1/delete_pre_vaccine', body, rohan)).statusCode).toBe(403);
});
