import { ask } from '@/core/requests/ask';
import { readSession } from '@/core/session/session';
import { updateConsultDetails } from '@/services/booking';
import type { BookingRecord } from '../journey';
import type { ConfirmStepParams } from '../params';

/** What a patient may still change on an appointment that waits for its payment. */

/** Fields come in the order in which the steps were passed, which says nothing about the booking. */
export const wording = (body: object) =>
  JSON.stringify(Object.entries(body).sort(([one], [other]) => (one < other ? -1 : 1)));

const DETAILS = [
  'email',
  'age',
  'gender',
  'patient_address',
  'patient_pincode',
  'state_code',
  'purpose_of_appointment',
  'prev_prescription',
];
/** Without an account, another name or date of birth may be another person's. */
const DETAILS_OF_ACCOUNT = [...DETAILS, 'name', 'dob'];

/** Whether nothing else differs. Reports can be added to a booking, but not taken away. */
export function isSameVisit(placed: BookingRecord, now: BookingRecord): boolean {
  const details = placed.patient_account_id ? DETAILS_OF_ACCOUNT : DETAILS;
  const corrected = Object.entries(now).filter(([field]) => details.includes(field));
  const keys = now.prev_prescription?.map(({ value }) => value) ?? [];
  return (
    wording({ ...placed, ...Object.fromEntries(corrected) }) === wording(now) &&
    (placed.prev_prescription ?? []).every(({ value }) => keys.includes(value))
  );
}

/** Writes what the patient has entered into what is booked already. */
export async function correctDetails(
  appointment_id: string | undefined,
  { selectedPatient }: ConfirmStepParams,
  record: BookingRecord,
) {
  // Somebody who is new has no account yet to take it from.
  const patient_id = selectedPatient?.patient_id ?? (await readSession())?.user_id;
  return ask(
    () =>
      updateConsultDetails({
        registration_type: String(record.registration_type ?? 0),
        name: record.name,
        dob: record.dob,
        gender: record.gender,
        prev_prescription: record.prev_prescription,
        purpose_of_appointment: record.purpose_of_appointment,
        appointment_date: record.appointment_date,
        appointment_slot_id: record.appointment_slot_id,
        patient_address: record.patient_address,
        patient_pincode: record.patient_pincode,
        state_code: record.state_code,
        patient_email: record.email,
        patient_phone_number: record.phone_number,
        is_follow_up: Boolean(record.is_follow_up),
        is_accept_terms: true,
        appointment_id,
        patient_id,
        'authorizer-principal-id': { user_type: 2, user_id: patient_id },
      }),
    { say: false },
  );
}
