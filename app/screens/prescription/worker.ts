import { SESSION_ENDED } from '@/core/store/sessionEnd';
import type { WorkerHost } from '@/core/store/workers';
import {
  FETCH_GROWTH_CHART_CSV,
  FETCH_SAVED_DRUGS,
  loadDrugs,
  loadGrowthTables,
  loadPrescription,
} from './jobs/loading';
import { autoSave, saveNow } from './jobs/saving';
import { searchDrugs, searchInstructions, searchTerms } from './jobs/searches';
import { forgetLedgers } from './ledger';
import { forgetOwedVitals } from './vitalsSaving';

export { FETCH_GROWTH_CHART_CSV, FETCH_SAVED_DRUGS };
export const PRESCRIPTION_GENERAL_SEARCH = 'PRESCRIPTION_GENERAL_SEARCH';
export const DRUG_SEARCH = 'DRUG_SEARCH';
export const INSTRUCTION_SEARCH = 'INSTRUCTION_SEARCH';
export const FETCH_SAVED_PRESCRIPTION = 'FETCH_SAVED_PRESCRIPTION';
export const UPDATE_PRESCRIPTION = 'UPDATE_PRESCRIPTION';
export const AUTO_SAVE_PRESCRIPTION = 'AUTO_SAVE_PRESCRIPTION';

/** Loads, searches and saves for the prescription that is being written. */
export function prescriptionSaga(host: WorkerHost): void {
  host.every(PRESCRIPTION_GENERAL_SEARCH, searchTerms);
  host.latest(DRUG_SEARCH, searchDrugs);
  host.latest(INSTRUCTION_SEARCH, searchInstructions);
  host.latest(FETCH_SAVED_PRESCRIPTION, loadPrescription);
  host.latest(FETCH_GROWTH_CHART_CSV, loadGrowthTables);
  host.latest(FETCH_SAVED_DRUGS, loadDrugs);
  // A save that was overtaken has still happened: what became of it has to be heard.
  host.every(UPDATE_PRESCRIPTION, saveNow);
  host.every(AUTO_SAVE_PRESCRIPTION, autoSave);
  host.every(SESSION_ENDED, forgetLedgers);
  host.every(SESSION_ENDED, forgetOwedVitals);
}
