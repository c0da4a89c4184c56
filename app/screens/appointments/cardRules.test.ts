import { activeCardTimes } from './activeCardRules';
import { uhidText } from './cardRules';
import { vitalsItems } from './vitalsItems';

test.each([
  [{ height: 5.7, height_unit: 'ft' }, 'Height: 5\'7"'],
  [{ height: '6', height_unit: 'ft' }, "Height: 6'"],
  [{ height: 170, height_unit: 'CM' }, 'Height: 170 CM'],
  [{ bp_systolic: 120, bp_diastolic: 80, bp_systolic_unit: 'mmHg' }, 'BP: 120/80mmHg'],
  [{ bp_systolic: 120, weight: 0, spo2: '' }, ''],
  [{ weight: '72.5', lmp: 14 }, 'Weight: 72.5, LMP: 14 Days'],
])('vitals %#', (vitals, expected) => {
  const items = vitalsItems(vitals).map(({ label, value }) => `${label}: ${value}`);
  expect(items.join(', ')).toBe(expected);
});

test('a long UHID goes on in further lines', () => {
  expect(uhidText('A'.repeat(20) + 'B'.repeat(20) + 'C'.repeat(5))).toBe(
    `UHID: ${'A'.repeat(20)}\n            ${'B'.repeat(20)}\n            CCCCC`,
  );
  expect(uhidText('')).toBe('UHID: ');
});

test.each([
  ['10:00:00+05:30', '10:15:00+05:30', 'Today, 10:00 AM - 10:15 AM', '15 Min'],
  ['10:00:00', '10:22:30', 'Today, 10:00 AM - 10:22 AM', '22 Min'],
  ['23:50:00', '00:05:00', 'Today, 11:50 PM - 12:05 AM', '15 Min'],
])('a consultation from %s to %s', (start_time, end_time, line, duration) => {
  const record = { appointment_start_date_time: '2024-05-10 04:30:00+00:00', start_time, end_time };
  expect(activeCardTimes(record, new Date(2024, 4, 10, 9))).toEqual({ line, duration });
});
