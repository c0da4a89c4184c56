/*
 * Tests moving an appointment, from the day's slots to the request and the wording of the
 * question. The first two tests run against the practice backend: they sign in, pick a visit from
 * its records, read a day's slots and move the visit to one of them. The last two call the slot
 * and wording rules directly with small literals.
 */
import { currentActing } from '@/core/session/currentActing';
import { fetchRescheduleConsultationTiming } from '@/services/booking';
import { appointmentRecord } from '../../../../backend/views';
import { testPractice } from '../../../../tests/testPractice';
import { listedSlots, readDay } from '../daySlots';
import { move } from './move';
import { dayBody, questionOf } from './moveRules';

const { practice, signedInAs, calls } = testPractice();

test('staff move a tele-consult of their clinic, whose type the card leaves empty', async () => {
  await signedInAs('clinicStaff', { clinicId: '610001' });
  // This is the backend's own record, not a copy for the screen, so the expectations after the
  // move read the changed visit from it.
  const visit = practice.records.appointments.find(
    ({ clinic_id, consultation_type, status }) =>
      clinic_id === '610001' && consultation_type === 0 && status === 'confirmed',
  )!;
  const params = {
    isDoctor: true,
    appointment: appointmentRecord(practice.records, visit),
    doctorId: visit.doctor_id,
    consultation_type: '',
    yesBttnPressed: jest.fn(),
  };
  const body = dayBody(params, currentActing(), '2026-05-04');
  // The empty type counts as not given, so the 0 is worked out from the appointment itself.
  expect(body).toMatchObject({ consultation_type: 0, user_type: 'staff', clinic_id: '610001' });
  const [slot] = listedSlots(await fetchRescheduleConsultationTiming(body, true));

  // The slot was listed for 4 May, so asking for it on 5 May fails and the callback must stay
  // silent.
  await move(params, currentActing(), '2026-05-05', slot.id);
  expect(params.yesBttnPressed).not.toHaveBeenCalled();
  await move(params, currentActing(), '2026-05-04', slot.id);
  expect(params.yesBttnPressed).toHaveBeenCalledTimes(1);
  expect(visit).toMatchObject({ appointment_date: '2026-05-04', start_time: '09:00:00' });
  // Index 1 is the second attempt; the failed one was sent as well and stands at 0.
  expect(calls('POST clinic/reschedule-by-slot')[1].body).toMatchObject({
    staff_id: '5002',
    doctor_id: visit.doctor_id,
  });
});

test('a visit of the own practice moves within it, whichever clinic is chosen', async () => {
  await signedInAs('doctor', { clinicId: '610001' });
  const visit = practice.records.appointments.find(
    (each) =>
      each.doctor_id === '2001' &&
      !each.clinic_id &&
      each.consultation_type === 0 &&
      each.status === 'confirmed',
  )!;
  const appointment = appointmentRecord(practice.records, visit);
  const params = { isDoctor: true, appointment, doctorId: '2001' };
  const body = dayBody(params, currentActing(), '2026-05-04');
  // The visit's empty clinic id is a known answer, unlike undefined, so the chosen clinic 610001
  // does not step in for it.
  expect(body).not.toHaveProperty('clinic_id');
  const [slot] = listedSlots(await fetchRescheduleConsultationTiming(body, 'clinic_id' in body));
  await move(params, currentActing(), '2026-05-04', slot.id);
  expect(visit).toMatchObject({ appointment_date: '2026-05-04', clinic_id: '' });
});

test('a slot that the doctor has closed is not offered for a move', () => {
  const time_slots = [
    { id: 1, start_time: '09:00 AM', end_time: '09:15 AM', doctor_status: 0 },
    { id: 2, start_time: '09:15 AM', end_time: '09:30 AM', doctor_status: 1 },
  ];
  const answers = { reply: { statusCode: 200, time_slots }, nextDate: undefined };
  const { groups } = readDay(answers, '2026-05-04', 'moving', new Date());
  // Both slots fall in the morning, so the missing id 1 is due to its doctor_status of 0.
  expect(groups.morning.map(({ id }) => id)).toEqual([2]);
});

test('the practice’s question leaves the duration out', () => {
  const appointment = { consult: { procedure_name: 'ECG (15 Mins)' } };
  const params = { isDoctor: true, appointment, doctorId: '1', patientName: 'ravi rao' };
  // Cutting "ECG (15 Mins)" at the bracket leaves "ECG " with its space, and the next piece begins
  // with another, hence the two spaces.
  expect(Object.values(questionOf(params, '2024-01-05', '10:30 AM')).join('')).toBe(
    'ECG  appointment with Ravi Rao  will be rescheduled to 5 January at 10:30 AM',
  );
});
