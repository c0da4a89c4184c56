import { getDateObjFromDateString } from '@/core/time/dates';
import {
  blankDrug,
  type LabRow,
  type LegacyDrugRow,
  type OlderPrescriptionState,
  type TextRow,
} from './olderState';
import { lastSavedText } from './state';
import { isFemale } from './types';
import { getDefaultVitals } from './vitals';
import { parseVitalsResponse, type VitalsRow } from './vitalsWire';

type SavedRow = Record<string, any>;
type Text = string | null | undefined;

const isBlank = (text: unknown) => String(text ?? '').trim() === '';
/** A measurement that was saved as no number is none. */
const measured = (text: Text) => (String(text).toLowerCase() === 'nan' ? '' : (text ?? ''));

/** One row for each part of a text, and never fewer than two. */
export function replaceBreakAndMakeObject(text: Text): TextRow[] {
  const parts = (text ?? '').split('<br>').filter((part) => !isBlank(part));
  while (parts.length < 2) parts.push('');
  return parts.map((value) => ({ value }));
}

/**
 * "5 Days" as a count and its unit. A text with another unit, such as "Till next visit", stays whole:
 * its first word alone would mean something else.
 */
export function readDuration(text: Text): { duration: string; freqUnit?: number } {
  const duration = text ?? '';
  const [count, unit = ''] = duration.split(' ');
  const freqUnit = ['day', 'week', 'month'].indexOf(unit.toLowerCase().replace(/s$/, ''));
  return freqUnit < 0 ? { duration, freqUnit: undefined } : { duration: count, freqUnit };
}

function drugRow(row: SavedRow): LegacyDrugRow {
  return {
    drug: row.drug || row.drug_name,
    drug_id: row.drug_master_id || row.drug_id,
    ...readDuration(row.duration),
    frequency: row.frequency ?? '',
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
    (row) => !isBlank(isDrug ? row.drug || row.drug_name : row.test),
  );
  if (!isDrug) {
    const tests = named.map(({ test, instruction = '' }) => ({ test, instruction }));
    return tests.length ? tests : [{ test: '', instruction: '' }];
  }
  const drugs = named.map(drugRow);
  while (drugs.length < 3) drugs.push(blankDrug(drugs.length === 0));
  return drugs;
}

/** A saved prescription, with the vitals of its appointment, as the older editor keeps it. */
export function convertToReducerObjPrescription(
  textual: SavedRow | null | undefined,
  isFromVideoCall: boolean,
  appointment_id: string | number,
  appointment: { patient_gender?: unknown } | null | undefined,
  isFromMyPatientsDetail: boolean,
  vitalsRow?: VitalsRow | null,
): Partial<OlderPrescriptionState> {
  const saved = textual ?? {};
  const vitals = getDefaultVitals();
  return {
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
    isAutoSave: false,
    isLMPVisible: isFemale(appointment?.patient_gender),
    lastSaved: lastSavedText(0),
    isFromVideoCall,
    isFromMyPatientsDetail,
    doctor_notes: saved.doctor_notes,
  };
}
