import type { UserRecord } from '@/core/session/userData';
import { isStaffUser } from '@/core/session/userData';
import { getDateFormattedDDthMMMYYYY, getFormattedDateFullMonthYear } from '@/core/time/dates';
import { startOfDay, toMoment } from '@/core/time/india';
import { getDateFromSlotTime } from '@/core/time/slots';
import type { OlderEditorParams } from '../../routes';
import type { Textual } from './copying';

export interface TemplateRow {
  template_name?: string | null;
  created_at?: string | null;
  template_id?: string;
  /** In place of the template's own id, of one that was saved from the older editor. */
  prescription_id?: string;
}

export interface TemplateEntry extends TemplateRow {
  label: string;
  date: string;
  dateTime: number;
}

interface PastVisit {
  appointment_date?: string | null;
  patient_name?: string | null;
  consultation_type?: string | null;
  procedure_name?: string | null;
  prescription_id?: string | null;
}

/** Its `consultation_type` is a code, its `end_time` has "AM" or "PM". */
export type SharedTextual = PastVisit & Textual & { end_time?: string | null };

interface SavedVisit extends PastVisit {
  appointment_id?: string;
  appointment_type?: string | null;
  appointment_end_date_time?: string | null;
}

export interface PastPrescriptions {
  prescription_data?: { textual?: SharedTextual | null }[] | null;
  past_saved_appointments?: SavedVisit[] | null;
}

export interface PastEntry {
  label: string;
  patientName: string;
  consultationType: string;
  procedureName: string;
  /** That of a saved prescription is fetched when it is chosen. */
  messagebody?: Textual;
  prescription_id?: string | null;
  appointment_id?: string;
  dateTime: number;
  status: 'shared' | 'saved';
}

const defaultConsultationTypes = [
  ['Regular', 'Online Consultation'],
  ['Follow-Up', 'Online Consultation'],
  ['Instant', 'Instant Consultation'],
  ['', ''],
  ['', 'Procedure'],
  ['Regular', 'Inclinic'],
  ['Follow-Up', 'Inclinic'],
];

const msOf = (text?: string | null) => toMoment(text ?? '').getTime() || 0;
const newestFirst = (one: { dateTime: number }, other: { dateTime: number }) =>
  other.dateTime - one.dateTime;

export const templateEntries = (rows?: TemplateRow[] | null): TemplateEntry[] =>
  (rows ?? [])
    .map((row) => ({
      ...row,
      label: row.template_name ?? '',
      date: getFormattedDateFullMonthYear(row.created_at),
      dateTime: msOf(row.created_at),
    }))
    .sort(newestFirst);

const visitFields = ({ appointment_date, patient_name, prescription_id }: PastVisit) => ({
  label: `${appointment_date ? getDateFormattedDDthMMMYYYY(appointment_date) : ''} - `,
  patientName: patient_name ?? '',
  prescription_id,
});

export function sharedEntry(textual: SharedTextual): PastEntry {
  const { consultation_type, procedure_name, end_time } = textual;
  const day = textual.appointment_date ?? '';
  const code = Number.parseInt(consultation_type ?? '', 10);
  const [procedure, consultationType] = defaultConsultationTypes[code] ?? ['', ''];
  const hasTime = day && /^\d+:\d+/.test(end_time ?? '');
  return {
    ...visitFields(textual),
    consultationType,
    procedureName: consultationType && (procedure_name || procedure),
    messagebody: textual,
    dateTime: Number(hasTime ? getDateFromSlotTime(end_time ?? '', day) : startOfDay(day)) || 0,
    status: 'shared',
  };
}

function savedEntry(visit: SavedVisit): PastEntry {
  const type = visit.appointment_type || visit.consultation_type || '';
  return {
    ...visitFields(visit),
    consultationType: type.toLowerCase() === 'online' ? 'Online Consultation' : type,
    procedureName: visit.procedure_name || visit.consultation_type || '',
    appointment_id: visit.appointment_id,
    dateTime: msOf(visit.appointment_end_date_time),
    status: 'saved',
  };
}

export const pastEntries = (reply: PastPrescriptions = {}): PastEntry[] =>
  [
    ...(reply.prescription_data ?? []).flatMap(({ textual }) =>
      textual ? [sharedEntry(textual)] : [],
    ),
    ...(reply.past_saved_appointments ?? []).map(savedEntry),
  ].sort(newestFirst);

export function pastListRequest(params: OlderEditorParams, user: UserRecord) {
  const { appointmentId, isFromVideo, appointment } = params;
  const isStaff = isStaffUser(user);
  return {
    appointment_id: appointmentId,
    doctor_id: isFromVideo || !isStaff ? user.user_id : appointment?.doctor_id,
    patient_dob: isFromVideo ? params.patientdob : appointment?.patient_dob,
    patient_id: isFromVideo ? params.patientid : appointment?.patient_id,
    patient_name: isFromVideo ? params.patientname : appointment?.patient_name,
    patient_phone_no: isFromVideo ? params.patientphone : appointment?.patient_phone_no,
  };
}
