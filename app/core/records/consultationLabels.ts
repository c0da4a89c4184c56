import { CONSULTATION_TYPE, CONSULTATION_TYPE_LIST } from '@/core/constants';
import { lower } from '@/core/text';
import { weekDays } from '@/core/time/times';

/** States and union territories in the order of the address forms, with their tax-list codes. */
export const STATE_CODE: readonly { label: string; value: number }[] = [
  { label: 'Andhra Pradesh', value: 37 },
  { label: 'Arunachal Pradesh', value: 12 },
  { label: 'Assam', value: 18 },
  { label: 'Bihar', value: 10 },
  { label: 'Chattisgarh', value: 22 },
  { label: 'Delhi', value: 7 },
  { label: 'Goa', value: 30 },
  { label: 'Gujarat', value: 24 },
  { label: 'Haryana', value: 6 },
  { label: 'Himachal Pradesh', value: 2 },
  { label: 'Jammu and Kashmir', value: 1 },
  { label: 'Jharkhand', value: 20 },
  { label: 'Karnataka', value: 29 },
  { label: 'Kerala', value: 32 },
  { label: 'Lakshadweep Islands', value: 31 },
  { label: 'Madhya Pradesh', value: 23 },
  { label: 'Maharashtra', value: 27 },
  { label: 'Manipur', value: 14 },
  { label: 'Meghalaya', value: 17 },
  { label: 'Mizoram', value: 15 },
  { label: 'Nagaland', value: 13 },
  { label: 'Odisha', value: 21 },
  { label: 'Pondicherry', value: 34 },
  { label: 'Punjab', value: 3 },
  { label: 'Rajasthan', value: 8 },
  { label: 'Sikkim', value: 11 },
  { label: 'Tamil Nadu', value: 33 },
  { label: 'Telangana', value: 36 },
  { label: 'Tripura', value: 16 },
  { label: 'Uttar Pradesh', value: 9 },
  { label: 'Uttarakhand', value: 5 },
  { label: 'West Bengal', value: 19 },
  { label: 'Andaman And Nicobar Islands', value: 35 },
  { label: 'Chandigarh', value: 4 },
  { label: 'Dadra and Nagar Haveli', value: 26 },
  { label: 'Daman and Diu', value: 25 },
  { label: 'Ladakh', value: 38 },
];

/** What a pincode's place says of its state. */
export interface PostalState {
  state_name?: string;
  patient_state_code?: string | number;
}

/** "JAMMU & KASHMIR" is Jammu and Kashmir. */
const lettersOf = (name: unknown) =>
  lower(name)
    .replaceAll('&', 'and')
    .replace(/[^a-z]/g, '');

/** States that the post calls otherwise than the forms do. */
const POSTAL_NAMES: Record<string, number> = {
  chhattisgarh: 22,
  puducherry: 34,
  lakshadweep: 31,
  // One territory since 2020.
  dadraandnagarhavelianddamananddiu: 26,
};

/** A pincode's state, as the forms have it. */
export function stateOfPost({ state_name, patient_state_code }: PostalState) {
  const name = lettersOf(state_name);
  const code = POSTAL_NAMES[name] ?? Number(patient_state_code);
  return (
    STATE_CODE.find(({ label }) => lettersOf(label) === name) ??
    STATE_CODE.find(({ value }) => value === code)
  );
}

/** The fields of an appointment that tell its kind. */
export interface AppointmentKind {
  appointment_type?: string | null;
  consultation_type?: string | number | null;
  procedure_id?: string | number | null;
  procedure_name?: string | null;
}

const label = (type: keyof typeof CONSULTATION_TYPE) =>
  CONSULTATION_TYPE_LIST[CONSULTATION_TYPE[type]];

/** What cards and confirmations call the appointment's kind. */
export function getConsultationType(appointment: AppointmentKind): string | null | undefined {
  const kind = lower(appointment.appointment_type);
  const consultation = lower(appointment.consultation_type);
  if (consultation === 'procedure') return appointment.procedure_name;
  if (kind === 'instant' || consultation === '2') return label('INSTANT');
  if (kind === 'online') {
    if (consultation === 'instant') return label('INSTANT');
    return label(consultation === 'regular' ? 'TELECONSULT_REGULAR' : 'TELECONSULT_FOLLOWUP');
  }
  return label(consultation === 'regular' ? 'INCLINIC_REGULAR' : 'INCLINIC_FOLLOWUP');
}

/** "online : Tele-Consult Regular". An instant consultation's kind is its label, and stands once. */
export const kindWithLabel = (kind?: string | null, name?: string | null): string =>
  name && lower(kind) === lower(name) ? name : `${kind ?? ''} : ${name ?? ''}`;

/** The code with which slots for the appointment are asked for; none for an unknown kind. */
export function getConsultationTypeIndex(appointment: AppointmentKind): number | undefined {
  if (appointment.procedure_id) return CONSULTATION_TYPE.PROCEDURE;
  const isRegular = lower(appointment.consultation_type) === 'regular';
  switch (lower(appointment.appointment_type)) {
    case 'online':
      return isRegular
        ? CONSULTATION_TYPE.TELECONSULT_REGULAR
        : CONSULTATION_TYPE.TELECONSULT_FOLLOWUP;
    case 'in-clinic':
      return isRegular ? CONSULTATION_TYPE.INCLINIC_REGULAR : CONSULTATION_TYPE.INCLINIC_FOLLOWUP;
    case 'instant':
      return CONSULTATION_TYPE.INSTANT;
    default:
      return undefined;
  }
}

/** The `slot_type` code of a slot length in minutes; a code stays, as does any other value. */
export function getSlotType<Value extends string | number>(value: Value): Value | number {
  const length = Number.parseInt(String(value), 10);
  if (length >= 0 && length <= 3) return length;
  const code = [15, 30, 45, 60].indexOf(length);
  return code === -1 ? value : code;
}

/** Weekday numbers (Sunday 0) to short names, or short names to numbers as texts. */
export function getSelectedWeekDaysArr(toNames: boolean, list: (string | number)[]): string[] {
  return list.map((day) =>
    toNames ? weekDays[Number(day)] : String(weekDays.indexOf(String(day))),
  );
}

/** The code of a prescription's unit of time. */
export function getFreqUnit(unit: string | null | undefined): number | undefined {
  const code = ['day', 'week', 'month'].indexOf(lower(unit).replace(/s$/, ''));
  return code === -1 ? undefined : code;
}

export const isInstant = ({ consultation_type }: { consultation_type?: unknown }): boolean =>
  lower(consultation_type) === 'instant';
