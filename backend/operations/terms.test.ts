import { testBackend } from '../testClient';

const { call, tokenOf, practice } = testBackend();
const ANANYA = '9876500001';
const ROHAN = '9876500002';

test('a saved term is found by the list that it feeds, by its own doctor alone', async () => {
  const [ananya, rohan] = [await tokenOf(ANANYA), await tokenOf(ROHAN)];
  const title = 'Salt & sugar 50% #2';
  const query = `search_string=${encodeURIComponent('& sugar 50% #')}&doctor_id=2001`;
  for (const [saved, searched] of [
    ['chief_complaints', 'medical_terms'],
    ['menstrual_history', 'menstrual_terms'],
    ['lifestyle_history', 'lifestyle_terms'],
    ['instructions_and_notes', 'master_instruction_terms'],
    ['family_history', 'family_history'],
  ]) {
    const save = () => call(`POST api/v1/create/${saved}`, { title, doctor_id: '2001' }, ananya);
    const { knowledge_base_id } = await save();
    await save();
    const search = (token: string) => call(`GET api/v1/search/${searched}?${query}`, {}, token);
    expect((await search(ananya)).data).toMatchObject([{ title, knowledge_base_id }]);
    expect((await search(rohan)).data).toEqual([]);
  }
  const suggestions = (token: string) =>
    call('GET api/v1/suggestions/medical_terms/2001', {}, token);
  expect((await suggestions(ananya)).family_history_rev.at(-1).title).toBe(title);
  expect((await suggestions(rohan)).statusCode).toBe(403);
});

test('suggested drugs are the doctor’s own, once each, without an old row’s id, until one is deleted', async () => {
  const token = await tokenOf(ANANYA);
  const suggested = async (): Promise<{ drug: string; id?: string }[]> =>
    (await call('GET api/v1/suggestions/drugs/2001', {}, token)).suggested_drugs;
  const drugs = await suggested();
  expect(drugs.length).toBeGreaterThan(5);
  expect(new Set(drugs.map(({ drug }) => drug)).size).toBe(drugs.length);
  expect(drugs.filter(({ id }) => id)).toEqual([]);

  const [{ drug }] = drugs;
  const row = practice.records.appointments
    .where(({ doctor_id }) => doctor_id === '2001')
    .flatMap(({ prescription }) => prescription?.drugs ?? [])
    .find((one) => one.drug === drug);
  const deleted = { search_field: 'drug_name', item_id: row?.id };
  await call('POST doctor/delete-search-item', deleted, token);
  expect(await suggested()).not.toContainEqual(expect.objectContaining({ drug }));
});

test('past vitals come in pages from 0, and a BMI that was not sent is that of the new weight', async () => {
  const token = await tokenOf(ANANYA);
  const { appointments } = practice.records;
  const visit = appointments.find(({ doctor_id, vitals }) => doctor_id === '2001' && !!vitals)!;
  const patient_account_id = 'somebody else';
  for (let day = 10; day <= 22; day += 1) {
    appointments.add({
      ...visit,
      id: `v${day}`,
      patient_account_id,
      appointment_date: `2020-01-${day}`,
    });
  }
  const save = (vitals: object) =>
    call('POST api/v1/doctor/add-edit-vitals', { appointment_id: 'v21', ...vitals }, token);
  const page = (number: number) =>
    call(`GET api/v1/doctor/list-past-vitals?appointment_id=v22&page_no=${number}`, {}, token);

  await save({ weight: '70', bmi: '24.22', spo2: '' });
  expect((await page(0)).data[0]).toMatchObject({ id: 'v21', bmi: '24.22', spo2: null });
  await save({ weight: '80', height: '200' });
  expect((await page(0)).data[0]).toMatchObject({ weight: '80', bmi: 20 });
  await save({ height: '' });
  expect((await page(0)).data[0]).toMatchObject({ bmi: null });
  expect(await page(1)).toMatchObject({ total_count: 12, data: [{ id: 'v11' }, { id: 'v10' }] });
});
