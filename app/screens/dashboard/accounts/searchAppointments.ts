import { isNumeric } from '@/core/text';
import type { AppointmentCardModel } from '@/screens/appointments/cardModel';

/** Digits look for phone numbers, everything else for names; both find a patient's UHID too. */
export function searchText(
  appointments: AppointmentCardModel[],
  text: string,
): AppointmentCardModel[] {
  const wanted = text.toLowerCase();
  const holds = (value?: string) => (value ?? '').toLowerCase().includes(wanted);
  const field = isNumeric(text) ? 'patient_phone_no' : 'patient_name';
  return appointments.filter((each) => holds(each[field]) || holds(each.formatted_uhid));
}
