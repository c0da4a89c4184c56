/** @jest-environment ./tests/losAngeles.js */
import type { VaccineRecord } from '@/screens/prescription/types';
import { chartGroups, getMarkedDates, isDeletable, nextDue } from './chart';
import { type Entry, entryOf, givenOn, measuredChange, missingOf, typedMeasure } from './entry';

const now = new Date('2024-01-10T06:00:00Z');
const vaccine = (name: string, more: Partial<VaccineRecord> = {}) => ({
  vaccine_id: name,
  name,
  ...more,
});
const dueAt = (title: string, born?: string, more = {}, isFemale = true) =>
  chartGroups([{ title, vaccines: [vaccine('A', more)] }], { born, isFemale }, now)[0]?.vaccines[0]
    .scheduled_date;

test.each([
  ['At birth', '2023-09-01'],
  ['6 Weeks', '2023-10-12'],
  ['45 Days', '2023-10-15'],
  ['6 Months', '2024-02-29'],
  ['18 Months', '2025-02-28'],
  ['9 Years', '2032-08-31'],
  ['10-12 Years', ''],
  ['General vaccines', ''],
])('born on 2023-08-31, "%s" falls due on %j', (title, due) => {
  expect(dueAt(title, '2023-08-31')).toBe(due);
});

test('due dates are for children whose birth is known, and never replace the given one', () => {
  expect([dueAt('6 Weeks'), dueAt('6 Weeks', '2007-06-01')]).toEqual(['', '']);
  expect(dueAt('6 Weeks', '2023-08-31', { scheduled_date: '2023-11-01' })).toBe('2023-11-01');
  expect(dueAt('9 Years', '2023-08-31', {}, false)).toBeUndefined();
});

test('the reminder names all that fall due next, also when none has an entry yet', () => {
  const due = (name: string, scheduled_date: string) => vaccine(name, { scheduled_date });
  const given = ['W', 'X', 'Y', 'Z'].map((name) =>
    vaccine(name, { vaccinated_date: '2024-01-02' }),
  );
  const vaccines = [
    due('Late', '2024-01-09'),
    due('Saved', '2024-01-20'),
    due('Later', '2024-03-01'),
    due('B', '2024-02-01'),
    due('C', '2024-02-01'),
    ...given,
  ];
  const groups = [{ title: '', vaccines }];
  expect(nextDue(groups, vaccines[1], now)).toEqual({ day: '2024-02-01', names: ['B', 'C'] });
  expect(nextDue(groups, vaccines[1], new Date('2024-04-01'))).toBeUndefined();
  expect(getMarkedDates(groups)).toEqual({ '2024-01-02': 3 });
});

test('a dose is taken back only in the prescription that has recorded it', () => {
  const given = { vaccinated_date: '2024-01-02' };
  const recorded = [{ prescription_id: '7' }, { prescription_id: '8' }, {}];
  const doses = recorded.map((where) => vaccine('A', { ...given, ...where }));
  expect(doses.map((dose) => isDeletable(dose, '7'))).toEqual([true, false, false]);
});

test('a measurement of the vitals comes with its own unit, and needs the day of the dose', () => {
  const onlyDue = vaccine('A', { scheduled_date: '2024-02-01', height_unit: 'cm', weight: '11' });
  const entry = entryOf(onlyDue, { height: 2.1, height_unit: `FT'in"`, weight_unit: 'stone' });
  expect(entry).toMatchObject({ height: '2.1', height_unit: `ft'in"`, weight_unit: undefined });
  expect(missingOf(entry)).not.toBe('');
  expect(missingOf({ ...entry, vaccinated_date: '2024-01-10' })).toBe('');
  expect(missingOf({ ...entry, height: '', weight: '' })).toBe('');
  const given = { ...entry, vaccinated_date: '2024-01-10' };
  const inGrams = { ...given, weight: '5400' };
  expect([missingOf(inGrams, undefined, given), missingOf(inGrams)]).toEqual([
    'Please check the highlighted fields',
    '',
  ]);
  expect(['.5', '5,4', '5.', '5..', '5a', ''].map(typedMeasure)).toEqual([
    '0.5',
    '5.4',
    '5.',
    undefined,
    undefined,
    '',
  ]);
});

test('a dose of another day has none of the measurements of this one, but what was typed', () => {
  const today = { height: 60, height_unit: 'cm', weight: 5, weight_unit: 'Kg' };
  const vitalsOn = (day: string) =>
    !day || day === '2024-01-10' ? today : { height_unit: 'cm', weight_unit: 'Kg' };
  const on = (day: string, entry: Entry) => givenOn(day, entry, vaccine('A'), vitalsOn);
  const typed = { ...entryOf(vaccine('A'), today), weight: '4.2' };
  const before = on('2023-11-01', typed);
  expect(before).toEqual({ ...typed, vaccinated_date: '2023-11-01', height: '' });
  expect(on('2024-01-10', before)).toEqual({ ...typed, vaccinated_date: '2024-01-10' });
});

test("only what was measured for a dose of the visit's day changes its vitals", () => {
  const held = { height: 60, height_unit: 'cm', weight: 5, weight_unit: 'Kg' };
  const before = entryOf(vaccine('A'), held);
  const given = { ...before, vaccinated_date: '2024-01-10' };
  const weighed = { ...given, weight: '7.2', height: '', head_circumference: '39' };
  const change = (after: Entry) => measuredChange(before, after, '2024-01-10');
  expect(change(given)).toEqual({});
  expect(change({ ...weighed, vaccinated_date: '2024-01-09' })).toEqual({});
  expect(change(weighed)).toEqual({
    weight: '7.2',
    weight_unit: 'Kg',
    head_circumference: '39',
    head_circumference_unit: 'cm',
  });
});
