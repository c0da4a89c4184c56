import {
  getConsultationType,
  getConsultationTypeIndex,
  getFreqUnit,
  getSelectedWeekDaysArr,
  getSlotType,
  kindWithLabel,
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

test.each([
  ['Chhattisgarh', 'Chattisgarh'],
  ['JAMMU & KASHMIR', 'Jammu and Kashmir'],
  ['Bavaria', 'Bavaria'],
  [undefined, ''],
])('the forms call %j %j', (name, label) => {
  expect(stateOfPost(name)).toBe(label);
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
