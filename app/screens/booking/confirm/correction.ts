import { ask } from '@/core/requests/ask';
import { readSession } from '@/core/session/session';
import { updateConsultDetails } from '@/services/booking';
import type { BookingRecord } from '../journey';
import type { ConfirmStepParams } from '../params';

/** What a patient may still change on an appointment that waits for its payment. */

/** Fields come in the order in which the steps were passed, which says nothing about the booking. */
export const wording = (body: object) =>
  JSON.stringify(Object.entries(body).sort(([one], [other]) => (one < other ? -1 : 1)));

/** What makes it another visit; and who registers the patient, which no correction can tell. */
const VISIT: (keyof BookingRecord)[] = [
  'clinic_id',
  'consultation_type',
  'procedure_id',
  'meeting_id',
  'is_follow_up',
  'appointment_date',
  'appointment_slot_id',
  'appointment_start_time',
  'patient_account_id',
  'registration_type',
  'patientPhone',
  'caregiverName',
  'caregiverEmail',
  'caregivergovtID',
  'caregiverageProof',
  'whatsapp_consent',
  'whatsapp_number',
];
/** Without an account, another name or date of birth may be another person's. */
const VISIT_OF_SOMEBODY_NEW: typeof VISIT = [...VISIT, 'name', 'dob'];

/** Whether only details differ. Reports can be added to a booking, but not taken away. */
export function isSameVisit(placed: BookingRecord, now: BookingRecord): boolean {
  const fields = placed.patient_account_id ? VISIT : VISIT_OF_SOMEBODY_NEW;
  const textOf = (value: unknown) => JSON.stringify(value ?? '');
  const keys = now.prev_prescription?.map(({ value }) => value) ?? [];
  return (
    fields.every((field) => textOf(placed[field]) === textOf(now[field])) &&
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
