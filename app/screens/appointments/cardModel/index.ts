import { isIOS } from '@/core/device';
import { UserData } from '@/core/session/userData';
import { cardFields } from './cardFields';
import type { AppointmentCardModel, CardClinic, CardContext, DayAppointment } from './types';

export { isInvoiceSettled } from './labels';
export { MenuOptionsConsultationCard, viewDetails } from './menuOptions';
export { AppointmentStatus } from './status';
export type { AppointmentCardModel, CardClinic, CardContext, DayAppointment } from './types';

/** What cards depend on now, for the signed-in user. */
export function currentCardContext(
  checkedInDoctors: readonly string[] = [],
  clinic?: CardClinic,
  isMyClinic = false,
  isConsultant = false,
): CardContext {
  return {
    now: new Date(),
    clockLead: isIOS ? 0 : 2000,
    user: UserData,
    clinic,
    isMyClinic,
    isConsultant,
    checkedInDoctors,
  };
}

/** Turns an appointment, as the backend sends it, into the model of its card; in place. */
export function parseDataForResp(
  record: DayAppointment,
  withoutLength = false,
  checkedInDoctors: readonly string[] = [],
  clinic?: CardClinic,
  isMyClinic?: boolean,
  isConsultant?: boolean,
): AppointmentCardModel {
  const context = currentCardContext(checkedInDoctors, clinic, isMyClinic, isConsultant);
  return Object.assign(record, cardFields(record, context, withoutLength));
}
