import {
  getAge,
  parseAppointmentObj,
  parseDoctorProfileObj,
  parseMyPatientsAppointmentObj,
  parseTransactionListObj,
} from './parsers';

it.each<[(raw: object) => object, object, object]>([
  [parseAppointmentObj, { appointment_id: 42 }, { id: 42, appointment_number: 'NA' }],
  [parseAppointmentObj, { consultation_type: 0 }, { consultation_type: '' }],
  [parseAppointmentObj, { is_follow_up: true }, { is_follow_up: true, has_document: 'true' }],
  [
    parseAppointmentObj,
    { appointment_start_date_time: '2024-03-07 04:00:00' },
    { start_time: '09:30', end_time: '', is_follow_up: 'false' },
  ],
  [
    parseAppointmentObj,
    { appointment_date: '2024-03-07', appointment_end_time: '10:00' },
    { appointment_end_date_time: '2024-03-07 10:00', end_time: '10:00' },
  ],
  [
    parseDoctorProfileObj,
    { doctor_first_name: 'Asha' },
    { first_name: 'Asha', specialization: '', is_primary: 'False', phone_numbers: [] },
  ],
  [
    parseMyPatientsAppointmentObj,
    { last_appointment_date: '2024-03-07', patient_phone_no: 0 },
    { appointment_date: '2024-03-07', phone_no: 0, procedure_name: '' },
  ],
  [
    parseTransactionListObj,
    { payment_transferred_date: '2024-03-07', paid_amount: 500 },
    { payment_transferred_date: 'Mar 07, 2024', paid_amount: 500, status: '' },
  ],
  [parseTransactionListObj, { payment_transferred_date: null }, { payment_transferred_date: '-' }],
])('%p of %j', (parse, raw, record) => {
  expect(parse(raw)).toMatchObject(record);
});

it('leaves out the appointment of a patient who has none', () => {
  expect(parseMyPatientsAppointmentObj({})).not.toHaveProperty('patient_appointment_id');
});

it.each([
  [['2006', '05', '20'], 20, 18],
  [['2006', '05', '20'], 19, 17],
  [['20', '05', '2006'], 20, 18],
])('of %p on %i May 2024 the age is %i', (parts, day, age) => {
  expect(getAge(parts, new Date(2024, 4, day))).toBe(age);
});
