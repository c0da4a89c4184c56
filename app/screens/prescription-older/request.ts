import type { UserRecord } from '@/core/session/userData';
import { isBlank } from '@/core/text';
import { getFormattedDateForFollowupPrescription } from '@/core/time/dates';
import { parseVitalsPayload } from '@/screens/prescription/vitalsWire';
import type { LegacyDrugRow, OlderPrescriptionState, TextRow } from './state';

const units = ['days', 'weeks', 'months'];

export const isUnit = (text: string): boolean => units.includes(text);

const numbers =
  /\d+\/[2-4](?!\d)|[\d०-९½⅓¼¾]+|\b(?:one|two|three|four|five|six|seven|eight|nine|ten|twelve|fourteen|fifteen|twenty|thirty|half|few|couple)\b/gi;

const aroundNumbers =
  /\b(?:for|after|another|a|about|around|approx|at|least|most|max|up|upto|to|or|and|of|more|less|only|next|first|x)\b|[.,()+~<>–-]/gi;

/**
 * Only a mere number does. "3 mo", "10d", "Till fever settles" or "2/52", which is weeks, would be belied by
 * another.
 */
export function takesUnit(duration: string): boolean {
  const words = duration.replace(numbers, '');
  const hasNumber = words !== duration;
  return isBlank(duration) || (hasNumber && isBlank(words.replace(aroundNumbers, '')));
}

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
