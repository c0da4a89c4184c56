import { withoutAuthinstantConsultStatus } from '@/services/accounts';
import { testPractice } from '../../../tests/testPractice';
import { isLinkExpired } from './instantLink';

const { practice } = testPractice();

const now = Date.parse('2024-01-05T20:15:01Z');

test.each([
  ['2024-01-05 20:00:00', true],
  ['2024-01-05 20:00:00.123456+00:00', true],
  ['2024-01-05 20:00:02+00:00', false],
  [undefined, false],
  ['soon', false],
])('the link made at %s has had its time: %s', (madeAt, isOver) => {
  expect(isLinkExpired(madeAt, now)).toBe(isOver);
});

test('whoever follows a link that was used is told before the login', async () => {
  const link = practice.records.instantLinks.get('instant-new')!;
  const isOver = async () => {
    const { data } = await withoutAuthinstantConsultStatus({ meeting_id: link.id });
    return isLinkExpired(data[0]?.link_generated_at, Date.now());
  };
  expect(await isOver()).toBe(false);
  link.appointment_id = practice.records.appointments.all()[0]!.id;
  expect(await isOver()).toBe(true);
});
