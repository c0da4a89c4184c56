import { isBlank } from '@/core/text';
import {
  getDateObjFromDateString,
  getFormattedDateForFollowupPrescription,
} from '@/core/time/dates';
import { type Dose, doseText } from '@/screens/prescription/drugText';
import { lastSavedText } from '@/screens/prescription/state';
import { isFemale } from '@/screens/prescription/types';
import { getDefaultVitals } from '@/screens/prescription/vitals';
import { parseVitalsResponse, type VitalsRow } from '@/screens/prescription/vitalsWire';
import { takesUnit } from './request';
import {
  blankDrug,
  blankLabRow,
  initialOlderPrescription,
  type LabRow,
  type LegacyDrugRow,
  type OlderPrescriptionState,
  type TextRow,
} from './state';

type Text = string | null | undefined;

/** A drug or a lab order of a saved prescription. */
export interface SavedRow extends Dose {
  drug?: Text;
  drug_name?: Text;
  drug_id?: Text;
  drug_master_id?: Text;
  duration?: Text;
  instruction?: Text;
  instructions?: Text;
  test?: Text;
  /** Set for a drug that was taken off the prescription. */
  deleted_at?: Text;
}

/** A saved prescription in the older editor's words. Several points are joined by "<br>". */
export interface OlderTextual {
  prescription_id?: Text;
  patient_id?: Text;
  patient_height?: Text;
  patient_weight?: Text;
  lmp?: Text;
  complaints?: Text;
  relevance_history?: Text;
  diagnosis?: Text;
  follow_up_date?: Text;
  lab_results?: SavedRow[] | null;
  drug_info?: SavedRow[] | null;
  medications?: SavedRow[] | null;
  suggested_investigations?: Text;
  doctor_notes?: Text;
}

/** A measurement that was saved as no number is none. */
const measured = (text: Text) => (String(text).toLowerCase() === 'nan' ? '' : (text ?? ''));

/** One row for each part of a text, and never fewer than two. */
export function replaceBreakAndMakeObject(text: Text): TextRow[] {
  const parts = (text ?? '').split('<br>').filter((part) => !isBlank(part));
  while (parts.length < 2) parts.push('');
  return parts.map((value) => ({ value }));
}

/**
 * "5 Days" as a count and its unit, which is that of a new row when nothing was saved. Any other
 * text, such as "2 to 3 weeks" or "Alternate days", stays whole: its first word alone would mean something else.
 */
export function readDuration(text: Text): { duration: string; freqUnit?: number } {
  const duration = text ?? '';
  if (isBlank(duration)) return { duration: '', freqUnit: 0 };
  const [count, unit = '', ...more] = duration.split(' ');
  const freqUnit = ['day', 'week', 'month'].indexOf(unit.toLowerCase().replace(/s$/, ''));
  return freqUnit < 0 || more.some(Boolean) || !takesUnit(count)
    ? { duration, freqUnit: undefined }
    : { duration: count, freqUnit };
}

function drugRow(row: SavedRow): LegacyDrugRow {
  return {
    drug: row.drug || row.drug_name || '',
    drug_id: row.drug_master_id || row.drug_id,
    ...readDuration(row.duration),
    frequency: doseText(row),
    instruction: row.instruction ?? row.instructions ?? '',
    visibility: true,
  };
}

export function getReducedArrObj(
  rows: SavedRow[] | null | undefined,
  isDrug: true,
): LegacyDrugRow[];
export function getReducedArrObj(rows: SavedRow[] | null | undefined, isDrug: false): LabRow[];
export function getReducedArrObj(rows: SavedRow[] | null | undefined, isDrug: boolean) {
  const named = (rows ?? []).filter(
    (row) => !row.deleted_at && !isBlank(isDrug ? row.drug || row.drug_name : row.test),
  );
  if (!isDrug) {
    const tests = named.map(({ test, instruction }) => ({ test, instruction: instruction ?? '' }));
    return tests.length ? tests : [blankLabRow()];
  }
  const drugs = named.map(drugRow);
  while (drugs.length < 3) drugs.push(blankDrug(drugs.length === 0));
  return drugs;
}

/**
 * A saved prescription, with the vitals of its appointment, as the older editor keeps it. They are null
 * when they could not be read.
 */
export function convertToReducerObjPrescription(
  textual: OlderTextual | null | undefined,
  isFromVideoCall: boolean,
  appointment_id: string | number,
  appointment: { patient_gender?: unknown } | null | undefined,
  isFromMyPatientsDetail: boolean,
  vitalsRow?: VitalsRow | null,
): OlderPrescriptionState {
  const saved = textual ?? {};
  const vitals = getDefaultVitals();
  return {
    ...initialOlderPrescription,
    appointment_id,
    patient_info: {
      height: measured(saved.patient_height),
      weight: measured(saved.patient_weight),
      lmp: measured(saved.lmp),
      cheifComplaints: replaceBreakAndMakeObject(saved.complaints),
      history: saved.relevance_history ?? '',
      diagnosis: replaceBreakAndMakeObject(saved.diagnosis),
    },
    follow_up_date: getDateObjFromDateString(saved.follow_up_date),
    lab_results: getReducedArrObj(saved.lab_results, false),
    medication: getReducedArrObj(
      saved.drug_info?.length ? saved.drug_info : saved.medications,
      true,
    ),
    suggestion: saved.suggested_investigations ?? '',
    no_of_days: '',
    vitals:
      vitalsRow && Object.keys(vitalsRow).length ? parseVitalsResponse(vitals, vitalsRow) : vitals,
    areVitalsUnknown: vitalsRow === null,
    isAutoSave: false,
    isLMPVisible: isFemale(appointment?.patient_gender),
    lastSaved: lastSavedText(0),
    isFromVideoCall,
    isFromMyPatientsDetail,
    doctor_notes: saved.doctor_notes ?? undefined,
  };
}

/**
 * The open prescription with another text. Whose it is and what was measured stays, and a follow-up as it was typed
 * unless it has moved.
 */
export function withText(
  open: OlderPrescriptionState,
  { medication: medications, ...text }: OlderTextual & { medication: SavedRow[] },
): OlderPrescriptionState {
  const read = convertToReducerObjPrescription({ ...text, medications }, false, '', {}, false);
  const { patient_info, medication, lab_results, suggestion, doctor_notes } = read;
  const { height, weight, lmp } = open.patient_info;
  const day = getFormattedDateForFollowupPrescription(open.follow_up_date);
  const { follow_up_date, no_of_days } = text.follow_up_date === day ? open : read;
  return {
    ...open,
    patient_info: { ...patient_info, height, weight, lmp },
    ...{ medication, lab_results, suggestion, doctor_notes, follow_up_date, no_of_days },
  };
}
