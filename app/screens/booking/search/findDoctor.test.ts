import { testPractice } from '../../../../tests/testPractice';
import { findDoctor } from './findDoctor';

const { practice, signedInAs } = testPractice();

const NOBODY = 'Sorry! We couldn’t find the doctor you entered.';

test.each([
  ['the name in full, beside its suggestion', 'Dr. Ananya Iyer ', '2001'],
  ['a name that two doctors have', 'Iyer', NOBODY],
  ['a name that nobody has', 'Ananya Nobody', NOBODY],
  [
    'a link that leads nowhere',
    'https://noverra.example/doctor/Ananya',
    'Please input the valid URL',
  ],
])('"Book Now" after %s', async (_, url, found) => {
  await signedInAs('patient');
  practice.records.doctors.get('2002')!.last_name = 'Iyer';
  const answer = await findDoctor({ url, isFromSlug: false, slug_url: '' });
  expect(typeof answer === 'string' ? answer : answer.doctor.doctor_id).toBe(found);
});

test('a chosen doctor who can’t be booked gives way to no namesake', async () => {
  const entry = { url: 'Dr. Ananya Iyer', isFromSlug: true, slug_url: 'another-ananya-iyer' };
  expect(await findDoctor(entry)).toBe(NOBODY);
});

test('a line that breaks during the search is not "no such doctor"', async () => {
  practice.faults.add({ operation: 'POST public/doctor-search-by-name', drop: true });
  const answer = await findDoctor({ url: 'Ananya Iyer', isFromSlug: false, slug_url: '' });
  expect(answer).toEqual(expect.any(String));
  expect(answer).not.toBe(NOBODY);
});
