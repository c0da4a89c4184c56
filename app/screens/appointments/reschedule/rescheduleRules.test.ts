import { ownPractice } from '@/screens/dashboard/clinicRecords';
import { autoRescheduleBody, proposalText } from './rescheduleRules';

const appointment = { appointment_id: 7, appointment_date: '2026-03-12', doctor_id: '2001' };
const own = {
  isAdminDoctor: false,
  isConsultant: false,
  isMyClinic: true,
  selectedClinic: ownPractice,
};
const clinic = { ...own, isMyClinic: false, selectedClinic: { ...ownPractice, clinic_id: '61' } };
const doctor = { user_type: 'doctor', user_id: '2002' };
const staff = { user_type: 'Staff', user_id: '2002', staff_id: '5001' };

it.each([
  [doctor, own, { doctor_id: '2002' }],
  [doctor, { ...clinic, isAdminDoctor: true }, { doctor_id: '2001', clinic_id: '61' }],
  [doctor, { ...clinic, isConsultant: true }, { doctor_id: '2002', clinic_id: '61' }],
  [staff, own, { doctor_id: '2001', staff_id: '5001' }],
  [staff, clinic, { doctor_id: '2001', staff_id: '5001', clinic_id: '61' }],
])('moves an appointment for %j in %j', (user, where, fields) => {
  const common = { appointment_id: 7, appointment_date: '2026-03-12' };
  expect(autoRescheduleBody(appointment, user, where, false)).toEqual({ ...common, ...fields });
  const elsewhere = { ...appointment, clinic_id: '62' };
  expect(autoRescheduleBody(elsewhere, user, where, false).clinic_id).toBe('62');
});

it('proposes the day of a reply that goes on after it', () => {
  const reply = { date: '2026-03-05 00:00:00', time: '14:30' };
  expect(proposalText(reply)).toBe('02:30 PM on 5 Mar 2026?');
});
