import { phoneFor } from '../billing/invoiceViews';
import { totalOf } from '../billing/money';
import { dropOrder, isOvertaken, orderOf } from '../booking/bookings';
import { type OfVisit, type Operations, type Request, refuse, text } from '../operation';
import { clinicOf, doctorsOf, reachesAppointment } from '../reach';
import type { Appointment, Order } from '../records';
import { appointmentRecord, serviceName } from '../views';

interface Entry {
  /** An order that is not paid has one entry for all its visits. */
  visits: Appointment[];
  status: 'pending' | 'failed' | 'success';
}

const INSTANT = 2;

/** What was booked to be paid online, and how far the payment got. */
export const operations = {
  'POST clinic/v1/get-pending-appointments-rev2': (request) => {
    const { records, body, caller } = request;
    const clinicId = clinicOf(request)?.id ?? '';
    const doctorIds = doctorsOf(request, body.doctor_id, clinicId);
    const isWanted = (each: Appointment) =>
      each.clinic_id === clinicId &&
      doctorIds.includes(each.doctor_id) &&
      reachesAppointment(records, caller, each);
    const unpaid = records.orders
      .where(
        ({ paid_at, is_draft, appointments }) => !paid_at && !is_draft && isWanted(appointments[0]),
      )
      .map((order): Entry => ({ visits: order.appointments, status: stateOf(request, order) }));
    const paid = records.appointments
      .where((each) => isWanted(each) && totalOf(each.payment.transactions) > 0)
      .map((each): Entry => ({ visits: [each], status: 'success' }));
    const found = [...unpaid, ...paid]
      .filter(({ status }) => [status, ''].includes(text(body.status_filter)))
      .sort((one, other) => bookedAt(other).localeCompare(bookedAt(one)));
    const size = Math.max(1, Number(body.rows_per_page) || 10);
    const first = (Math.max(1, Number(body.page_no) || 1) - 1) * size;
    const page = found.slice(first, first + size).map((entry) => logRow(request, entry));
    return { total_record: found.length, data: { pending_appointments: page } };
  },

  'POST doctor/delete-appointment': (request: Request<OfVisit & { confirm_delete: boolean }>) => {
    const { order } = orderOf(request);
    if (order.paid_at) refuse(409, 'This appointment has been paid meanwhile');
    if (request.body.confirm_delete !== true) refuse(400, 'Please confirm the deletion');
    dropOrder(request.records, order);
    return { message: 'Appointment deleted successfully' };
  },
} satisfies Operations;

const bookedAt = ({ visits: [first] }: Entry) => first.journey[0].at;

/** A payment has failed when it can no longer be made. */
function stateOf(request: Request, order: Order): Entry['status'] {
  const isOver = order.appointments.every(({ appointment_date, end_time, consultation_type }) =>
    consultation_type === INSTANT
      ? order.held_until <= request.now
      : `${appointment_date} ${end_time}` <= request.now,
  );
  return isOver || isOvertaken(request, order) ? 'failed' : 'pending';
}

function logRow(request: Request, { visits, status }: Entry) {
  const [first] = visits;
  const shown = appointmentRecord(request.records, first);
  const names = visits.map((visit) => serviceName(request.records, visit));
  return {
    appointment_id: first.id,
    appointment_type: shown.appointment_type,
    appointment_date: first.appointment_date,
    start_time: shown.start_time,
    patient_name: shown.patient_name,
    patient_phone_no: phoneFor(request, first),
    doctor_id: first.doctor_id,
    doctor_name: shown.doctor_name,
    payment_method: 'online',
    status,
    consultation_type: first.consultation_type === INSTANT ? INSTANT : shown.consultation_type,
    procedure_name: first.procedure_id ? names.join(', ') : '',
  };
}
