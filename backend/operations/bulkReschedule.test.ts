/** @jest-environment node */
import { serviceNamed } from '../booking/slots';
import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();
const own = { doctor_id: '2001', clinic_id: '' };
const [monday, sunday, tuesday] = ['2026-05-04', '2026-05-10', '2026-05-12'];

test.each([
  ['the hours of a weekday that was given up', {}, [false, true]],
  [
    'a customised time',
    { start_time: '21:00:00', end_time: '21:15:00', custom_booking: true },
    [true, true],
  ],
])('patients with %s are moved to a day when the doctor can come', async (_, facts, expected) => {
  const { appointments, schedules } = practice.records;
  const service = serviceNamed(practice.records, { ...own, consultation_type: 5 })!;
  for (const schedule of schedules.where(({ service_id }) => service_id === service.id)) {
    schedule.days = [2, 3, 4];
  }
  const visit = appointments.find((each) => each.doctor_id === '2001' && !each.clinic_id)!;
  const times = { start_time: '10:00:00', end_time: '10:15:00', appointment_date: monday };
  Object.assign(visit, times, { consultation_type: 5, status: 'confirmed' }, facts);

  const month = { reschedule_from: monday, start_date: '2026-05-1', end_date: '2026-05-31' };
  const path = 'POST api/v1/appointments/reschedule/availabilities';
  const reply = await call(path, { ...own, ...month }, await tokenOf('9876500001'));
  const suits = Object.assign({}, ...reply.calendar_availabilities);
  expect([suits[sunday], suits[tuesday]]).toEqual(expected);
});
