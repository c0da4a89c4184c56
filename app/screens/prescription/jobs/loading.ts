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
import {
  previousMedicationString,
  setPreviousMedicationString,
  setPreviousPrescriptionReducer,
} from '../autosave';
import { drugChoices, drugRowsFromServer } from '../drugList';
import { type DrugRowWire, REMOVED } from '../drugRows';
import { fetchGrowthTables } from '../growthTables';
import type { TextualPrescription } from '../savedText';
import {
  RESET_SEARCH_LIST,
  SET_DRUG_DROPDOWN_DATA_LOADING,
  SET_GROWTH_CHART_CSV_DATA,
  SET_PRESCRIPTION_DATA,
} from '../slice';
import { storedVitals } from '../vitalsSaving';
import { practicePrincipal, specializationOr } from './doctor';
import { loadedPrescription } from './loadedPrescription';
import { forgetOutcomes, stateOf } from './outcomes';
import { beginLedger, fetchDrugs, inDrugTurn, noteSavedDrugs, withSavedIds } from './savedDrugs';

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
      text,
      vitalsRow,
      documents: documents.reply?.data ?? [],
      patient: patient.ok ? patient.reply.data : undefined,
      doctor_specialization,
    },
    stateOf(run),
  );
  run.dispatch({ type: SET_PRESCRIPTION_DATA, payload: loaded });
  setPreviousPrescriptionReducer(JSON.stringify(stateOf(run)));
  setPreviousMedicationString(JSON.stringify(stateOf(run).medication));

  const { prescription_id } = stateOf(run);
  forgetOutcomes(prescription_id);
  beginLedger(prescription_id, text.medications ?? []);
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
  run.dispatch({
    type: SET_PRESCRIPTION_DATA,
    payload: {
      ...(chart.ok && { vaccineChart: chart.reply.data ?? [] }),
      ...(notes.ok && isUnwritten && { vaccineChartNotes: notes.reply.vaccine_notes ?? '' }),
    },
  });
}

/** The saved drugs and what the drug editor offers. What the doctor has changed since the last save stays. */
export const loadDrugs: WorkerHandler = async ({ payload }, run) => {
  const { prescription_id, user_id, clearMedications } = payload;
  const isOpen = whileOpen(run);
  const lastSent = previousMedicationString;
  run.dispatch({ type: SET_DRUG_DROPDOWN_DATA_LOADING, payload: true });
  const fetch = () =>
    inDrugTurn(prescription_id, (turn) => fetchDrugs(prescription_id, user_id, turn));
  const { ok, reply } = await run.wait(ask(fetch, silent));
  if (!isOpen()) return;
  if (!ok) return run.dispatch({ type: SET_DRUG_DROPDOWN_DATA_LOADING, payload: false });

  const choices = { drugDropdownData: drugChoices(reply), drugDropdownDataLoading: false };
  if (clearMedications) return run.dispatch({ type: SET_PRESCRIPTION_DATA, payload: choices });

  const saved: DrugRowWire[] = reply.medications ?? [];
  const news = noteSavedDrugs(prescription_id, saved);
  const { medication: present, drugCollapseArray } = stateOf(run);
  const isSaved = lastSent === previousMedicationString && JSON.stringify(present) === lastSent;
  const written = withSavedIds(prescription_id, present);
  const isListed = ({ id }: DrugRowWire) => written.some((row) => row.doctor_drug_id === `${id}`);
  const unlisted = news.filter((row) => !isListed(row));
  const medication = isSaved
    ? drugRowsFromServer(saved, drugCollapseArray)
    : [...drugRowsFromServer(unlisted, drugCollapseArray), ...written];
  run.dispatch({ type: SET_PRESCRIPTION_DATA, payload: { ...choices, medication } });
  if (isSaved && medication.every(({ deleted_at }) => deleted_at !== REMOVED)) {
    setPreviousMedicationString(JSON.stringify(stateOf(run).medication));
  }
};

export const loadGrowthTables: WorkerHandler = async (_action, run) => {
  const { isLMPVisible } = stateOf(run);
  const payload = await run.wait(fetchGrowthTables(isLMPVisible));
  if (stateOf(run).isLMPVisible === isLMPVisible) {
    run.dispatch({ type: SET_GROWTH_CHART_CSV_DATA, payload });
  }
};
