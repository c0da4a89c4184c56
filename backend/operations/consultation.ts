import { begunAt, endConsultation } from '../booking/calls';
import { addMinutes, msOf, startOf } from '../dates';
import {
  type OfVisit,
  type Operations,
  only,
  type Request,
  type Role,
  refuse,
  text,
} from '../operation';
import { appointmentOf, colleagueOf, reachesAppointment } from '../reach';
import type { Appointment } from '../records';
import { actualStart, appointmentRecord, fullName } from '../views';

const participants: Role[] = ['doctor', 'staff', 'patient', 'receiver'];

/** By how much a device's clock may be ahead when it says that the time is up. */
const CLOCK_SLACK_MS = 30_000;
/** The doctor is offered more time so long before the end, and not sooner. */
const OFFER_MS = 5 * 60_000;
const TOO_EARLY = 'Only the doctor can end the consultation before its time';
const LIST_PAGE = 200;

/** A device that ends the call by itself, because its time is up, says so. */
type EndOfCall = OfVisit & { is_manual_end?: boolean };

/** A consultation by video, from its start to its rating. */
export const operations = {
  /** Whoever comes first waits in the room; `begunAt` says from when the time runs. */
  'POST user/start-meeting': only(['doctor', 'patient'], (request) => {
    const appointment = openMeeting(request);
    const { caller, now, practice } = request;
    const isDoctor = caller.role === 'doctor';
    if (isDoctor && caller.id !== appointment.doctor_id) {
      refuse(403, 'Only the doctor of this appointment can join it');
    }
    if (isDoctor && (appointment.status !== 'in progress' || !begunAt(request, appointment))) {
      appointment.status = 'in progress';
      appointment.journey.push({ action: 'consultation started', at: now, by: caller.name });
      request.changed(appointment);
    }
    return {
      token: practice.rooms.admit(appointment.id, isDoctor ? 'doctor' : 'patient'),
      actual_start_time:
        begunAt(request, appointment) || (isDoctor ? actualStart(appointment) : ''),
    };
  }),

  'POST receiver/get-receiver-consultation-token': (request) => {
    const { id, receiver } = openMeeting(request);
    if (receiver?.id !== request.caller.id) refuse(403, 'Somebody else has been invited since');
    return { token: request.practice.rooms.admit(id, 'receiver') };
  },

  'POST public/check-meeting-status': ({ records, body }) => {
    const appointment = records.appointments.get(text(body.appointment_id));
    if (!appointment) refuse(400, 'Appointment not found');
    return { data: { meeting_ended: isOver(appointment) } };
  },

  'POST doctor/check-extend': only(participants, (request) => ({
    slot_extend: nextSlotEnd(request, appointmentOf(request)) !== undefined,
  })),

  'POST doctor/extend-appointment': (request: Request<OfVisit & { date?: string }>) => {
    const appointment = appointmentOf(request);
    if (appointment.status !== 'in progress') refuse(409, 'The consultation is not running');
    const timeLeft = msOf(realEnd(request, appointment)) - msOf(request.now);
    // Asked again by a device that never heard the answer: one wish takes one slot.
    if (appointment.extended_end_time && timeLeft > OFFER_MS + CLOCK_SLACK_MS) {
      return extension(request, appointment);
    }
    appointment.extended_end_time =
      nextSlotEnd(request, appointment) ?? refuse(409, 'The next slot is booked');
    request.changed(appointment);
    return extension(request, appointment);
  },

  'POST patient/check-extend-slot': only(['patient', 'receiver'], (request) => {
    const appointment = appointmentOf(request);
    if (!appointment.extended_end_time) refuse(404, 'The consultation has not been extended');
    return extension(request, appointment);
  }),

  /**
   * The practice ends it at any time, the others only when its time is up. So does a doctor's device by
   * itself: its clock may be fast, and it may not know of an extension.
   */
  'POST doctor/end-meeting': only(participants, (request: Request<EndOfCall>) => {
    const appointment = appointmentOf(request);
    const { now, caller, body } = request;
    if (appointment.status === 'completed') refuse(515, 'The consultation has ended already');
    if (appointment.status !== 'in progress') refuse(516, 'The consultation has not started');
    const isVisitor = caller.role === 'patient' || caller.role === 'receiver';
    const hasTimeLeft = msOf(now) + CLOCK_SLACK_MS < msOf(realEnd(request, appointment));
    if (isVisitor && appointment.consultation_type > 2) refuse(518, TOO_EARLY);
    if (hasTimeLeft && (isVisitor || body.is_manual_end === false)) refuse(518, TOO_EARLY);
    return { message: endConsultation(request, appointment) };
  }),

  /** There is one guest: a new number takes the place of the one before. */
  'POST patient/receiver-login-link-generation': (request) => {
    const appointment = openMeeting(request);
    const { body, records, practice, origin } = request;
    const digits = text(body.receiver_phone_no);
    if (!/^\d{10}$/.test(digits)) refuse(400, 'Please enter a valid mobile number');
    const phone_no = `+91${digits}`;
    if (appointment.receiver?.phone_no !== phone_no) {
      appointment.receiver = { id: records.newId(), phone_no, name: 'Family member' };
      practice.rooms.close(appointment.id, 'receiver');
    }
    const doctor = fullName(records.doctors.get(appointment.doctor_id)!);
    const address = `${origin}/receiver/video?appointment_id=${appointment.id}`;
    practice.signIn.sendText(
      phone_no,
      `${doctor} is now available online. Please visit the url ${address} to consult.`,
    );
    return { message: 'Link shared successfully' };
  },

  /** A second rating takes the place of the first. */
  'POST user/add-rating-feedback': only(['doctor', 'staff', 'patient'], (request) => {
    const { id } = appointmentOf(request);
    const { body, records, caller, now } = request;
    const stars = Number(body.rating_point);
    if (![1, 2, 3, 4, 5].includes(stars)) refuse(400, 'Please choose one to five stars');
    const from = caller.role === 'patient' ? 'patient' : 'doctor';
    const former = records.feedback.find(
      (each) => each.appointment_id === id && each.from === from,
    );
    records.feedback.add({
      id: former?.id ?? records.newId(),
      appointment_id: id,
      at: now,
      from,
      stars,
      comment: text(body.feedback_message),
    });
    return { message: 'Thank you for your feedback' };
  }),

  'POST doctor/get-upcoming-appointments': (request) => {
    const coming = listed(request, colleagueOf(request).id, true);
    return { upcoming_appointments: page(request, coming, 10), total_count: coming.length };
  },

  'POST user/list-appointments': only(['doctor', 'staff', 'patient'], (request) => {
    const { body, caller } = request;
    const named = caller.role !== 'patient' && body['authorizer-principal-id']?.user_id;
    const doctorId = named || caller.role === 'doctor' ? colleagueOf(request, named || '').id : '';
    const all = listed(request, doctorId, body.upcoming === true);
    return { categories: page(request, all, LIST_PAGE), total_count: all.length };
  }),
} satisfies Operations;

const isOver = ({ status }: Appointment) => ['completed', 'cancelled', 'no show'].includes(status);

function openMeeting(request: Request): Appointment {
  const appointment = appointmentOf(request);
  const { consultation_type, status } = appointment;
  if (consultation_type > 2) refuse(400, 'This appointment is not a video consultation');
  if (isOver(appointment)) refuse(409, `This appointment is ${status}`);
  return appointment;
}

const at = ({ appointment_date }: Appointment, time: string) => `${appointment_date} ${time}`;
const endOf = (appointment: Appointment) =>
  at(appointment, appointment.extended_end_time || appointment.end_time);
const minutesBetween = (from: string, to: string) => (msOf(to) - msOf(from)) / 60_000;

/** A consultation has its whole time, however late or early it begins. */
function realEnd(request: Request, appointment: Appointment): string {
  const minutes = minutesBetween(startOf(appointment), endOf(appointment));
  const start = [begunAt(request, appointment), startOf(appointment)].sort()[1];
  return addMinutes(start, minutes);
}

function extension(request: Request, appointment: Appointment) {
  const [date, time] = realEnd(request, appointment).split(' ');
  return { date, extend_time: `${time}+05:30` };
}

/** Where the slot after an appointment ends, if nobody has booked it or is paying for it. */
function nextSlotEnd({ records, now }: Request, appointment: Appointment): string | undefined {
  const minutes = minutesBetween(startOf(appointment), at(appointment, appointment.end_time));
  const from = endOf(appointment);
  const to = addMinutes(from, minutes);
  const isWithin = (start: string, end: string) => start < to && end > from;
  const booked = records.appointments.find(
    (other) =>
      other.doctor_id === appointment.doctor_id &&
      !isOver(other) &&
      isWithin(startOf(other), endOf(other)),
  );
  const held = records.slotHolds.find(
    (hold) =>
      hold.doctor_id === appointment.doctor_id &&
      hold.expires_at > now &&
      isWithin(`${hold.date} ${hold.start_time}`, `${hold.date} ${hold.end_time}`),
  );
  const [date, time] = to.split(' ');
  return !booked && !held && date === appointment.appointment_date ? time : undefined;
}

/** Those to come, the next first, or those that took place, the last first: the end of some is forgotten. */
function listed({ records, caller, now, today }: Request, doctorId: string, isUpcoming: boolean) {
  const isWanted = (each: Appointment) =>
    isUpcoming
      ? ['confirmed', 'checked in'].includes(each.status) && endOf(each) > now
      : each.status === 'completed' ||
        (each.status === 'in progress' && each.appointment_date < today);
  return records.appointments
    .where(
      (each) =>
        (!doctorId || each.doctor_id === doctorId) &&
        isWanted(each) &&
        reachesAppointment(records, caller, each),
    )
    .sort((one, other) => startOf(one).localeCompare(startOf(other)) * (isUpcoming ? 1 : -1));
}

function page({ body, records }: Request, all: Appointment[], usualSize: number) {
  const size = Number(body.rows_per_page) || usualSize;
  const first = (Math.max(1, Number(body.page_no) || 1) - 1) * size;
  return all.slice(first, first + size).map((each) => appointmentRecord(records, each));
}
