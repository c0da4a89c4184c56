import { addMinutes, minutesOfDay } from './dates';
import { type Request, refuse, text } from './operation';
import { reachesAppointment } from './reach';
import type { Appointment, Order, PatientAccount, Records } from './records';
import { isStanding, releaseSlots, type Slot } from './slots';
import { rounded } from './views';

/** How an appointment comes to be: at once when it is paid at the desk, else through an order. */

const HOLD_MINUTES = 20;
/** What is left for the doctor of 100 rupees paid online. */
const DOCTORS_SHARE = 94.4287;
const TAX = 0.18;

type Maker = Pick<Request, 'records' | 'now'> & { caller: { name: string } };

type Needed =
  | 'doctor_id'
  | 'clinic_id'
  | 'patient_account_id'
  | 'appointment_date'
  | 'start_time'
  | 'end_time'
  | 'consultation_type';

export type AppointmentFacts = Pick<Appointment, Needed> &
  Partial<Appointment> & { fee: number; discount?: number; method?: 'online' | 'cash' };

/** What a slot says about the appointment that is booked in it. */
export function factsOfSlot({ service, date, start_time, end_time, kind }: Slot) {
  const { doctor_id, clinic_id, consultation_type, fees, discount_percentage } = service;
  return {
    doctor_id,
    clinic_id,
    consultation_type,
    procedure_id: service.procedure_name ? service.id : '',
    appointment_date: date,
    start_time,
    end_time,
    custom_booking: kind === 'custom',
    is_walkin: kind === 'walk-in',
    fee: fees,
    discount: rounded((fees * discount_percentage) / 100),
  };
}

/** It is not stored yet: confirm it, or open an order for it. */
export function newAppointment(
  { records, now, caller }: Maker,
  { fee, discount = 0, method = 'online', ...facts }: AppointmentFacts,
): Appointment {
  return {
    id: facts.id ?? records.newId(),
    procedure_id: '',
    status: 'confirmed',
    purpose_of_appointment: '',
    referred_by: '',
    referred_id: '',
    referred_name: '',
    custom_booking: false,
    is_walkin: false,
    extended_end_time: '',
    masking: false,
    rank: minutesOfDay(facts.start_time),
    payment: { method, fee, discount, is_partial: false, transactions: [], invoice: null },
    journey: [{ action: 'booked', at: now, by: caller.name }],
    vitals: null,
    prescription: null,
    documents: [],
    follow_up_date: '',
    receiver: null,
    former_dates: [],
    changed_at: now,
    ...facts,
  };
}

/** Puts it into its doctor's day. A clinic gives a new patient a number. */
export function confirmAppointment(request: Request, appointment: Appointment): Appointment {
  const { records } = request;
  const account = records.patientAccounts.get(appointment.patient_account_id) as PatientAccount;
  const clinic = records.clinics.get(appointment.clinic_id);
  if (clinic) {
    account.uhids[clinic.id] ??= {
      formatted_uhid: `${clinic.uhid_prefix}${account.id.slice(-6).padStart(6, '0')}`,
      manual_uhid: false,
    };
  }
  records.appointments.add(appointment);
  request.changed(appointment);
  return appointment;
}

/** Waits for the payment, and keeps the slots for a while. */
export function openOrder(
  { records, now }: Maker,
  appointments: Appointment[],
  { partial_amount = 0, holdMinutes = HOLD_MINUTES, id = records.newId() } = {},
): Order {
  const held_until = addMinutes(now, holdMinutes);
  for (const { id: held, doctor_id, appointment_date, start_time, end_time } of appointments) {
    const period = { date: appointment_date, start_time, end_time };
    records.slotHolds.add({ id: held, doctor_id, ...period, holder: id, expires_at: held_until });
  }
  return records.orders.add({
    id,
    txnid: `TXN${id}`,
    appointments,
    partial_amount,
    created_at: now,
    held_until,
    paid_at: '',
  });
}

/** Gives an unpaid order up, and frees its slots. */
export function dropOrder(records: Records, { id }: Order): void {
  releaseSlots(records, id);
  records.orders.remove(id);
}

/** The order of an appointment, paid or not. */
export function orderFor(records: Records, id: unknown) {
  const isMeant = (appointment: Appointment) => appointment.id === text(id);
  const order = records.orders.find(({ appointments }) => appointments.some(isMeant));
  return order && { order, appointment: order.appointments.find(isMeant) as Appointment };
}

/** An appointment that waits for its payment. */
export function pendingAppointment(records: Records, id: unknown) {
  const found = orderFor(records, id);
  return found?.order.paid_at ? undefined : found;
}

/** The order of the appointment that a request names, if the caller may have it. */
export function orderOf({ records, caller, body }: Request, id = body.appointment_id) {
  const found = orderFor(records, id);
  if (!found) refuse(404, 'Appointment not found');
  if (!reachesAppointment(records, caller, found.appointment)) {
    refuse(403, 'You do not have access to this appointment');
  }
  return found;
}

/** What a patient pays online so that the doctor gets this much. */
export function patientPrice(fee: number): number {
  const gross = (fee / DOCTORS_SHARE) * 100;
  return gross > Math.trunc(gross) + 0.01 ? rounded(gross) : Math.trunc(gross);
}

const netFee = ({ payment }: Appointment) => payment.fee - payment.discount;

export function priceOf({
  appointments,
  partial_amount,
}: Pick<Order, 'appointments' | 'partial_amount'>) {
  const sum = (of: (appointment: Appointment) => number) =>
    rounded(appointments.reduce((all, appointment) => all + of(appointment), 0));
  const due = partial_amount || sum(netFee);
  const total = patientPrice(due);
  const convenience_fee = rounded((total - due) / (1 + TAX));
  return {
    fee: sum(({ payment }) => payment.fee),
    discount: sum(({ payment }) => payment.discount),
    due,
    convenience_fee,
    gst: rounded(total - due - convenience_fee),
    total,
  };
}

/** Whether somebody else has got one of its times since the hold ran out. */
export function isOvertaken({ records, now }: Maker, order: Order): boolean {
  if (order.held_until > now) return false;
  const others = [
    ...records.appointments
      .where(isStanding)
      .map((each) => ({ ...each, date: each.appointment_date })),
    ...records.slotHolds.where(({ holder, expires_at }) => holder !== order.id && expires_at > now),
  ];
  return order.appointments.some(
    (wanted) =>
      wanted.consultation_type !== 2 &&
      !wanted.is_walkin &&
      others.some(
        ({ doctor_id, date, start_time, end_time }) =>
          doctor_id === wanted.doctor_id &&
          date === wanted.appointment_date &&
          start_time < wanted.end_time &&
          wanted.start_time < end_time,
      ),
  );
}

/** The payment has come: the appointments stand. Once is enough, however often it is told. */
export function settleOrder(request: Request, order: Order): void {
  if (order.paid_at) return;
  const { records, now } = request;
  order.paid_at = now;
  releaseSlots(records, order.id);
  let left = priceOf(order).due;
  for (const appointment of order.appointments) {
    const { payment } = appointment;
    const amount = rounded(Math.min(left, netFee(appointment)));
    left -= amount;
    payment.is_partial = amount < netFee(appointment);
    // The rest of an advance is taken at the desk.
    payment.method = payment.is_partial ? 'cash' : 'online';
    if (amount > 0) {
      const id = order.appointments.length > 1 ? `${order.txnid}-${appointment.id}` : order.txnid;
      payment.transactions.push({ id, at: now, amount, mode: 'Online', transferred_at: '' });
    }
    confirmAppointment(request, appointment);
  }
}
