import {
  getConsultationType,
  getConsultationTypeIndex,
  getFreqUnit,
  getSelectedWeekDaysArr,
  getSlotType,
  kindWithLabel,
  type PostalState,
  STATE_CODE,
  stateOfPost,
} from './consultationLabels';

test.each([
  ['online', 'Regular', 'Tele-Consult Regular', 0],
  ['Online', 'followup', 'Tele-Consult Follow-Up', 1],
  ['online', 2, 'Instant', 1],
  ['online', 'instant', 'Instant', 1],
  ['in-clinic', 'regular', 'In-Clinic Regular', 5],
  ['in-clinic', 'follow-up', 'In-Clinic Follow-Up', 6],
  ['in-clinic', '2', 'Instant', 6],
  ['instant', 'regular', 'Instant', 2],
  ['', 'regular', 'In-Clinic Regular', undefined],
])('%s and %s', (appointment_type, consultation_type, label, code) => {
  const appointment = { appointment_type, consultation_type };
  expect(getConsultationType(appointment)).toBe(label);
  expect(getConsultationTypeIndex(appointment)).toBe(code);
});

test('a procedure is labelled by its name and coded by its id', () => {
  const appointment = {
    appointment_type: 'in-clinic',
    consultation_type: 'Procedure',
    procedure_name: 'Dressing',
  };
  expect(getConsultationType(appointment)).toBe('Dressing');
  expect(getConsultationTypeIndex(appointment)).toBe(6);
  expect(getConsultationTypeIndex({ ...appointment, procedure_id: 'p1' })).toBe(4);
});

test('codes of the wire', () => {
  expect(['30', 45, '60 min', 0, '3', 20, '20', ''].map(getSlotType)).toEqual([
    1,
    2,
    3,
    0,
    3,
    20,
    '20',
    '',
  ]);
  expect(getSelectedWeekDaysArr(true, [6, 0])).toEqual(['Sat', 'Sun']);
  expect(getSelectedWeekDaysArr(false, ['Mon', 'Xyz'])).toEqual(['1', '-1']);
  expect(['Day', 'weeks', 'months', 'year', ''].map(getFreqUnit)).toEqual([
    0,
    1,
    2,
    undefined,
    undefined,
  ]);
});

test.each([
  ['instant', 'Instant'],
  ['online', 'online : Instant'],
])('an instant consultation of the kind %s reads "%s"', (kind, text) => {
  expect(kindWithLabel(kind, 'Instant')).toBe(text);
});

test.each<[PostalState, code: number | undefined]>([
  [{ state_name: 'KARNATAKA' }, 29],
  [{ state_name: 'Chhattisgarh' }, 22],
  [{ state_name: 'Jammu & Kashmir' }, 1],
  [{ state_name: 'ANDAMAN AND NICOBAR ISLANDS' }, 35],
  [{ state_name: 'Dadra and Nagar Haveli and Daman and Diu' }, 26],
  [{ state_name: 'NCT of Delhi', patient_state_code: '07' }, 7],
  [{ state_name: 'Bhutan', patient_state_code: '' }, undefined],
  [{}, undefined],
])('the state of the pincode that is in %j', (place, code) => {
  expect(stateOfPost(place)).toBe(STATE_CODE.find(({ value }) => value === code));
});
