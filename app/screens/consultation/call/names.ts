import { camelCaseName } from '@/core/text';
import type { CallAppointment } from '../params';

/** Each word begins with a capital; the other letters stay as they were written. */
export const capitalised = (text: string | null | undefined): string =>
  (text ?? '').replace(/(^|\s)\S/g, (start) => start.toUpperCase());

/** Whom the header names. */
export const otherParty = (appointment: CallAppointment, isDoctor: boolean): string =>
  capitalised(isDoctor ? appointment.patient_name : camelCaseName(appointment).name);

export function thankYouText(appointment: CallAppointment, isDoctor: boolean): string {
  const { patient_name = '', first_name = '', last_name = '' } = appointment;
  const name = isDoctor ? patient_name : `Dr. ${first_name} ${last_name}`;
  return capitalised(`Your consultation with ${name} has ended`);
}
