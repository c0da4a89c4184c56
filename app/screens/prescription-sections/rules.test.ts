import { practiceDay, toMoment } from '@/core/time/india';
import { initialMenuOptions } from '@/screens/prescription/menuOptions';
import { isVitalText } from '@/screens/prescription/vitals';
import { nextStep } from './frame/steps';
import { ageParts, canSave, heldDetails, withTypedAge } from './patient/details';
import { pastConsultations, templateEntries } from './prefill/entries';
import { lmpOfDay } from './vitals/lmp';
import { visitTitle, vitalsCells } from './vitals/pastVitals';

test.each([
  ['PatientHistoryDiagnosis', ['DrugMedicine'], 'DrugFilesScreen'],
  ['PatientHistoryDiagnosis', ['DrugMedicine', 'Files'], 'FollowUpDoctorNotes'],
  ['FollowUpDoctorNotes', [], 'VaccineChartsScreen'],
  ['FollowUpDoctorNotes', ['VaccineChart'], 'CustomSectionScreen'],
  ['CustomSectionScreen', [], 'WriteEPrescription'],
] as const)('after %s, without %j, comes %s', (step, unused, next) => {
  const off = Object.fromEntries(unused.map((section) => [section, { selection: false }]));
  expect(nextStep(step, { ...initialMenuOptions, ...off })).toBe(next);
});

describe('the age', () => {
  test.each([
    ['34 years 2 months 5 days', '34 2 5', true],
    ['4 years 6 months', '4 6 00', true],
    ['5y 3m d', '5 3 00', true],
    ['45 years', '45 00 00', true],
    ['6 months', '00 6 00', true],
    [45, '45 00 00', true],
    ['', '00 00 00', false],
    ['0 years 0 months 0 days', '0 0 0', true, 'born today'],
  ])('%s reads as %s', (age, parts, isSaveable, patient_dob = '') => {
    expect(Object.values(ageParts(age)).join(' ')).toBe(parts);
    const record = { patient_name: 'Asha', patient_age: `${age}`, patient_dob };
    expect(canSave(heldDetails(record))).toBe(isSaveable);
  });

  test('is not saved with a name of blanks, which would take the old one away', () => {
    expect(canSave(heldDetails({ patient_name: '  ', patient_age: '45 years' }))).toBe(false);
  });

  test('a record with the date of birth alone tells it too', () => {
    const { patientAge } = heldDetails({ patient_age: '', patient_dob: '2021-02-18' });
    expect(patientAge).toEqual({ years: '05', months: '01', days: '00' });
  });

  test.each([
    ['0 years 0 months 0 days', 'years', '122', '122 years 00 months 00 days'],
    ['7 years 3 months 0 days', 'months', '', '07 years 00 months 00 days'],
    ['122 years 0 months 0 days', 'days', '1', undefined],
    ['121 years 12 months 0 days', 'days', '31', undefined],
    ['7 years 3 months 0 days', 'months', '13', undefined],
    ['7 years 3 months 0 days', 'years', '7.', undefined],
  ] as const)('%s with %s typed as "%s" becomes %s', (patient_age, part, text, typed) => {
    expect(withTypedAge(heldDetails({ patient_age }), part, text).patient_age).toBe(
      typed ?? patient_age,
    );
  });
});

test('a measurement has digits and one point; what a device stored before can be taken back', () => {
  const typed = ['12.5', '.', '', '12.5.', '1 2', '1,5', '-5', '6a8'];
  expect(typed.filter((text) => isVitalText(text))).toEqual(['12.5', '.', '']);
  expect([isVitalText('6a', '6a8'), isVitalText('6a88', '6a8')]).toEqual([true, false]);
});

test('the LMP counts from the practice’s midnight', () => {
  expect(lmpOfDay('2024-06-08', practiceDay(toMoment('2024-06-15 02:00:00')))).toBe('7');
});

test('a past visit shows what was measured, and nothing as a zero that was not', () => {
  const row = {
    id: 1,
    created_at: '2024-12-01 09:00:00',
    height: '170.00',
    height_unit: 'cm',
    weight: null,
    bmi: 24.2,
    temperature: 36.6,
    temperature_unit: '°C',
    spo2: '',
    lmp: 0,
    lmp_unit: 'Days',
  };
  expect(visitTitle(row)).toBe('01 December 2024');
  expect(vitalsCells(row).map((line) => line.map(({ label, value }) => [label, value]))).toEqual([
    [
      ['Height', '170cm'],
      ['BMI', ''],
      ['Temperature', '36.60 °C'],
    ],
    [['LMP', '0 Days']],
  ]);
  const [[height]] = vitalsCells({ id: 2, height: '5.10', height_unit: `ft'in"` });
  expect(height.value).toBe(`5.10ft'in"`);
});

test('templates and past consultations are listed newest first', () => {
  const templates = templateEntries([
    { template_name: 'Undated', created_at: '' },
    { template_name: 'Old', created_at: '2024-01-05 09:00:00+05:30' },
    { template_name: 'New', created_at: '2024-01-05 10:00:00.123456+05:30' },
  ]);
  expect(templates.map(({ label, date }) => `${label} ${date}`)).toEqual([
    'New 05 January, 2024',
    'Old 05 January, 2024',
    'Undated ',
  ]);

  const visit = (day: string, appointment_type: string) => ({
    appointment_id: day,
    prescription_id: day,
    appointment_date: `2024-03-${day} 10:00:00`,
    appointment_end_date_time: `2024-03-${day} 10:15:00`,
    appointment_type,
    consultation_type: 'regular',
    procedure_name: '',
  });
  const past = pastConsultations({
    past_appointments: [visit('02', 'ONLINE')],
    past_saved_appointments: [visit('21', '')],
  });
  expect(past).toMatchObject([
    { label: '21st March 2024', status: 'saved', consultationType: 'regular' },
    { status: 'shared', consultationType: 'Online Consultation', procedureName: 'regular' },
  ]);
});
