import { ask } from '@/core/requests/ask';
import { readSession, TAKEN_PAYMENTS } from '@/core/session/session';
import { persistentStore, readJson } from '@/core/storage';
import { matchPayment } from '@/services/booking';

/**
 * What the checkout has taken, until the backend has answered for it. It stays on the device: neither
 * a restart nor a logout may make anybody pay twice.
 */
interface TakenPayment {
  txn_id: string;
  patient_id: string | undefined;
}

/** What the backend says of a payment. One that it rejects has been taken all the same. */
export interface Confirmation {
  txn_id: string;
  is: 'confirmed' | 'rejected' | 'unanswered';
  message: string;
}

export const notConfirmedYet = ({ message }: Confirmation): string =>
  `You have paid, and need not pay again. The booking could not be confirmed yet: ${message}`;

/** With this code the backend says that it has failed itself. */
const BROKEN = 500;

let loading: Promise<TakenPayment[]> | undefined;

function takenPayments(): Promise<TakenPayment[]> {
  loading ??= readJson<TakenPayment[]>(TAKEN_PAYMENTS).then((payments) => payments ?? []);
  return loading;
}

async function keep(update: (payments: TakenPayment[]) => TakenPayment[]): Promise<void> {
  loading = takenPayments().then(update);
  const payments = JSON.stringify(await loading);
  await persistentStore.setItem(TAKEN_PAYMENTS, payments).catch(() => {});
}

export const forgetTakenPayment = (txn_id: string): Promise<void> =>
  keep((payments) => payments.filter((each) => each.txn_id !== txn_id));

const patientId = async () => (await readSession())?.user_id;

async function confirm({ txn_id, patient_id }: TakenPayment): Promise<Confirmation> {
  const { ok, reply, message } = await ask(
    () => matchPayment({ patient_id, transaction_id: txn_id }),
    { say: false },
  );
  if (ok) await forgetTakenPayment(txn_id);
  // A reply without a code may be anybody's, such as the login page of a hotel's network.
  const code = Number(reply?.statusCode);
  const isAnswered = code > 0 && code !== BROKEN;
  return { txn_id, is: ok ? 'confirmed' : isAnswered ? 'rejected' : 'unanswered', message };
}

/** For a payment that has just been taken. */
export async function confirmNewPayment(txn_id: string): Promise<Confirmation> {
  const payment = { txn_id, patient_id: await patientId() };
  await keep((payments) => [...payments, payment]);
  return confirm(payment);
}

/** For all that the signed-in patient has paid before. `onBegin` is called when there is anything. */
export async function confirmTakenPayments(onBegin?: () => void): Promise<Confirmation[]> {
  const patient_id = await patientId();
  const own = (await takenPayments()).filter((each) => each.patient_id === patient_id);
  if (own.length > 0) onBegin?.();
  return Promise.all(own.map(confirm));
}
