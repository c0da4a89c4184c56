import { type Operations, type Request, refuse, text } from '../operation';
import { appointmentOf } from '../reach';
import { moveAppointment, openSlot, serviceNamed } from '../slots';

/** Moving an appointment to a slot that was picked. */
export const operations: Operations = {
  'POST patient/reschedule-appointment-rev1': moveToSlot,
  'POST doctor/reschedule-by-slot': moveToSlot,
  'POST clinic/reschedule-by-slot': moveToSlot,
};

function moveToSlot(request: Request) {
  const { records, body, caller, now } = request;
  const appointment = appointmentOf(request);
  const { status } = appointment;
  const movable =
    caller.role === 'patient' ? ['confirmed'] : ['confirmed', 'checked in', 'no show'];
  if (!movable.includes(status)) refuse(409, `This appointment is ${status}`);
  const slot = openSlot(records, body.appointment_slot_id, { now, moving: appointment });
  if (
    slot.service !== serviceNamed(records, appointment) ||
    slot.date !== text(body.appointment_date)
  ) {
    refuse(400, 'This slot is not one of this consultation');
  }
  moveAppointment(appointment, slot, { now, by: caller.name });
  request.changed(appointment);
  return { message: 'Appointment rescheduled successfully' };
}
