import { CONSULTATION_TYPE } from '@/core/constants';
import type { Acting } from '@/core/session/acting';
import { palette } from '@/core/theme';
import type { ClinicDoctor } from '@/screens/dashboard/clinicRecords';

export const ROWS_PER_PAGE = 10;

/** A booking that was to be paid online. */
export interface PendingAppointmentRow {
  appointment_id: string;
  appointment_type?: string;
  appointment_date?: string;
  start_time?: string;
  patient_name?: string | null;
  patient_phone_no?: string | number | null;
  doctor_id?: string;
  doctor_name?: string;
  payment_method?: string;
  /** Of the payment: "pending", "failed" or "success". */
  status?: string | null;
  consultation_type?: string | number;
  procedure_name?: string;
}

export interface FilterOption {
  title: string;
  value: string;
}

const ALL: FilterOption = { title: 'All', value: '' };

/** The chosen doctor option, and the chosen status option. */
export const NO_FILTERS: readonly number[] = [0, 0];

export const statusOptions: readonly FilterOption[] = [
  ALL,
  { title: 'Failed', value: 'failed' },
  { title: 'Pending', value: 'pending' },
  { title: 'Success', value: 'success' },
];

export function doctorOptions({ actsForOthers }: Acting, doctors: readonly ClinicDoctor[]) {
  const named = doctors.map(({ doctor_id, doctor_name, dr_name }) => ({
    title: doctor_name || dr_name || '',
    value: doctor_id,
  }));
  return actsForOthers ? [ALL, ...named] : [ALL];
}

/** What every page of the list is asked for with. */
export function logQuery(
  { actsForOthers, userId, clinicId }: Acting,
  doctors: readonly FilterOption[],
  [doctor, status]: readonly number[],
) {
  const chosen = doctor > 0 ? doctors.slice(doctor, doctor + 1) : doctors.slice(1);
  return {
    clinic_id: clinicId ?? '',
    doctor_id: actsForOthers ? chosen.map(({ value }) => value) : [userId],
    rows_per_page: ROWS_PER_PAGE,
    status_filter: statusOptions[status].value,
  };
}

export const phoneOf = ({ patient_phone_no: phone }: PendingAppointmentRow): string =>
  phone ? `+91${String(phone).replace('+91', '')}` : '';

export const isPending = ({ status }: PendingAppointmentRow): boolean => status === 'pending';

/** An instant consultation can only be paid online. */
export const isEditable = ({ consultation_type }: PendingAppointmentRow): boolean =>
  Number(consultation_type) !== CONSULTATION_TYPE.INSTANT;

const statusColors: Record<string, { color: string; tint: string }> = {
  failed: { color: palette.NVRRed, tint: palette.lightRed3 },
  pending: { color: palette.NVROrange, tint: palette.apptChechinBG },
  success: { color: palette.green1, tint: palette.green2 },
};

export const colorsOf = ({ status }: PendingAppointmentRow) =>
  statusColors[status ?? ''] ?? { color: palette.black1, tint: palette.white };
