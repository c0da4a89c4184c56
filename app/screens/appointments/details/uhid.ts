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

export const isUhidTaken = (
  existing: Pick<AppointmentDetails, 'formatted_uhid'>[] | null | undefined,
  uhid: string | undefined,
) => (existing ?? []).some(({ formatted_uhid }) => plainUhid(formatted_uhid) === plainUhid(uhid));
