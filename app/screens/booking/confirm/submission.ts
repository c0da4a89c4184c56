import { reportLostSlot } from '@/components/slots/lostSlots';
import { isFromInstantConsultationLink } from '@/core/links/consultationLink';
import { hitPatientInvitationActionApi } from '@/core/links/linkFunctions';
import { showSnackBar } from '@/core/notices/snackbar';
import { type Answer, ask, meaningOf } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import {
  bookAppointment,
  getHasForInclinic,
  getHast,
  getPaymentSummaryInclinic,
  patientBlukBooking,
  updatePatientDetails,
} from '@/services/booking';
import {
  addToBooking,
  type BookingRecord,
  bookAppointmentObject,
  keepPlacedBooking,
  type PlacedBooking,
  placedBooking,
} from '../journey';
import type { ConfirmStepParams, PaymentParams } from '../params';
import {
  type Confirmation,
  confirmPayments,
  isDecided,
  isOverdue,
  isPaidFor,
  type Payment,
} from '../takenPayments';
import {
  type Bill,
  billOf,
  doctorNameOf,
  isResourceOrder,
  type PaymentSummary,
  productParts,
  type RequestData,
} from './bill';
import { correctDetails, isSameVisit, wording } from './correction';

/** The requests that make a booking real, up to its bill. */

export type Priced =
  | { is: 'billed'; bill: Bill; bookedId?: string }
  /** The patient stays, has been told why, and may press again. */
  | { is: 'refused' }
  | { is: 'failed' }
  /** Of a clinic's link. */
  | { is: 'paid already' | 'too late' | 'taken' | 'error'; message?: string };

/** `waiting`: an earlier payment may be for this very booking. */
export type Outcome = Priced | { is: 'waiting'; confirmation: Confirmation };

export const UNKNOWN_ERROR = 'Something went wrong!';
const STANDS =
  'The appointment that you had paid for before is confirmed now. For another one, please book again.';
const priced = { accept: [200, 599], say: false };

let reported = '';

/**
 * Tells the waiting doctor, once, how far the patient of an instant consultation has come. What got lost
 * is told again: the doctor's device cancels the consultation of a patient who doesn't seem to be paying.
 */
export function reportInstantStep(step: 2 | 3 | 4): void {
  const { meeting_id = '' } = bookAppointmentObject;
  const report = `${meeting_id} ${step}`;
  if (!isFromInstantConsultationLink || reported === report) return;
  reported = report;
  void hitPatientInvitationActionApi(step, meeting_id).then((isTold) => {
    if (!isTold && reported === report) reported = '';
  });
}

function hitUpdatePatientDetailsApi({ selectedPatient }: ConfirmStepParams): void {
  const { patient_account_id, dob, email, gender, name } = bookAppointmentObject;
  if (!patient_account_id) return;
  updatePatientDetails({
    user_id: selectedPatient?.patient_id,
    patient_id: selectedPatient?.patient_id,
    user_type: 'patient',
    patient_account_id,
    patient_dob: dob,
    patient_email: email,
    patient_gender: gender,
    patient_name: name,
  }).catch(() => {});
}

const namesOf = ({
  patientName = '',
  doctorName = '',
}: Pick<Payment, 'patientName' | 'doctorName'>) =>
  [patientName, doctorName].map((name) => name.trim().toLowerCase()).join();

function giveSlotUp(): void {
  keepPlacedBooking(undefined);
  reportLostSlot();
}

/** The booking whose last request was answered with the backend's own failure. */
let failedFor: string | undefined;

/**
 * Whether the backend has decided. With the code of a failure it also refuses: given twice in a row, it is a
 * refusal, so each answer is noted once.
 */
function noteAnswer({ appointment_id }: PlacedBooking, { reply }: Answer): boolean {
  const hasFailedBefore = failedFor === appointment_id;
  const hasFailed = meaningOf(reply) === 'failed';
  failedFor = hasFailed ? appointment_id : undefined;
  return isDecided(reply) || (hasFailed && hasFailedBefore);
}

/** What the backend goes on with no longer. It may have been paid for: then nobody books it once more. */
async function giveUp(
  { appointment_id }: PlacedBooking,
  { reply, message }: Answer,
): Promise<Priced> {
  const isPaid = Number(reply?.statusCode) === PAID_ALREADY || (await isPaidFor(appointment_id));
  if (isPaid === undefined) {
    showSnackBar(message, palette.red2);
    return { is: 'refused' };
  }
  giveSlotUp();
  return { is: isPaid ? 'paid already' : 'error', message };
}

/**
 * Prices once more what has been booked in this journey, with what was corrected since. It gives an
 * error when the visit is another one, or no longer stands.
 */
async function goOnWith(
  placed: PlacedBooking,
  body: BookingRecord,
  params: ConfirmStepParams,
): Promise<Priced> {
  if (!isSameVisit(placed.body, body)) return { is: 'error' };
  if (!placed.isUnsure && wording(placed.body) === wording(body)) return price(placed);
  const corrected = { ...placed, body, isUnsure: false };
  keepPlacedBooking({ ...corrected, isUnsure: true });
  hitUpdatePatientDetailsApi(params);
  const answer = await correctDetails(placed.appointment_id, params, body);
  const isFinal = noteAnswer(placed, answer);
  if (answer.ok) {
    keepPlacedBooking(corrected);
    return price(corrected);
  }
  if (isFinal) return giveUp(placed, answer);
  showSnackBar(answer.message, palette.red2);
  return { is: 'refused' };
}

/** Books and prices, unless the same visit waits for its payment already. */
export async function hitBookAppointmentApi(params: ConfirmStepParams): Promise<Outcome> {
  const { prescriptionsObj: _picked, ...record } = bookAppointmentObject;
  const { addNewPatient, whatsapp_consent, whatsapp_number } = params;
  const new_patient = addNewPatient ? 'True' : 'False';
  const body = { new_patient, whatsapp_consent, whatsapp_number, ...record };
  // What was paid for, and not confirmed yet, may be this very booking: nobody books it once more.
  const visit = namesOf({ patientName: record.name, doctorName: doctorNameOf(params) });
  const earlier = await confirmPayments((each) => namesOf(each) === visit && !isOverdue(each));
  const waiting = earlier.find(({ is }) => is === 'unanswered' || is === 'interrupted');
  if (waiting) return { is: 'waiting', confirmation: waiting };
  if (earlier.some(({ is }) => is === 'confirmed')) return { is: 'paid already', message: STANDS };

  const again = placedBooking && (await goOnWith(placedBooking, body, params));
  if (again && again.is !== 'error') return again;

  hitUpdatePatientDetailsApi(params);
  const booked = await ask(() => bookAppointment(body), { say: false });
  if (!booked.ok) {
    if (![500, 504].includes(Number(booked.reply?.statusCode))) return { is: 'failed' };
    // Whatever holds the slot, this journey can't book it: the next press finds another one.
    giveSlotUp();
    showSnackBar(booked.message, palette.red2);
    return { is: 'refused' };
  }
  const placed = { appointment_id: booked.reply.appointment_id, body, placed_at: Date.now() };
  keepPlacedBooking(placed);
  reportInstantStep(2);
  const outcome = await price(placed);
  return outcome.is === 'error' ? { is: 'failed' } : outcome;
}

/** Prices once more what waits for its payment, and so finds out whether it still stands. */
export const priceAgain = ({ appointment_id }: PaymentParams): Promise<Priced> =>
  appointment_id === undefined && placedBooking
    ? price(placedBooking)
    : forPhysicalConsultationBooking(appointment_id);

async function price(placed: PlacedBooking): Promise<Priced> {
  const { appointment_id, body: booking, placed_at } = placed;
  const { clinic_id, meeting_id } = booking;
  const body = {
    appointment_id,
    ...(clinic_id && { clinic_id }),
    ...(isFromInstantConsultationLink && { consultation_type: 'instant', meeting_id }),
  };
  const hash = await ask(() => getHast(body, Boolean(clinic_id)), priced);
  if (!noteAnswer(placed, hash)) {
    // It is booked, and lacks only its price: the next press asks for that again.
    showSnackBar(hash.message, palette.red2);
    return { is: 'refused' };
  }
  const bill = hash.ok && billOf(hash.reply);
  if (!bill) return giveUp(placed, hash);
  reportInstantStep(3);
  return { is: 'billed', bill: { ...bill, since: placed_at }, bookedId: appointment_id };
}

const PAID_ALREADY = 509;
const linkProblems: Record<number, 'paid already' | 'too late' | 'taken' | undefined> = {
  507: 'too late',
  [PAID_ALREADY]: 'paid already',
  510: 'taken',
};

/** Prices what a clinic has booked. */
export async function forPhysicalConsultationBooking(
  appointment_id?: string,
  since = Date.now(),
): Promise<Priced> {
  const answer = await ask(() => getPaymentSummaryInclinic({ appointment_id }), {
    say: false,
    fallback: UNKNOWN_ERROR,
  });
  if (!answer.ok) {
    const problem = linkProblems[Number(answer.reply?.statusCode)];
    return { is: problem ?? 'error', message: problem ? answer.reply?.message : answer.message };
  }
  const summary: PaymentSummary = answer.reply.data ?? {};
  const { clinic_id, order_id } = summary;
  const isOrder = isResourceOrder(summary);
  const checkout = await ask(
    () =>
      isOrder
        ? patientBlukBooking({ clinic_id, order_id })
        : getHasForInclinic(
            { appointment_id, ...(clinic_id && { clinic_id }) },
            Boolean(clinic_id),
          ),
    { ...priced, fallback: UNKNOWN_ERROR },
  );
  if (!checkout.ok) return { is: 'error', message: checkout.message };

  const request: RequestData | undefined = checkout.reply.RequestData;
  const bill = billOf(isOrder ? { data: summary, RequestData: request } : checkout.reply);
  if (!bill) return { is: 'error' };
  if (isOrder) {
    addToBooking({ email: summary.patient_email, name: summary.patient_name });
  } else {
    const [appointment_date, startTime, endTime] = productParts(request);
    const patient = { email: request?.email, name: request?.firstname };
    addToBooking({
      appointment_date,
      startTime,
      endTime,
      ...patient,
      phone_number: request?.phone,
    });
  }
  return { is: 'billed', bill: { ...bill, summary, since } };
}

/** Completes what a clinic has booked with the patient's own details, then prices it. */
export async function forPhysicalOnlineConsultationBokking(
  params: ConfirmStepParams,
): Promise<Outcome> {
  const own = { ...bookAppointmentObject, registration_type: 0, is_follow_up: false };
  const { ok, message } = await correctDetails(params.appointment_id, params, own);
  if (ok) return forPhysicalConsultationBooking(params.appointment_id);
  showSnackBar(message, palette.darkGrey);
  return { is: 'refused' };
}
