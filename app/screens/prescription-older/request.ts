import type { UserRecord } from '@/core/session/userData';
import { isBlank } from '@/core/text';
import { getFormattedDateForFollowupPrescription } from '@/core/time/dates';
import { parseVitalsPayload } from '@/screens/prescription/vitalsWire';
import type { LegacyDrugRow, OlderPrescriptionState, TextRow } from './state';

const units = ['days', 'weeks', 'months'];

export const isUnit = (text: string): boolean => units.includes(text);

const count =
  /[\d०-९½¼¾]|\b(?:one|two|three|four|five|six|seven|eight|nine|ten|half|few|couple)\b/i;

const unitWords =
  /(?:\b|\d)(?:[hdwmy]|hrs?|wks?|mths?|yrs?|(?:hour|day|week|month|year|dose|time|visit)s?|until|till?)\b/i;

/** Only a mere number does. "2 to 3 weeks", "10d" or "Till fever settles" would be belied by another. */
export const takesUnit = (duration: string): boolean =>
  isBlank(duration) || (count.test(duration) && !unitWords.test(duration));

function durationText({ duration, freqUnit }: LegacyDrugRow): string {
  const unit = freqUnit === undefined ? undefined : units[freqUnit];
  return unit && takesUnit(duration) ? `${duration.trim()} ${unit}` : duration;
}

const joined = (rows: TextRow[] = []) =>
  rows
    .map(({ value }) => value)
    .filter(Boolean)
    .join('<br>');

/** By whom a save of the older editor is made. */
export function sender(user: UserRecord) {
  const user_type = user.user_type?.toLowerCase() ?? '';
  return { user_id: user_type === 'staff' ? user.staff_id : user.user_id, user_type };
}

/** The body that saves a prescription of the older editor. */
export function saveRequest(state: OlderPrescriptionState, user: UserRecord) {
  const { patient_info, medication = [], lab_results = [] } = state;
  const vitals = parseVitalsPayload(state.vitals ?? {});
  return {
    ...vitals,
    appointment_id: state.appointment_id,
    auto_save: true,
    complaints: joined(patient_info?.cheifComplaints),
    diagnosis: joined(patient_info?.diagnosis),
    doctor_recommendation: 'doctor_recommendation',
    finalize: false,
    follow_up_date: getFormattedDateForFollowupPrescription(state.follow_up_date),
    lab_results: lab_results.filter(({ test }) => test).map((row) => ({ ...row })),
    medication: medication
      .filter(({ drug }) => drug)
      .map(({ visibility, ...row }) => ({
        ...row,
        duration: durationText(row as LegacyDrugRow),
        freqUnit: row.freqUnit === undefined ? undefined : units[row.freqUnit],
      })),
    patient_height: vitals.height,
    patient_weight: vitals.weight,
    relevance_history: patient_info?.history,
    suggested_investigations: state.suggestion,
    doctor_notes: state.doctor_notes,
    ...sender(user),
  };
}

/** What the summary and the lists add to a save. */
export interface SaveManner {
  share_prescription?: boolean;
  auto_save?: boolean;
  prescription_status?: 'created' | 'edited' | 'shared';
  template_name?: string;
}

export type SavePrescriptionRequest = ReturnType<typeof saveRequest> & SaveManner;

/** What a request saves, in whatever manner. */
export function contentOf(request: SavePrescriptionRequest) {
  const { share_prescription, auto_save, prescription_status, template_name, ...content } = request;
  return content;
}
