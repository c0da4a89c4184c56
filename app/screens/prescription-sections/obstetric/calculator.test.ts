import { toMoment } from '@/core/time/india';
import { getObstetricDetails, type ObstetricDetails } from '@/screens/prescription/obstetric';
import { type ObstetricEntry, obstetricCalculations } from './calculator';

/** In UTC it is still the day before. */
const now = toMoment('2024-06-15 02:00:00');

const entered = (kind: string, value: string | number, held: Partial<ObstetricDetails> = {}) =>
  obstetricCalculations(
    { ...getObstetricDetails(), ...held },
    { kind, value } as ObstetricEntry,
    now,
  );

test.each([
  [
    'LMP',
    '2024-04-01',
    { cycle_length: 30 },
    '01 Apr, 2024',
    '08 Jan, 2025',
    { ega_weeks: 10, ega_days: 3 },
  ],
  [
    'LMP',
    '2024-06-15',
    { cycle_length: 21 },
    '15 Jun, 2024',
    '15 Mar, 2025',
    { ega_weeks: 1, ega_days: 0 },
  ],
  [
    'EDD',
    '2025-01-08',
    { cycle_length: 30 },
    '01 Apr, 2024',
    '08 Jan, 2025',
    { ega_weeks: 10, ega_days: 3 },
  ],
  ['EDD', '2025-04-01', {}, '25 Jun, 2024', '01 Apr, 2025', { ega_weeks: 0, ega_days: 0 }],
  [
    'EGA_WEEKS',
    '8',
    { cycle_length: 30, ega_days: 3 },
    '15 Apr, 2024',
    '22 Jan, 2025',
    { ega_weeks: '8' },
  ],
  ['EGA_DAYS', '3', { ega_weeks: '6' }, '01 May, 2024', '05 Feb, 2025', { ega_days: '3' }],
  [
    'EGA_DAYS',
    '7',
    { ega_weeks: '5', ega_days: 2 },
    '04 May, 2024',
    '08 Feb, 2025',
    { ega_weeks: 6, ega_days: '' },
  ],
  [
    'CYCLE_LENGTH',
    30,
    { lmp_date: '01 Apr, 2024' },
    '01 Apr, 2024',
    '08 Jan, 2025',
    { cycle_length: 30, ega_weeks: 10, ega_days: 3 },
  ],
])('%s %s with %j gives LMP %s and EDD %s', (kind, value, held, lmp_date, edd_date, others) => {
  expect(entered(kind, value, held)).toEqual({ lmp_date, edd_date, ...others });
});

const undated = { lmp_date: '', edd_date: '' };

test.each([
  ['CYCLE_LENGTH', 35, {}, { cycle_length: 35 }],
  ['EGA_WEEKS', '', { ega_days: 0 }, { ...undated, ega_weeks: '', ega_days: '' }],
  ['EGA_WEEKS', '', { ega_days: 3 }, { ...undated, ega_weeks: '', ega_days: 3 }],
  ['EGA_DAYS', '3', {}, { ...undated, ega_days: '3' }],
])('%s %j with %j makes no pregnancy', (kind, value, held, changes) => {
  expect(entered(kind, value, held)).toEqual(changes);
});

test.each([
  ['EGA_DAYS', '8'],
  ['EGA_WEEKS', '-1'],
  ['EGA_WEEKS', '2.5'],
  ['EGA_WEEKS', '99999999999'],
])('%s %s is refused', (kind, value) => {
  expect(entered(kind, value)).toBeUndefined();
});
