/*
 * Fills the store with what the backend holds of a prescription: text and vitals first, then
 * drugs, growth tables and vaccines, which have requests of their own. `loadPrescription` puts the
 * main part, dispatches the actions for drugs and growth tables, and asks for the vaccines itself.
 * The handlers compare the store before and after a wait, so that a late answer doesn't land where
 * it wasn't asked for. What was put is then noted as the state the autosave compares with, so that
 * loading alone doesn't count as writing.
 */
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import type { WorkerHandler, WorkerRun } from '@/core/store/workers';
import { palette } from '@/core/theme';
import { fetchingDocument } from '@/services/appointments';
import {
  editPrescription,
  fetchVaccination,
  fetchVaccinationNotes,
  getErxPatientDetails,
  getMedication,
  getUserSettings,
  getVitals,
} from '@/services/prescription';
import {
  setPreviousMedicationString,
  setPreviousPrescriptionReducer,
  setPreviousVitalsString,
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
import type { PrescriptionState } from '../state';
import { loadedPrescription } from './loadedPrescription';
import { noteSavedDrugs } from './savedDrugs';

export const FETCH_GROWTH_CHART_CSV = 'FETCH_GROWTH_CHART_CSV';
export const FETCH_SAVED_DRUGS = 'FETCH_SAVED_DRUGS';

const stateOf = (run: WorkerRun): PrescriptionState => run.getState().prescriptionReducer;

/** An answer that comes when another patient's prescription is open, or none, is not put. */
function whileOpen(run: WorkerRun): () => boolean {
  // The id is read at the call, so this has to run before the first wait; later it would compare
  // the new prescription with itself.
  const { appointment_id } = stateOf(run);
  return () => stateOf(run).appointment_id === appointment_id;
}

const silent = { say: false };
/** Saved vitals, or the codes that say that there are none. */
const vitalsOrNone = { say: false, accept: [200, 504, 511] };

/**
 * Loads a saved prescription. `callBack` is called when all of it is there; when a part can't be had,
 * `onFailure` is, and the editor stays as it was: what isn't loaded would be saved over as empty.
 */
export const loadPrescription: WorkerHandler = async ({ payload }, run) => {
  const { callBack, onFailure, ...wanted } = payload;
  const isOpen = whileOpen(run);
  // A missing user type counts as not being a doctor, and sends 4.
  const isDoctor = UserData.user_type?.toLowerCase() === 'doctor';
  const principal = { 'authorizer-principal-id': { user_type: isDoctor ? 1 : 4 } };
  const { appointment_id } = wanted;
  const answers = await run.wait(
    Promise.all([
      ask(() => editPrescription(wanted), silent),
      ask(() => getVitals({ ...wanted, pediatric: true }), vitalsOrNone),
      ask(() => fetchingDocument(wanted), silent),
      ask(() => getUserSettings(wanted), silent),
      ask(() => getErxPatientDetails({ ...principal, appointment_id }), silent),
    ]),
  );
  // Neither callback is called here, as the prescription they were meant for is no longer open.
  if (!isOpen()) return;
  const [saved, vitals, documents, settings, patient] = answers;
  const text: TextualPrescription = saved.reply?.prescription_data?.textual ?? {};
  // Text and vitals must succeed, and a 504 for the vitals does. The other three may be refused,
  // as long as there is a reply. The first two are looked at first, so their message wins.
  const failed =
    [saved, vitals].find(({ ok }) => !ok) ?? answers.find(({ reply }) => reply === undefined);
  // An answer without a `prescription_id` fails too, with the general message: drugs and vaccines
  // are asked for by that id.
  if (failed || !text.prescription_id) {
    const message = failed?.message || 'Something went wrong';
    run.dispatch({ type: RESET_SEARCH_LIST });
    showSnackBar(message, palette.lightRed);
    onFailure?.(message);
    return;
  }

  const doctor_specialization =
    text.doctor_specialization || UserData.profile?.specialization || '';
  const loaded = loadedPrescription(
    {
      text,
      vitalsRow: vitals.ok ? vitals.reply.data?.[0] : undefined,
      documents: documents.reply?.data ?? [],
      patient: patient.ok ? patient.reply.data : undefined,
      doctor_specialization,
    },
    stateOf(run),
  );
  run.dispatch({ type: SET_PRESCRIPTION_DATA, payload: loaded });
  // Taken from the store after the dispatch, because `autoSave` compares strings of the whole
  // state, not of the loaded part.
  setPreviousPrescriptionReducer(JSON.stringify(stateOf(run)));
  setPreviousVitalsString(JSON.stringify(stateOf(run).vitals));

  const { prescription_id } = loaded;
  run.dispatch({ type: FETCH_SAVED_DRUGS, payload: { ...wanted, prescription_id } });
  run.dispatch({ type: FETCH_GROWTH_CHART_CSV });
  // Runs before the vaccines are asked for and without waiting for the drugs, so the caller can't
  // count on either being in the store.
  callBack?.(settings.reply, doctor_specialization);
  await loadVaccines(run, String(prescription_id), isOpen);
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
  // `undefined` means unknown, and `''` known to be empty. Notes written during the wait are no
  // longer `undefined` and win over the answer.
  const isUnwritten = stateOf(run).vaccineChartNotes === undefined;
  run.dispatch({
    type: SET_PRESCRIPTION_DATA,
    payload: {
      ...(chart.ok && { vaccineChart: chart.reply.data ?? [] }),
      ...(notes.ok && isUnwritten && { vaccineChartNotes: notes.reply.vaccine_notes ?? '' }),
    },
  });
}

/** The saved drugs and what the drug editor offers. */
export const loadDrugs: WorkerHandler = async ({ payload }, run) => {
  const { prescription_id, user_id, clearMedications } = payload;
  const isOpen = whileOpen(run);
  // Kept to be compared by identity: a new array counts as written on, even when its rows are
  // equal.
  const { medication } = stateOf(run);
  run.dispatch({ type: SET_DRUG_DROPDOWN_DATA_LOADING, payload: true });
  const wanted = { prescriptionId: prescription_id, doctor_id: user_id };
  const { ok, reply } = await run.wait(ask(() => getMedication(wanted), silent));
  if (!isOpen()) return;
  if (!ok) return run.dispatch({ type: SET_DRUG_DROPDOWN_DATA_LOADING, payload: false });

  const choices = { drugDropdownData: drugChoices(reply), drugDropdownDataLoading: false };
  // With `clearMedications` the choices are refreshed, while the rows and the ledger stay
  // untouched.
  if (clearMedications) return run.dispatch({ type: SET_PRESCRIPTION_DATA, payload: choices });

  const saved: DrugRowWire[] = reply.medications ?? [];
  // Comes before the check for changes: the next save works out from the ledger which drugs to
  // take off, so it must match the backend even when the rows aren't put.
  noteSavedDrugs(prescription_id, saved);
  const present = stateOf(run);
  // The doctor has written on since: the drugs stay as they are.
  const isUnchanged = present.medication === medication;
  const rows = drugRowsFromServer(saved, present.drugCollapseArray);
  run.dispatch({
    type: SET_PRESCRIPTION_DATA,
    payload: { ...choices, ...(isUnchanged && { medication: rows }) },
  });
  // With a removed row among them the old string stays, so that `autoSave` can still find a
  // difference and send the list.
  if (isUnchanged && rows.every(({ deleted_at }) => deleted_at !== REMOVED)) {
    setPreviousMedicationString(JSON.stringify(rows));
  }
};

export const loadGrowthTables: WorkerHandler = async (_action, run) => {
  const { isLMPVisible } = stateOf(run);
  const payload = await run.wait(fetchGrowthTables(isLMPVisible));
  // The tables were fetched for one value of `isLMPVisible`; if it changed during the wait, they
  // are dropped.
  if (stateOf(run).isLMPVisible === isLMPVisible) {
    run.dispatch({ type: SET_GROWTH_CHART_CSV_DATA, payload });
  }
};
