import { getFormattedDateFromDateStr } from '../../app/core/time/dates';
import { billedWith, paidOnline, rounded, sumOf } from '../billing/money';
import {
  confirmAppointment,
  dropOrder,
  holdOrder,
  isOvertaken,
  priceOf,
  settleOrder,
} from '../booking/bookings';
import { bookingOf } from '../booking/deskBookings';
import { inBothPlaces } from '../booking/scheduleChanges';
import { startOf, twelveHours } from '../dates';
import { type OfVisit, type Operations, type Request, refuse, text } from '../operation';
import type { Appointment } from '../records';
import { appointmentRecord } from '../views';

type Method = Appointment['payment']['method'];

/** How a booking is to be paid. */
type Terms = OfVisit & {
  order_id?: string;
  /** Per cent of the whole bill. */
  discount: number;
  partial_amount?: number;
  payment_method: string;
  age?: string;
};

const ALREADY_BOOKED = 509;

/** The bill of a booking at the front desk, and how it is to be paid. */
export const operations = {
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
  'POST doctor/inclinic-consultation-apply-discount-rev1': (request: Request<Terms>) => {
    const { appointment, order } = bookingOf(request);
    if (!order) refuse(ALREADY_BOOKED, bookedText(request, appointment));
    const { appointments, partial_amount, method } = termsOf(request, order.appointments);
    return { data: billOf(appointments, partial_amount, method) };
  },
} satisfies Operations;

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
    discount_percent: percentOf(fee, discount),
    total_discount: discount,
    partial_amount,
    convenience_fee: isOnline ? convenience_fee : 0,
    gst_price: isOnline ? gst : 0,
    pending_amount: partial_amount && rounded(fee - discount - partial_amount),
    total_fee: isOnline ? total : fee,
    total_fees: isOnline ? total : rounded(fee - discount),
  };
}

const percentOf = (fee: number, discount: number) => fee && rounded((discount / fee) * 100);

/**
 * Copies of the appointments under the discount and the method that a request names. The percentage
 * is that of the whole bill: untouched, it leaves each line its own discount.
 */
function termsOf({ body }: Request<Terms>, booked: Appointment[]) {
  const percent = Number(body.discount ?? 0);
  if (!(percent >= 0 && percent <= 100)) refuse(400, 'Discount cannot be more than 100%');
  const method: Method = body.payment_method === 'online' ? 'online' : 'cash';
  const partial_amount = method === 'online' ? Number(body.partial_amount ?? 0) : 0;
  if (!(partial_amount >= 0)) refuse(400, 'The partial amount is not valid');
  const { fee, discount } = priceOf({ appointments: booked, partial_amount });
  const isUntouched = percent === percentOf(fee, discount);
  const discountOf = ({ payment }: Appointment) =>
    isUntouched ? payment.discount : rounded((payment.fee * percent) / 100);
  const appointments = booked.map((each) => ({
    ...each,
    payment: { ...each.payment, method, discount: discountOf(each) },
  }));
  return { appointments, partial_amount, method };
}

/** So the desk knows what is left for it to take. */
function bookedText({ records }: Request, appointment: Appointment): string {
  const paid = sumOf(billedWith(records, appointment), paidOnline);
  const isPaid = paid > 0 ? `, and ₹${paid} were paid online` : '';
  return `This appointment is booked already${isPaid}. Its invoice shows what is left to pay`;
}

function finishBooking(request: Request<Terms>) {
  const { records, now } = request;
  const { appointment, order } = bookingOf(request);
  const done = { message: 'Appointment updated successfully' };
  if (!order) {
    // Asked again because the answer got lost: then it is stored under just these terms.
    const visits = billedWith(records, appointment);
    const { appointments, method } = termsOf(request, visits);
    const isRepeated = visits.every(
      ({ payment }, index) =>
        payment.method === method &&
        payment.transactions.length === 0 &&
        payment.discount === appointments[index].payment.discount,
    );
    return isRepeated ? done : refuse(ALREADY_BOOKED, bookedText(request, appointment));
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
  Object.assign(order, { appointments, partial_amount, is_draft: false });
  holdOrder(request, order);
  if (total === 0) settleOrder(request, order);
  return done;
}

function sendMessage(request: Request) {
  const { records, body, practice, origin } = request;
  const { appointment, order } = bookingOf(request);
  const to = text(body.phone_no);
  if (!/^\+91\d{10}$/.test(to)) refuse(400, 'Please enter a valid mobile number');
  if (order?.is_draft) refuse(400, 'This booking is not finished');
  if (order) order.link_sent_to = [order.link_sent_to, to].join(' ');
  const { id, consultation_type } = appointment;
  // A laboratory's order may take several times.
  const visits = [...(order?.appointments ?? billedWith(records, appointment))]
    .sort((one, other) => startOf(one).localeCompare(startOf(other)))
    .map((each) => {
      const { doctor_name } = appointmentRecord(records, each);
      return `with ${doctor_name} on ${getFormattedDateFromDateStr(each.appointment_date)} at ${twelveHours(each.start_time)}`;
    });
  const visit = `Your appointment ${[...new Set(visits)].join(' and ')}`;
  const link = `${origin}/${consultation_type < 2 ? 'online-payment' : 'in-clinic-payment'}/${id}`;
  practice.signIn.sendText(
    to,
    order ? `${visit} waits for its payment: ${link}` : `${visit} is confirmed.`,
  );
  return { message: 'SMS sent successfully' };
}
