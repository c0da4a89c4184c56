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
