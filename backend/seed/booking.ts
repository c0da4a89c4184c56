/*
 * Turns a short booking request into a full appointment with its journey, payment, invoice,
 * documents and clinical record. `book` picks a matching service, lets `journeyTo` write the steps
 * that lead to the wanted status, and then has `paymentFor` derive the money from that journey.
 * The journey array is shared and grows along the way, since the payment and the clinical record
 * append entries of their own. Moments are text in the form "YYYY-MM-DD HH:MM:SS", so slicing
 * yields day and time, and plain comparison yields their order. Services must be in the records
 * before the first booking, because their index is built once and then kept.
 */
import { addDays, addMinutes } from '../dates';
import type {
  Appointment,
  AppointmentStatus,
  ConsultationType,
  Doctor,
  JourneyEntry,
  PatientAccount,
  Payment,
  Service,
  Transaction,
} from '../records';
import { addClinicalRecord, addPatientDocuments } from './clinical';
import { uhidFor } from './patients';
import { purposes } from './texts';
import type { World } from './world';

/**
 * Only the facts that decide the outcome are given here; times, fee and journey are derived from
 * them. `start` needs the full form with seconds, because `book` cuts it at fixed positions.
 */
export interface Booking {
  doctor: Doctor;
  clinic_id: string;
  account: PatientAccount;
  /** Moment of the start. */
  start: string;
  type: ConsultationType;
  status: AppointmentStatus;
  /** Chosen by chance when left out. */
  pays?: 'online' | 'cash' | 'partial';
  walkIn?: boolean;
  custom?: boolean;
  /** Minutes by which the consultation was lengthened. */
  extendedBy?: number;
  masked?: boolean;
  /** Nothing has been written down yet. */
  bare?: boolean;
}

/**
 * Types 4, 5 and 6 take place in the clinic, and 4 is a procedure. Those below are not, so they
 * get no check-in and are paid online unless the booking says otherwise.
 */
const isInClinic = (type: ConsultationType) => type > 3;
const offlineModes = ['By Cash', 'By Google Pay', 'By Credit/Debit Card', 'By Phonepe'];

/** An appointment with everything that had to happen on the way to its status. */
export function book(world: World, booking: Booking): Appointment {
  const { records, random, now } = world;
  const { doctor, clinic_id, account, start, type, status } = booking;
  const service = serviceFor(world, doctor, clinic_id, type);
  // Type 2 lasts 15 minutes whatever its service says. For the others the service decides, with 15
  // again when none is found.
  const minutes = type === 2 ? 15 : (service?.minutes ?? 15);
  const sameDay = booking.walkIn || type === 2;
  // Walk-ins and type 2 are booked a quarter of an hour before the start, the others some days
  // ahead. Hours and minutes are drawn from 10 upwards, so they have two digits without padding
  // and the moment still compares correctly as text.
  const bookedAt = sameDay
    ? addMinutes(start, -15)
    : `${addDays(start.slice(0, 10), -random.between(1, 6))} ${random.between(10, 18)}:${random.between(10, 59)}:00`;
  // The booking can't lie in the future: for a visit next month the drawn moment may be later than
  // `now`, and then `now` is used.
  const journey = journeyTo(world, booking, earlier(bookedAt, now), minutes);
  const pays = booking.pays ?? (isInClinic(type) && random.chance(0.6) ? 'cash' : 'online');
  if (clinic_id) uhidFor(world, account, clinic_id);

  // The id is made before the appointment because `paymentFor` stores the invoice under the same
  // id.
  const id = records.newId();
  // `rank` is the start in minutes since midnight, so 18:30 gives 18 * 60 + 30 = 1110. The order
  // of the fields counts here: `payment` is worked out before `changed_at`, so an invoice entry it
  // appends to the journey is already the last one when `changed_at` reads it.
  const appointment = records.appointments.add({
    id,
    doctor_id: doctor.id,
    clinic_id,
    patient_account_id: account.id,
    appointment_date: start.slice(0, 10),
    start_time: start.slice(11),
    end_time: endOf(start, minutes),
    consultation_type: type,
    procedure_id: type === 4 ? (service?.id ?? '') : '',
    status,
    purpose_of_appointment: random.chance(0.8) ? random.pick(purposes) : '',
    referred_by: '',
    referred_id: '',
    referred_name: '',
    custom_booking: booking.custom ?? false,
    is_walkin: booking.walkIn ?? false,
    extended_end_time: booking.extendedBy ? endOf(start, minutes + booking.extendedBy) : '',
    masking: booking.masked ?? false,
    rank: Number(start.slice(11, 13)) * 60 + Number(start.slice(14, 16)),
    payment: paymentFor(world, id, service?.fees ?? 500, pays, journey),
    journey,
    vitals: null,
    prescription: null,
    documents: [],
    follow_up_date: '',
    receiver: null,
    former_dates: [],
    changed_at: journey.at(-1)!.at,
  });
  if (!booking.bare) {
    // Runs before the clinical record, because it takes the name of the doctor from the last entry
    // of the journey.
    addPatientDocuments(world, appointment);
    if (doctor.account_type === 0) addClinicalRecord(world, appointment);
  }
  return appointment;
}

function serviceFor(
  { records, random }: World,
  { id }: Doctor,
  clinicId: string,
  type: ConsultationType,
): Service | undefined {
  // Type 2 has no services of its own and borrows those of type 0, which is also where its fee
  // comes from.
  const wanted = type === 2 ? 0 : type;
  const offered =
    (servicesOf.get(records) ?? indexServices(records)).get(`${id} ${clinicId}`) ?? [];
  return random.pick(offered.filter(({ consultation_type }) => consultation_type === wanted));
}

/** Thousands of bookings ask for them. */
const servicesOf = new WeakMap<World['records'], Map<string, Service[]>>();

/**
 * Groups the services by doctor and clinic, with an empty clinic id for the own practice. The
 * index hangs on the records in a `WeakMap`, so each set of records has its own and it goes when
 * they go. A service added after the first booking is not found.
 */
function indexServices(records: World['records']): Map<string, Service[]> {
  const index = new Map<string, Service[]>();
  for (const service of records.services.all()) {
    const key = `${service.doctor_id} ${service.clinic_id}`;
    index.set(key, [...(index.get(key) ?? []), service]);
  }
  servicesOf.set(records, index);
  return index;
}

function journeyTo(
  { random, now }: World,
  { doctor, account, start, type, status, walkIn }: Booking,
  bookedAt: string,
  minutes: number,
): JourneyEntry[] {
  const desk = random.pick(['Asha Pawar', 'Suresh Yadav']);
  const doctorName = `Dr. ${doctor.first_name} ${doctor.last_name}`;
  const booker = walkIn || (isInClinic(type) && random.chance(0.5)) ? desk : account.patient_name;
  const journey: JourneyEntry[] = [{ action: 'booked', at: bookedAt, by: booker }];
  // Caps each moment at `now`, so a consultation that would end in ten minutes is written down as
  // ending now. Capping does not disturb the order of entries that were in order before.
  const add = (action: JourneyEntry['action'], at: string, by: string) =>
    journey.push({ action, at: earlier(at, now), by });

  // A visit that has come this far passed through the earlier stages too, so "completed" yields
  // check-in (in a clinic only), start and end, while "in progress" stops after the start.
  const arrived = ['checked in', 'in progress', 'completed'].includes(status);
  const early = -random.between(4, 14);
  if (arrived && isInClinic(type)) add('checked in', addMinutes(start, early), desk);
  const startedAt = addMinutes(start, random.between(0, 9));
  if (status === 'in progress' || status === 'completed') {
    add('consultation started', startedAt, doctorName);
  }
  if (status === 'completed') add('consultation ended', addMinutes(startedAt, minutes), doctorName);
  if (status === 'cancelled')
    add('cancelled', addMinutes(start, -180), random.pick([desk, doctorName]));
  if (status === 'no show') add('no show', addMinutes(start, 30), desk);
  return journey;
}

function paymentFor(
  { records, random, now }: World,
  id: string,
  fee: number,
  pays: 'online' | 'cash' | 'partial',
  journey: JourneyEntry[],
): Payment {
  // Money reaches the doctor two days after it was paid. Until that moment has passed,
  // `transferred_at` stays empty: a payment made yesterday at 09:00 is still on its way.
  const paid = (at: string, amount: number, mode: string): Transaction => {
    const transferred = addMinutes(at, 2 * 24 * 60);
    const transferred_at = transferred < now ? transferred : '';
    return { id: `TXN${records.newId()}`, at, amount, mode, transferred_at };
  };
  // A partial payment brings in 40 percent at booking: of a fee of 500, 200 are paid online and
  // 300 stay open. Cash leaves the whole fee open, so no transaction is made yet.
  const online = { online: fee, partial: Math.round(fee * 0.4), cash: 0 }[pays];
  const payment: Payment = {
    method: pays === 'online' ? 'online' : 'cash',
    fee,
    discount: 0,
    is_partial: pays === 'partial',
    transactions: online > 0 ? [paid(journey[0].at, online, 'Online')] : [],
  };

  // Without an ended consultation there is no invoice, and some ended ones go without too. This
  // relies on `journeyTo` having finished.
  const ended = journey.find(({ action }) => action === 'consultation ended');
  if (ended && random.chance(0.85)) {
    const { at, by } = ended;
    // Decides whether the open rest was paid at the desk. For cash it was, for a partial payment
    // only sometimes, and after full online payment nothing is left, so the invoice has no
    // payments of its own.
    const isSettled = online < fee && (pays === 'cash' || random.chance(0.6));
    const payments = isSettled ? [paid(at, fee - online, random.pick(offlineModes))] : [];
    const raised = { at, by };
    records.invoices.add({ id, added: [], payments, paid_back: 0, raised, version: 1 });
    // Appends to the array of the caller, which is the journey stored in the appointment.
    journey.push({ action: 'invoice raised', at, by });
  }
  return payment;
}

/** An appointment ends on the day on which it starts. */
function endOf(start: string, minutes: number): string {
  const end = addMinutes(start, minutes);
  // Only a time of day is stored, so an end after midnight would seem to lie before the start. A
  // start at 23:50 with 15 minutes gives 00:05 on the next day, and 23:59:00 is kept instead.
  return end.slice(0, 10) === start.slice(0, 10) ? end.slice(11) : '23:59:00';
}

const earlier = (one: string, other: string) => (one < other ? one : other);
