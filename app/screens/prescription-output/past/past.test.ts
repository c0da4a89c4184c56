import { noRange } from '@/components/pickers/period';
import { dateAndTime, typeAndSize } from '../files/rowTexts';
import { parseListData } from './dayGroups';
import { datesOf, getMarkedDates, rangeAfterTap } from './periods';

const file = { presigned_url: 'link', created_at_date: '2024-03-05', created_at_time: '14:20:00' };
const erx = { ...file, doc_type: 'erx', status: 'saved', saved_prescription_id: '7' };

it('groups the files by day, and numbers each kind within it', () => {
  const days = parseListData(
    [
      { ...erx, consultation_type: 5 },
      {
        ...file,
        document_title: 'Old notes.v2.docx',
        document_path: 'a/b.docx',
        created_by: 'Meena',
        created_by_user_type: 'staff',
      },
      { presigned_url: 'link', created_at: '2024-03-09 10:00:00', document_path: 'a/b.JPG' },
      { ...erx, consultation_type: 0 },
      { ...erx, presigned_url: '', created_at_date: '2024-03-01' },
    ],
    '31',
  );
  expect(days).toMatchObject([
    {
      title: '2024-03-05',
      count: 3,
      data: [
        { name: 'E-Prescription 01', saved_prescription_id: '7', doctor_id: '31' },
        {
          name: 'Manual Prescription 01',
          docTitle: 'Old notes.v2',
          createdBy: 'By staff - Meena',
          infoDateString: '5 Mar, 2024 | 02:20 PM',
          isPrint: true,
        },
        { name: 'E-Prescription 02', saved_prescription_id: '' },
      ],
    },
    { title: '2024-03-09', data: [{ name: 'Manual Prescription 01', isPrint: false }] },
  ]);
});

it.each([
  ['All', null, null],
  ['Last 7 Days', '2024-03-01', '2024-03-08'],
  ['Last 30 Days', '2024-02-07', '2024-03-08'],
  ['Date Range', '2024-03-08', '2024-03-08'],
] as const)('asks for %s', (period, start_date, end_date) => {
  expect(datesOf(period, noRange, '2024-03-08')).toEqual({ start_date, end_date });
});

it('marks a range whose end moves both ways; only days with files can be picked', () => {
  const days = ['2024-03-10', '2024-03-14', '2024-03-12'];
  const range = days.reduce(rangeAfterTap, noRange);
  expect(range).toEqual({ start: '2024-03-10', end: '2024-03-12' });
  expect(rangeAfterTap(range, '2024-03-08')).toEqual({ start: '2024-03-08', end: '2024-03-08' });
  const marks = getMarkedDates(days, range, '2024-03-20');
  expect(marks['2024-03-12']).toMatchObject({ isEnabledDate: true, endingDay: true });
  expect(marks['2024-03-11']).toEqual({ color: '#F7F8FC', selected: true, textColor: '#17BAE0' });
  expect(marks['2024-03-20']).toEqual({ disabled: true });
});

it("writes a row's second line from the first stamp that it carries", () => {
  const item = { name: '', presigned_url: '', created_at: '2024-03-05 14:20:00' };
  expect(dateAndTime(item)).toBe('5 Mar, 2024 | 02:20 PM');
  expect(dateAndTime({ ...item, saved_at: '' })).toBe('');
  expect(typeAndSize({ ...item, document_path: 'a.pdf', file_size: '0.25' })).toBe('PDF • 0.25 MB');
});
