import type { KnownAppointment } from '../knownAppointment';
import type { AppointmentDetails } from './records';

/** The clinic's number of the patient. */

const plainUhid = (uhid: unknown) =>
  String(uhid ?? '')
    .trim()
    .toLowerCase();

/** The system's own numbers stay as they are. */
export const isUhidEditable = (details: AppointmentDetails): boolean =>
  details.manual_uhid === 'True' || !details.formatted_uhid;

/** A number that somebody else may have already. */
export function isNewUhid(details: AppointmentDetails, uhid: string | undefined): boolean {
  const typed = plainUhid(uhid);
  return isUhidEditable(details) && typed !== '' && typed !== plainUhid(details.formatted_uhid);
}

/** Whether somebody else has it. The patient has it already when a save was carried out but its answer got lost. */
export const isUhidTaken = (
  existing: Pick<KnownAppointment, 'formatted_uhid' | 'patient_account_id'>[] | null | undefined,
  uhid: string | undefined,
  { patient_account_id: own }: KnownAppointment,
) =>
  (existing ?? []).some(
    ({ formatted_uhid, patient_account_id }) =>
      plainUhid(formatted_uhid) === plainUhid(uhid) && String(patient_account_id) !== String(own),
  );
