import { dropOwnHolds, ownHolds } from '../booking/bookings';
import { followUpEnd } from '../booking/followUps';
import { moveAppointment, openSlot, serviceNamed } from '../booking/slots';
import { type Id, type OfVisit, type Operations, type Request, refuse, text } from '../operation';
import { appointmentOf } from '../reach';

/** Moving an appointment to a slot that was picked. */
export const operations = {
  'POST patient/reschedule-appointment-rev1': moveToSlot,
  'POST doctor/reschedule-by-slot': moveToSlot,
  'POST clinic/reschedule-by-slot': moveToSlot,
} satisfies Operations;

type Move = OfVisit & { appointment_slot_id: Id; appointment_date: string };

function moveToSlot(request: Request<Move>) {
  const { records, body, caller, now } = request;
  const appointment = appointmentOf(request);
  const { status } = appointment;
  const movable =
    caller.role === 'patient' ? ['confirmed'] : ['confirmed', 'checked in', 'no show'];
  if (!movable.includes(status)) refuse(409, `This appointment is ${status}`);
  const view = { now, moving: appointment, holder: ownHolds(records, caller.id) };
  const slot = openSlot(records, body.appointment_slot_id, view);
  if (
    slot.service !== serviceNamed(records, appointment) ||
    slot.date !== text(body.appointment_date)
  ) {
    refuse(400, 'This slot is not one of this consultation');
  }
  if (caller.role === 'patient' && slot.service.consultation_type === 1) {
    const account = records.patientAccounts.get(appointment.patient_account_id)!;
    const end = followUpEnd(records, slot.service, account);
    // One that the practice has allowed for later can still be moved forward.
    if (slot.date > end && slot.date > appointment.appointment_date) {
      refuse(409, 'This day is beyond the time of your follow-up');
    }
  }
  moveAppointment(appointment, slot, { now, by: caller.name });
  dropOwnHolds(records, caller.id, appointment);
  request.changed(appointment);
  return { message: 'Appointment rescheduled successfully' };
}
