import { holdsName, holdsNumber, looksForNumber } from '@/core/text';
import type { AppointmentCardModel } from '@/screens/appointments/cardModel';

/** Digits look for phone numbers, everything else for names; both find a patient's UHID too. */
export function searchText(
  appointments: AppointmentCardModel[],
  text: string,
): AppointmentCardModel[] {
  const isFound = looksForNumber(text)
    ? ({ patient_phone_no }: AppointmentCardModel) => holdsNumber(patient_phone_no, text)
    : ({ patient_name }: AppointmentCardModel) => holdsName(patient_name, text);
  return appointments.filter((each) => isFound(each) || holdsName(each.formatted_uhid, text));
}
