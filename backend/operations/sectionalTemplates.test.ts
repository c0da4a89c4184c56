/*
 * One doctor saves, renames, lists and deletes a template, while two other senders are refused
 * each of these.
 */
import { testBackend } from '../testClient';

const { call, tokenOf } = testBackend();

test("a template of the own practice is listed under the doctor's id, once, for them alone", async () => {
  const [ananya, rohan] = [await tokenOf('9876500001'), await tokenOf('9876500002')];
  // An id among the extra fields turns the save into a replacement.
  const save = async (template_name: string, more = {}, token = rohan) => {
    const body = { template_name, section_name: 'diagnosis', clinic_id: '', data: [], ...more };
    return (await call('POST api/v1/create_sectional_template', body, token)).statusCode;
  };
  // The place is given as the doctor's own id here but as an empty string when saving; both mean
  // the own practice.
  const listing = 'GET api/v1/get-sectional-template?doctor_id=2002&clinic_id=2002';
  const listed = async () => (await call(listing, {}, rohan)).dignosis_template;

  // Case and outer spaces don't make a new name, hence the 502.
  expect([await save('Gout'), await save(' gout ')]).toEqual([200, 502]);
  const [{ id }] = await listed();
  expect(await save('Arthritis', { id })).toBe(200);
  expect(await listed()).toMatchObject([{ id, template_name: 'Arthritis' }]);

  const farhan = await tokenOf('9876510000');
  const removal = `DELETE api/v1/delete-sectional-template/${id}`;
  for (const other of [farhan, ananya]) {
    expect(await save('Mine', { id }, other)).toBe(403);
    expect((await call(removal, {}, other)).statusCode).toBe(403);
    expect((await call(listing, {}, other)).statusCode).toBe(403);
  }
  await call(removal, {}, rohan);
  expect(await listed()).toEqual([]);
});
