import {
  confirmAppointment,
  dropOrder,
  isOvertaken,
  openOrder,
  priceOf,
  settleOrder,
} from '../bookings';
import { twelveHours } from '../dates';
import { bookingOf } from '../deskBookings';
import { type Operations, type Request, refuse, text } from '../operation';
import type { Appointment } from '../records';
import { inBothPlaces } from '../scheduleChanges';
import { appointmentRecord, rounded } from '../views';

type Method = Appointment['payment']['method'];

/** The bill of a booking at the front desk, and how it is to be paid. */
export const operations: Operations = {
  ...inBothPlaces({
    'get-inclinic-consultation-details-rev1': (request) => {
      const { records, body } = request;
      const { appointment, order } = bookingOf(request);
      const appointments = order?.appointments ?? [appointment];
      const method = body.payment_method === 'cash' ? 'cash' : appointment.payment.method;
      const isResource = records.doctors.get(appointment.doctor_id)!.account_type > 0;
      return {
        ...visitOf(request, appointment),
        ...billOf(appointments, order?.partial_amount ?? 0, method),
        ...(isResource && {
          appointment_details: appointments.map((each) => visitOf(request, each)),
        }),
      };
    },
    'update-inclinic-consultation': finishBooking,
    'inclinic-send-sms': sendMessage,
  }),

  'POST api/v1/resource/update-consultation': finishBooking,

  /** Only says what the bill would be. */
  'POST doctor/inclinic-consultation-apply-discount-rev1': (request) => {
    const { appointment, order } = bookingOf(request);
    const { appointments, partial_amount, method } = termsOf(
      request,
      order?.appointments ?? [appointment],
    );
    return { data: billOf(appointments, partial_amount, method) };
  },
};

function visitOf({ records }: Request, appointment: Appointment) {
  const shown = appointmentRecord(records, appointment);
  return {
    patient_name: shown.patient_name,
    patient_phone: shown.patient_phone,
    email: shown.email,
    appointment_date: appointment.appointment_date,
    start_time: appointment.start_time,
    procedure_name: shown.all_procedure_name,
    consultation_fees: appointment.payment.fee,
    is_partial_payment_enabled: appointment.clinic_id !== '',
  };
}

function billOf(appointments: Appointment[], partial_amount: number, method: Method) {
  const { fee, discount, convenience_fee, gst, total } = priceOf({ appointments, partial_amount });
  const isOnline = method === 'online';
  return {
    consultation_fees: fee,
    discount_percent: fee && rounded((discount / fee) * 100),
    total_discount: discount,
    partial_amount,
    convenience_fee: isOnline ? convenience_fee : 0,
    gst_price: isOnline ? gst : 0,
    pending_amount: partial_amount && rounded(fee - discount - partial_amount),
    total_fee: isOnline ? total : fee,
    total_fees: isOnline ? total : rounded(fee - discount),
  };
}

/** Copies of the appointments under the discount and the method that a request names. */
function termsOf({ body }: Request, booked: Appointment[]) {
  const percent = Number(body.discount ?? 0);
  if (!(percent >= 0 && percent <= 100)) refuse(400, 'Discount cannot be more than 100%');
  const method: Method = body.payment_method === 'online' ? 'online' : 'cash';
  const partial_amount = method === 'online' ? Number(body.partial_amount ?? 0) : 0;
  if (!(partial_amount >= 0)) refuse(400, 'The partial amount is not valid');
  const appointments = booked.map((each) => ({
    ...each,
    payment: { ...each.payment, method, discount: rounded((each.payment.fee * percent) / 100) },
  }));
  return { appointments, partial_amount, method };
}

function finishBooking(request: Request) {
  const { records, body, now } = request;
  const { appointment, order } = bookingOf(request);
  const done = { message: 'Appointment updated successfully' };
  if (!order) {
    // Asked again because the answer got lost.
    const isRepeated = body.payment_method === 'cash' && appointment.payment.method === 'cash';
    return isRepeated ? done : refuse(409, 'This appointment is booked already');
  }
  if (isOvertaken(request, order)) refuse(409, 'This slot is already booked');
  const { appointments, partial_amount, method } = termsOf(request, order.appointments);
  if (method === 'cash') {
    dropOrder(records, order);
    for (const each of appointments) confirmAppointment(request, each);
    return done;
  }
  const { fee, discount, total } = priceOf({ appointments, partial_amount });
  if (partial_amount > 0 && partial_amount >= fee - discount) {
    refuse(400, 'Partial amount should be less than consultation fees');
  }
  if (appointments.every((each) => `${each.appointment_date} ${each.end_time}` <= now)) {
    refuse(400, 'The time of this appointment has passed');
  }
  const linked = openOrder(request, appointments, { id: order.id, partial_amount });
  Object.assign(linked, { booked_by: order.booked_by, created_at: order.created_at });
  if (total === 0) settleOrder(request, linked);
  return done;
}

function sendMessage(request: Request) {
  const { records, body, practice, origin } = request;
  const { appointment, order } = bookingOf(request);
  const to = text(body.phone_no);
  if (!/^\+91\d{10}$/.test(to)) refuse(400, 'Please enter a valid mobile number');
  if (order?.is_draft) refuse(400, 'This booking is not finished');
  const { id, appointment_date, start_time, consultation_type } = appointment;
  const { doctor_name } = appointmentRecord(records, appointment);
  const visit = `Your appointment with ${doctor_name} on ${appointment_date} at ${twelveHours(start_time)}`;
  const link = `${origin}/${consultation_type < 2 ? 'online-payment' : 'in-clinic-payment'}/${id}`;
  practice.signIn.sendText(
    to,
    order ? `${visit} waits for its payment: ${link}` : `${visit} is confirmed.`,
  );
  return { message: 'SMS sent successfully' };
}
