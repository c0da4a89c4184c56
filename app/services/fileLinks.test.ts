import { http } from '../../backend/testClient';
import { testPractice } from '../../tests/testPractice';
import { fetchingDocument } from './appointments';
import { freshLink } from './fileLinks';

const { practice, signedInAs, calls } = testPractice();
const HOUR = 3_600_000;

test('a document that stays open past the life of its link is read anew, once', async () => {
  await signedInAs('doctor');
  const { id } = practice.records.appointments.find(
    ({ doctor_id, documents }) =>
      doctor_id === '2001' && documents.some(({ kind }) => kind === 'patient'),
  )!;
  const { data } = await fetchingDocument({ appointment_id: id });
  const link: string = data[0].presigned_url;
  const opens = async (address: string) => (await http.get(address)).status === 200;
  expect([await freshLink(link), await opens(link)]).toEqual([link, true]);

  const { now } = Date;
  jest.spyOn(Date, 'now').mockImplementation(() => now() + 2 * HOUR);
  practice.clock.moveTo(practice.clock.now() + 2 * HOUR);
  expect(await opens(link)).toBe(false);
  expect(await opens(await freshLink(link))).toBe(true);
  expect(await freshLink(link)).toBe(await freshLink(await freshLink(link)));
  expect(calls()).toHaveLength(2);
  expect(await freshLink('file:///cache/a.pdf')).toBe('file:///cache/a.pdf');
});
