import { ask, meaningOf } from '@/core/requests/ask';
import { readSession, TAKEN_PAYMENTS } from '@/core/session/session';
import { persistentStore, readJson } from '@/core/storage';
import { DAY } from '@/core/time/india';
import { getPaymentSummaryInclinic, matchPayment } from '@/services/booking';

/**
 * A payment from the moment its checkout opens until the backend has answered for it. It stays on the
 * device: neither a restart nor a logout may make anybody pay twice.
 */
export interface Payment {
  txn_id: string;
  /** The login. */
  patient_id?: string;
  appointment_id?: string;
  /** The names by which the patient knows what it was for. */
  patientName?: string;
  doctorName?: string;
  /** YYYY-MM-DD */
  day?: string;
  /** hh:mm AM or PM */
  time?: string;
  /** When the checkout opened. */
  since?: number;
  /** The checkout has not said how it ended. It never will if the system has ended the application. */
  isOpen?: boolean;
}

/**
 * What is known of a payment. One that is rejected has been taken all the same; of one that is
 * `interrupted` only the patient can say whether it was.
 */
export interface Confirmation {
  payment: Payment;
  is: 'confirmed' | 'rejected' | 'unanswered' | 'interrupted';
  message: string;
}

const PAID_ALREADY = 509;
/** Who has waited so long for an answer is told whom to call, and no longer kept from booking. */
const PATIENCE = DAY;

let loading: Promise<Payment[]> | undefined;

function payments(): Promise<Payment[]> {
  loading ??= readJson<Payment[]>(TAKEN_PAYMENTS).then((kept) => kept ?? []);
  return loading;
}

async function keep(update: (payments: Payment[]) => Payment[]): Promise<void> {
  loading = payments().then(update);
  const kept = JSON.stringify(await loading);
  await persistentStore.setItem(TAKEN_PAYMENTS, kept).catch(() => {});
}

const others = (txn_id: string) => (each: Payment) => each.txn_id !== txn_id;

export const forgetPayment = ({ txn_id }: Payment): Promise<void> =>
  keep((all) => all.filter(others(txn_id)));

/** Kept before the checkout opens: the system may end the application beneath it. */
export async function beginPayment(facts: Payment): Promise<Payment> {
  const patient_id = (await readSession())?.user_id;
  const payment = { ...facts, patient_id, since: Date.now(), isOpen: true };
  await keep((all) => [...all.filter(others(facts.txn_id)), payment]);
  return payment;
}

/** The checkout, or the patient, says that the money has gone. */
export async function markTaken({ isOpen: _isOpen, ...payment }: Payment): Promise<Payment> {
  await keep((all) => [...all.filter(others(payment.txn_id)), payment]);
  return payment;
}

/** Whether the backend has decided. Otherwise the same may be asked again. */
export const isDecided = (reply: unknown): boolean =>
  ['done', 'refused'].includes(meaningOf(reply));

/** `ok` when an appointment has been paid for, whoever told the backend. */
const askForSummary = (appointment_id: string | undefined) =>
  ask(() => getPaymentSummaryInclinic({ appointment_id }), { accept: [PAID_ALREADY], say: false });

/** `undefined` without an answer. */
export async function isPaidFor(appointment_id: string | undefined): Promise<boolean | undefined> {
  const { ok, reply } = await askForSummary(appointment_id);
  return meaningOf(reply) === 'unanswered' ? undefined : ok;
}

/** Nobody needs to wait for its answer any longer, except whoever would pay for the same again. */
export const isOverdue = ({ since = 0 }: Payment): boolean => Date.now() - since > PATIENCE;

export async function confirmPayment(payment: Payment): Promise<Confirmation> {
  const { txn_id, patient_id, appointment_id, isOpen } = payment;
  const match = isOpen
    ? undefined
    : await ask(() => matchPayment({ patient_id, transaction_id: txn_id }), { say: false });
  const message = match?.message ?? '';
  // The answer to an earlier request may have been lost, and some backends confirm a payment only once.
  const summary = match?.ok ? match : await askForSummary(appointment_id);
  if (summary.ok) {
    await forgetPayment(payment);
    return { payment, is: 'confirmed', message };
  }
  if (isOpen) return { payment, is: 'interrupted', message };
  const areAnswers = isDecided(match?.reply) && isDecided(summary.reply);
  const isGivenUp = meaningOf(summary.reply) !== 'unanswered' && isOverdue(payment);
  return { payment, is: areAnswers || isGivenUp ? 'rejected' : 'unanswered', message };
}

/** For what the signed-in patient has paid before. `onBegin` is called when there is anything. */
export async function confirmPayments(
  isMeant: (payment: Payment) => boolean = () => true,
  onBegin?: () => void,
): Promise<Confirmation[]> {
  const patient_id = (await readSession())?.user_id;
  const own = (await payments()).filter((each) => each.patient_id === patient_id && isMeant(each));
  if (own.length > 0) onBegin?.();
  return Promise.all(own.map(confirmPayment));
}
