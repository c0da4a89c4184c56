import { ask, isAmong, isOk } from '@/core/requests/ask';
import { currentActing } from '@/core/session/currentActing';
import { UserData } from '@/core/session/userData';
import { nameKey } from '@/core/text';
import { deleteAppointment, getOrders } from '@/services/clinic';
import type { ReplyOf, ReplyWith, ServiceReply } from '@/services/request';
import type { AddBookingPayload, PhysicalConsultPatientDetails as Patient } from '../records';
import { bookingInHand, currentBooking } from './state';

interface Booked {
  appointment_id: string;
  wanted: Wanted;
  reply: BookingReply;
  patient: Patient;
  /** It is paid at the desk, or its payment link is out. */
  isFinished?: boolean;
}

/** The bookings that come of one in hand: the desk may go back from the bill, and book anew. */
interface Placed {
  /** The newest request. */
  turn?: Promise<unknown>;
  standing: Booked[];
  /** A finished booking keeps the laboratory's order number. */
  hasUsedOrder?: boolean;
}

const ofBookings = new WeakMap<object, Placed>();

function placed(): Placed {
  const booking = bookingInHand();
  const found = ofBookings.get(booking) ?? { standing: [] };
  ofBookings.set(booking, found);
  return found;
}

export const hasUsedOrder = (): boolean => placed().hasUsedOrder === true;

export const requestOrder = () =>
  getOrders({ 'authorizer-principal-id': { user_id: UserData.user_id, user_type: '1' } });

export const hasOrderId = (reply: ReplyOf<typeof getOrders>): boolean =>
  isOk(reply) && Boolean(reply.order_id);

export async function newOrderId(): Promise<string | undefined> {
  const fallback = 'The order could not be opened';
  const answer = await ask(requestOrder, { accept: hasOrderId, fallback });
  return answer.ok ? answer.reply.order_id : undefined;
}

/** Whoever was new is found by the search once they are booked. */
const isSamePatient = (one: Patient, other: Patient): boolean =>
  one.patient_account_id && other.patient_account_id
    ? one.patient_account_id === other.patient_account_id
    : one.phone_number === other.phone_number && nameKey(one.name) === nameKey(other.name);

type Wanted = Partial<
  Pick<AddBookingPayload, 'doctor_id' | 'order_id' | 'appointment_slot_id' | 'appointment_details'>
>;

type BookingReply = ReplyWith<{ appointment_id?: string; order_id?: string }>;

const slotsOf = ({ appointment_slot_id, appointment_details = [] }: Wanted): string[] =>
  [appointment_slot_id, ...appointment_details.map((each) => each.appointment_slot_id)]
    .filter(Boolean)
    .map(String);

/** A laboratory's next order has another number. */
const isSameRequest = (one: Wanted, other: Wanted): boolean =>
  JSON.stringify({ ...one, order_id: '' }) === JSON.stringify({ ...other, order_id: '' });

/** An answer got lost, or somebody else has deleted it. */
const GONE = [404, 410];

/** Gives the refusal if it was finished: then the patient may have paid. */
async function giveUp(flow: Placed, booked: Booked): Promise<ServiceReply | undefined> {
  const { appointment_id, wanted, isFinished } = booked;
  const named = { appointment_id, doctor_id: wanted.doctor_id, staff_id: currentActing().staffId };
  const reply = await deleteAppointment({ ...named, confirm_delete: true });
  if (isFinished && !isAmong([200, ...GONE], reply)) return reply;
  flow.standing = flow.standing.filter((each) => each !== booked);
  return undefined;
}

/** One after the other, since the desk may go back and forth while a request is out. */
function inTurn<Reply>(flow: Placed, job: () => Promise<Reply>): Promise<Reply> {
  const reply = flow.turn?.then(job, job) ?? job();
  flow.turn = reply;
  return reply;
}

/**
 * Books in place of what was not finished. A finished booking stands, with its link, until the next one is
 * finished too, unless the same patient wants something else at that time.
 */
export function placeAnew(
  wanted: Wanted,
  book: () => Promise<BookingReply>,
): Promise<BookingReply> {
  const flow = placed();
  const patient = currentBooking().patientDetails;
  const slots = slotsOf(wanted);
  const isInTheWay = (each: Booked) =>
    !each.isFinished ||
    (isSamePatient(each.patient, patient) && slotsOf(each.wanted).some((id) => slots.includes(id)));
  return inTurn(flow, async () => {
    const same = flow.standing.find(
      (each) => each.isFinished && isSameRequest(each.wanted, wanted),
    );
    for (const each of flow.standing.filter((one) => one !== same && isInTheWay(one))) {
      const refusal = await giveUp(flow, each);
      if (refusal) return refusal;
    }
    if (same) return same.reply;
    const reply = await book();
    if (!isOk(reply) || !reply.appointment_id) return reply;
    const appointment_id = String(reply.appointment_id);
    flow.standing.push({ appointment_id, wanted, reply, patient });
    return reply;
  });
}

/** The patient has paid the link, or an answer got lost: nothing is left to do. */
export const ALREADY_BOOKED = 509;

/**
 * Settles the bill, or lets its link out. What the same patient had before is given up only then; if that has
 * been paid meanwhile, it is this booking that goes, unless it is settled in cash.
 */
export function finish(
  appointment_id: string,
  settle: () => Promise<ServiceReply>,
): Promise<ServiceReply> {
  const flow = placed();
  return inTurn(flow, async () => {
    const booked = flow.standing.find((each) => each.appointment_id === appointment_id);
    if (!booked) return settle();
    let reply: ServiceReply | undefined;
    try {
      reply = await settle();
    } finally {
      // Without an answer it may be so too.
      if (!reply || isOk(reply)) booked.isFinished = flow.hasUsedOrder = true;
    }
    if (!isOk(reply)) return reply;
    const isFormer = (each: Booked) =>
      each !== booked && each.isFinished && isSamePatient(each.patient, booked.patient);
    for (const each of flow.standing.filter(isFormer)) {
      const refusal = await giveUp(flow, each);
      if (!refusal) continue;
      const stands = (await giveUp(flow, booked)) ? 'stands too' : 'stands';
      const message = `The first appointment ${stands}: ${refusal.message}`;
      return { statusCode: ALREADY_BOOKED, message };
    }
    return reply;
  });
}
