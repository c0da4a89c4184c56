import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import type { WorkerHandler, WorkerRun } from '@/core/store/workers';
import { palette } from '@/core/theme';
import { fetchingDocument } from '@/services/appointments';
import {
  editPrescription,
  fetchVaccination,
  fetchVaccinationNotes,
  getErxPatientDetails,
  getUserSettings,
} from '@/services/prescription';
import { drugChoices, drugRowsFromServer } from '../drugList';
import { type DrugRow, type DrugRowWire, parseDrugRespToReducer } from '../drugRows';
import { fetchGrowthTables } from '../growthTables';
import { ledgerOf, noteStored } from '../ledger';
import type { TextualPrescription } from '../savedText';
import {
  RESET_SEARCH_LIST,
  SET_DRUG_DROPDOWN_DATA_LOADING,
  SET_GROWTH_CHART_CSV_DATA,
  SET_PRESCRIPTION_DATA,
} from '../slice';
import type { PrescriptionState } from '../state';
import { storedVitals } from '../vitalsSaving';
import { practicePrincipal, specializationOr } from './doctor';
import { loadedPrescription } from './loadedPrescription';
import { stateOf } from './outcomes';
import { fetchDrugs, inDrugTurn, noteDrugs, owedDrugs, withSavedIds } from './savedDrugs';
import { beginPrescription } from './saving';
import { unheardDrugs, withoutLateDrugs } from './unansweredDrugs';

export const FETCH_GROWTH_CHART_CSV = 'FETCH_GROWTH_CHART_CSV';
export const FETCH_SAVED_DRUGS = 'FETCH_SAVED_DRUGS';

/** An answer that comes when another patient's prescription is open, or none, is not put. */
function whileOpen(run: WorkerRun): () => boolean {
  const { appointment_id } = stateOf(run);
  return () => stateOf(run).appointment_id === appointment_id;
}

const silent = { say: false };

/**
 * Loads a saved prescription. `callBack` is called when all of it is there; when a part can't be had,
 * `onFailure` is, and the editor stays as it was: what isn't loaded would be saved over as empty.
 */
export const loadPrescription: WorkerHandler = async ({ payload }, run) => {
  const { callBack, onFailure, ...wanted } = payload;
  const isOpen = whileOpen(run);
  const { appointment_id } = wanted;
  const [saved, vitalsRow, documents, settings, patient] = await run.wait(
    Promise.all([
      ask(() => editPrescription(wanted), silent),
      storedVitals({ ...wanted, pediatric: true }),
      ask(() => fetchingDocument(wanted), silent),
      ask(() => getUserSettings(wanted), silent),
      ask(() => getErxPatientDetails({ ...practicePrincipal(), appointment_id }), silent),
    ]),
  );
  if (!isOpen()) return;
  const text: TextualPrescription = saved.reply?.prescription_data?.textual ?? {};
  // Vitals that can't be had are asked for again where they are edited.
  const needed = [saved, documents, settings, patient];
  const failed = saved.ok ? needed.find(({ reply }) => reply === undefined) : saved;
  if (failed || !text.prescription_id) {
    const message = failed?.message || 'Something went wrong';
    run.dispatch({ type: RESET_SEARCH_LIST });
    showSnackBar(message, palette.lightRed);
    onFailure?.(message);
    return;
  }

  const doctor_specialization = specializationOr(text.doctor_specialization);
  const loaded = loadedPrescription(
    {
      text: { ...text, medications: withoutLateDrugs(text.prescription_id, text.medications) },
      vitalsRow,
      documents: documents.reply?.data ?? [],
      patient: patient.ok ? patient.reply.data : undefined,
      doctor_specialization,
    },
    stateOf(run),
  );
  run.dispatch({ type: SET_PRESCRIPTION_DATA, payload: loaded });
  beginPrescription(stateOf(run), wanted, text);
  const { prescription_id } = stateOf(run);
  run.dispatch({ type: FETCH_SAVED_DRUGS, payload: { ...wanted, prescription_id } });
  run.dispatch({ type: FETCH_GROWTH_CHART_CSV });
  callBack?.(settings.reply, doctor_specialization);
  await loadVaccines(run, prescription_id, isOpen);
};

/** Notes that can't be had stay unknown, and so are not saved over. */
async function loadVaccines(run: WorkerRun, prescriptionId: string, isOpen: () => boolean) {
  const wanted = { prescriptionId, isShared: false, isTemplateSelected: false };
  const [notes, chart] = await run.wait(
    Promise.all([
      ask(() => fetchVaccinationNotes(wanted), silent),
      ask(() => fetchVaccination(wanted), silent),
    ]),
  );
  if (!isOpen()) return;
  const isUnwritten = stateOf(run).vaccineChartNotes === undefined;
  const vaccine_notes: string = notes.reply?.vaccine_notes ?? '';
  if (notes.ok) noteStored(ledgerOf(prescriptionId), { vaccine_notes });
  run.dispatch({
    type: SET_PRESCRIPTION_DATA,
    payload: {
      ...(chart.ok && { vaccineChart: chart.reply.data ?? [] }),
      ...(notes.ok && isUnwritten && { vaccineChartNotes: vaccine_notes }),
    },
  });
}

/** The cards that had no name yet when the last editor closed. */
function takeUnnamed(prescriptionId: string): DrugRow[] {
  const ledger = ledgerOf(prescriptionId);
  const { medication = [] }: Partial<Pick<PrescriptionState, 'medication'>> = ledger.unnamed ?? {};
  ledger.unnamed = undefined;
  return medication;
}

/** Where the backend has them: below the saved drugs, above those that it has yet to get. */
function withNews(rows: DrugRow[], news: DrugRow[]): DrugRow[] {
  const saved = rows.findIndex((row) => !row.doctor_drug_id);
  return saved < 0 ? [...rows, ...news] : [...rows.slice(0, saved), ...news, ...rows.slice(saved)];
}

/** A card that is there already stays open, or folded. */
function asShown(row: DrugRow, present: DrugRow[]): DrugRow {
  const shown = present.find(({ doctor_drug_id: id }) => id && id === row.doctor_drug_id);
  return { ...row, isClose: shown?.isClose ?? row.isClose };
}

/** The saved drugs and what the drug editor offers. What the doctor has changed since the last save stays. */
export const loadDrugs: WorkerHandler = async ({ payload }, run) => {
  const { prescription_id, user_id, clearMedications } = payload;
  const isOpen = whileOpen(run);
  run.dispatch({ type: SET_DRUG_DROPDOWN_DATA_LOADING, payload: true });
  const fetch = () =>
    inDrugTurn(prescription_id, (turn) => fetchDrugs(prescription_id, user_id, turn));
  const { ok, reply } = await run.wait(ask(fetch, silent));
  if (!isOpen()) return;
  if (!ok) return run.dispatch({ type: SET_DRUG_DROPDOWN_DATA_LOADING, payload: false });

  const choices = { drugDropdownData: drugChoices(reply), drugDropdownDataLoading: false };
  if (clearMedications) return run.dispatch({ type: SET_PRESCRIPTION_DATA, payload: choices });

  const saved: DrugRowWire[] = reply.medications ?? [];
  const news = unheardDrugs(prescription_id, saved);
  const { medication: present, drugCollapseArray } = stateOf(run);
  const isWritten =
    present.some((row) => !row.doctor_drug_id) || owedDrugs(prescription_id, present).length > 0;
  const taken = isWritten ? news : saved;
  const loaded = drugRowsFromServer(taken, drugCollapseArray).map((row) => asShown(row, present));
  const known = isWritten ? withNews(withSavedIds(prescription_id, present), loaded) : loaded;
  const medication = [...known, ...takeUnnamed(prescription_id)];
  run.dispatch({ type: SET_PRESCRIPTION_DATA, payload: { ...choices, medication } });
  const asStored = taken.map((drug) => parseDrugRespToReducer(drug));
  noteDrugs(prescription_id, asStored);
};

export const loadGrowthTables: WorkerHandler = async (_action, run) => {
  const { isLMPVisible } = stateOf(run);
  const payload = await run.wait(fetchGrowthTables(isLMPVisible));
  if (stateOf(run).isLMPVisible === isLMPVisible) {
    run.dispatch({ type: SET_GROWTH_CHART_CSV_DATA, payload });
  }
};
