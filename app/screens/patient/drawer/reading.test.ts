import { getSpreadedArrayText, sectionsOf } from './reading';

test('both dates of a prescription begin with their day, and a duration reads as it was written', () => {
  const dates = { appointment_date: '2026-12-28', start_time: '9:00', end_time: '9:15' };
  expect(sectionsOf({ ...dates, follow_up_date: '2027-01-12' }).slice(0, 2)).toEqual([
    { heading: 'Date of Consultation', text: '28-12-2026 | 9:00 - 9:15' },
    { heading: 'Follow up Date', text: '12-01-2027' },
  ]);
  expect(sectionsOf({ ...dates, follow_up_date: '' })[1]).toMatchObject({ text: 'NA' });
  const read = (duration: string) => getSpreadedArrayText({ frequency: '1-0-1', duration });
  expect(['3 mo', '1 months', '11 months', ' days'].map(read)).toEqual([
    '1-0-1 for 3 mo ',
    '1-0-1 for 1 month ',
    '1-0-1 for 11 months ',
    '1-0-1',
  ]);
});
