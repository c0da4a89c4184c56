import { holdsNumber, looksForNumber } from '@/core/text';
import type { AppointmentCardModel } from '@/screens/appointments/cardModel';

/** Digits look for phone numbers, everything else for names; both find a patient's UHID too. */
export function searchText(
  appointments: AppointmentCardModel[],
  text: string,
): AppointmentCardModel[] {
  const wanted = text.toLowerCase();
  const holds = (value?: string) => (value ?? '').toLowerCase().includes(wanted);
  const isFound = looksForNumber(text)
    ? ({ patient_phone_no }: AppointmentCardModel) => holdsNumber(patient_phone_no, text)
    : ({ patient_name }: AppointmentCardModel) => holds(patient_name);
  return appointments.filter((each) => isFound(each) || holds(each.formatted_uhid));
}
