import { invoiceOf } from '../billing/money';
import { storeReceipt } from '../billing/receipt';
import { endConsultation } from '../booking/calls';
import { cancelOne, refundOf } from '../booking/cancellations';
import { moveAppointment, nextFreeSlot, type Slot, slotById } from '../booking/slots';
import { addMinutes, startOf } from '../dates';
import {
  type Id,
  type OfVisit,
  type Operations,
  only,
  type Request,
  refuse,
  text,
} from '../operation';
import { sendInvoiceLink } from '../people/patientLinks';
import { historyPage } from '../people/register';
import { growthVisits } from '../prescription/growthVisits';
import { vitalsRow } from '../prescription/vitalsView';
import { appointmentOf, colleagueOf, doctorOf, doctorsOf, reachesAppointment } from '../reach';
import type { Appointment, AppointmentStatus, JourneyAction } from '../records';
import { actualStart, appointmentRecord } from '../views';

/** For how long a consultation can be going on; after that its end was forgotten. */
const LONGEST_MINUTES = 240;

/** Of today, or begun before midnight. */
const isRunning = (visit: Appointment, { today, now }: Request): boolean =>
  visit.status === 'in progress' &&
  (visit.appointment_date === today ||
    addMinutes(actualStart(visit) || startOf(visit), LONGEST_MINUTES) > now);

/** The day list, and what its cards do with an appointment. */
export const operations = {
  'POST api/v1/get-checked-in-status': (request) => ({
    checked_in_appt_doctor_ids: [
      ...new Set(
        ofDoctors(request)
          .filter((each) => each.appointment_date === request.today && each.status === 'checked in')
          .map(({ doctor_id }) => doctor_id),
      ),
    ],
  }),

  'POST api/v1/doctor/appointments': (request) => {
    if (request.body.patient_account_id) return historyPage(request);
    const day = text(request.body.appointment_date);
    return listed(
      request,
      ofDoctors(request).filter(({ appointment_date }) => appointment_date === day),
    );
  },

  /** What was moved off the day has changed there too. */
  'POST api/v1/doctor/appointments-refresh': (request) => {
    const day = text(request.body.appointment_date);
    const since = text(request.body.timestamp);
    return listed(
      request,
      ofDoctors(request).filter(
        ({ appointment_date, former_dates, changed_at }) =>
          changed_at >= since && (appointment_date === day || former_dates.includes(day)),
      ),
    );
  },

  'POST doctor/check-for-appointment': (request) => {
    const { id } = colleagueOf(request);
    const { records, practice, caller } = request;
    // Who asks goes on to end it. Only the doctor may so leave a call; one on hold has no doctor in it.
    const mayEnd = (each: Appointment) =>
      caller.id === id || !practice.rooms.present(each.id).includes('doctor');
    // A clinic's desk hears nothing of what the doctor does elsewhere, and could not end it.
    const ongoing = records.appointments
      .where((each) => each.doctor_id === id && isRunning(each, request) && mayEnd(each))
      .find((each) => reachesAppointment(records, caller, each));
    if (!ongoing) return { ongoing_appointment: false, data: {} };
    const { patient_name } = appointmentRecord(records, ongoing);
    return { ongoing_appointment: true, data: { appointment_id: ongoing.id, patient_name } };
  },

  'POST doctor/start-consultation': (request: Request<OfVisit>) => {
    const appointment = appointmentOf(request);
    move(request, appointment, ['confirmed', 'checked in'], 'in progress', 'consultation started');
    return { message: 'Consultation started successfully' };
  },

  'POST doctor/complete-consultation': (request: Request<OfVisit>) => {
    const appointment = appointmentOf(request);
    checkStatus(appointment, ['in progress']);
    return { message: endConsultation(request, appointment) };
  },

  'POST doctor/appointment-check-in': (request: Request<OfVisit>) => {
    const appointment = appointmentOf(request);
    if (appointment.consultation_type < 4) refuse(400, 'Only in-clinic patients can be checked in');
    move(request, appointment, ['confirmed', 'no show'], 'checked in', 'checked in');
    return { message: 'Patient checked in successfully' };
  },

  'POST doctor/mark-no-show': (request: Request<OfVisit>) => {
    move(request, appointmentOf(request), ['confirmed', 'checked in'], 'no show', 'no show');
    return { message: 'Marked as no show' };
  },

  /** The patient inside leaves, and the first of those who wait comes in. */
  'POST api/v1/appointment/call-next-appt': (
    request: Request<OfVisit & { doctor_ids: (Id | undefined)[] }>,
  ) => {
    const inside = appointmentOf(request);
    const { doctor_id, clinic_id, appointment_date } = inside;
    const [next] = request.records.appointments
      .where(
        (each) =>
          each.doctor_id === doctor_id &&
          each.clinic_id === clinic_id &&
          each.appointment_date === appointment_date &&
          each.status === 'checked in',
      )
      .sort((one, other) => one.rank - other.rank);
    if (!next) refuse(404, 'No patient is waiting');
    checkStatus(inside, ['in progress']);
    endConsultation(request, inside);
    move(request, next, ['checked in'], 'in progress', 'consultation started');
    return { message: `${appointmentRecord(request.records, next).patient_name} has been called` };
  },

  'POST doctor/auto-reschedule': reschedule,
  'POST clinic/auto-reschedule': reschedule,

  'POST public/cancel-appointment-request-rev1': only(
    ['doctor', 'partial', 'staff', 'patient'],
    (request) => {
      const appointment = appointmentOf(request);
      checkStatus(appointment, cancellable);
      return refundOf(request, appointment);
    },
  ),
  'POST doctor/cancel-appointment-confirmation-rev1': cancel,
  'POST patient/cancel-appointment-confirmation-rev1': cancel,

  'POST api/v1/doctor/share-receipt': (request: Request<OfVisit & { is_shared?: string }>) => {
    const appointment = appointmentOf(request);
    const { payment, journey } = appointment;
    if (!invoiceOf(request.records, appointment).raised && payment.method !== 'online') {
      refuse(404, 'No invoice has been raised for this appointment');
    }
    const invoice_link = request.link(storeReceipt(request, appointment));
    if (text(request.body.is_shared).toLowerCase() === 'false') return { invoice_link };
    sendInvoiceLink(request, appointment);
    journey.push({ action: 'receipt shared', at: request.now, by: request.caller.name });
    request.changed(appointment);
    return { invoice_link, message: 'Receipt shared successfully' };
  },

  'POST api/v1/doctor/get-vitals': vitals,
  'POST api/v1/staff/get-vitals': vitals,

  'GET api/v1/appointments/:appointment_id/followup_reminder': (request) => {
    const appointment = appointmentOf(request, request.values.appointment_id);
    const { patient_name } = appointmentRecord(request.records, appointment);
    return {
      data: [
        {
          FollowUp_Date: appointment.follow_up_date || 'None',
          Patient_Name: patient_name,
          Appointment_Date: appointment.appointment_date,
          Appointment_Time: appointment.start_time,
        },
      ],
    };
  },

  'POST api/v1/appointments/followup_reminder': (
    request: Request<{ id?: Id; follow_up_date: string; prescription?: boolean }>,
  ) => {
    const appointment = appointmentOf(request, request.body.id);
    const date = text(request.body.follow_up_date);
    if (date && !/^\d{4}-\d\d-\d\d$/.test(date)) refuse(400, 'This is no date');
    // An empty date takes the reminder back.
    const isNew = date !== '' && date !== appointment.follow_up_date;
    if (isNew && date < request.today) refuse(400, 'The follow-up date has passed');
    appointment.follow_up_date = date;
    request.changed(appointment);
    return { message: 'Follow-up reminder saved' };
  },

  'POST doctor/doctor-call-patient': (request) => {
    const { phone_no } = appointmentRecord(request.records, appointmentOf(request));
    if (!phone_no) refuse(404, 'The patient has no phone number');
    return { message: 'Call initiated' };
  },

  /** The consultation that is running, else the next one of the day. */
  'POST doctor/get-active-card-details-rev1': (request) => {
    const { records, body, now } = request;
    const { id } = doctorOf(request, body.doctor_id, body.clinic_id);
    const day = records.appointments
      .where(
        (each) =>
          each.doctor_id === id &&
          each.clinic_id === text(body.clinic_id) &&
          (each.appointment_date === text(body.appointment_date) || isRunning(each, request)),
      )
      .sort((one, other) => startOf(one).localeCompare(startOf(other)));
    const active =
      // A call on hold comes first: this card is the way back into it.
      day.find(
        ({ status, consultation_type }) => status === 'in progress' && consultation_type < 3,
      ) ??
      day.find(({ status }) => status === 'in progress') ??
      day.find(
        ({ status, appointment_date, end_time }) =>
          status === 'confirmed' && `${appointment_date} ${end_time}` > now,
      );
    if (!active) refuse(404, 'No consultation is coming up');
    return { data: appointmentRecord(records, active) };
  },
} satisfies Operations;

/** What the caller may see of the doctors and the clinic that a day list asks for. */
function ofDoctors(request: Request): Appointment[] {
  const { records, body, caller } = request;
  const doctorIds = doctorsOf(request, body.doctor_ids, text(body.clinic_id));
  return records.appointments.where(
    (each) =>
      doctorIds.includes(each.doctor_id) &&
      each.clinic_id === text(body.clinic_id) &&
      reachesAppointment(records, caller, each),
  );
}

const listed = ({ records }: Request, appointments: Appointment[]) => ({
  appointments: appointments.map((each) => appointmentRecord(records, each)),
});

function checkStatus({ status }: Appointment, allowed: AppointmentStatus[]): void {
  if (!allowed.includes(status)) refuse(409, `This appointment is ${status}`);
}

function move(
  request: Request,
  appointment: Appointment,
  from: AppointmentStatus[],
  to: AppointmentStatus,
  action: JourneyAction,
): void {
  checkStatus(appointment, from);
  appointment.status = to;
  appointment.journey.push({ action, at: request.now, by: request.caller.name });
  request.changed(appointment);
}

const cancellable: AppointmentStatus[] = ['confirmed', 'checked in'];

function cancel(request: Request<OfVisit & { action_reason?: string }>) {
  const appointment = appointmentOf(request);
  checkStatus(appointment, cancellable);
  cancelOne(request, appointment, text(request.body.action_reason));
  return { message: 'Appointment cancelled successfully' };
}

/** The slots last proposed; an acceptance names none. */
const proposals = new WeakMap<Appointment, Slot>();

/** First only asked for the next free time, then told to take it. */
type NextFree = OfVisit & { appointment_date?: string; is_confirm?: boolean };

function reschedule(request: Request<NextFree>) {
  const { records, now, body } = request;
  const appointment = appointmentOf(request);
  checkStatus(appointment, cancellable);
  const free = nextFreeSlot(records, appointment, now);
  if (!free) refuse(404, 'No slot is available in the next days');
  if (body.is_confirm !== true) {
    proposals.set(appointment, free);
    return { date: free.date, time: free.start_time.slice(0, 5) };
  }
  const slot = slotById(records, (proposals.get(appointment) ?? free).id, {
    now,
    moving: appointment,
  });
  if (slot?.state !== 'open') refuse(409, 'Slot is no longer available');
  proposals.delete(appointment);
  moveAppointment(appointment, slot, { now, by: request.caller.name });
  request.changed(appointment);
  return { message: 'Appointment rescheduled successfully' };
}

function vitals(request: Request) {
  const appointment = appointmentOf(request);
  if (request.body.pediatric) return growthVisits(request, appointment);
  const { id, vitals: taken } = appointment;
  return { data: taken ? [vitalsRow(id, taken)] : [] };
}
