import { AppEventBus } from '@/core/eventBus';
import { showSnackBar } from '@/core/notices/snackbar';
import { UserData } from '@/core/session/userData';
import type { WorkerHost } from '@/core/store/workers';
import { palette } from '@/core/theme';
import {
  addEditVitals,
  savePrescription,
  stringSearchDrungRx,
  stringSearchRx,
} from '@/services/prescription';
import { type SavePrescriptionRequest, saveRequest, sender } from './olderRequest';
import {
  SET_AUTO_FILL_ChiefComplaints,
  SET_AUTO_FILL_Diagnosis,
  SET_AUTO_FILL_Drugs,
  SET_AUTO_FILL_Examination_Instruction,
  SET_AUTO_FILL_Instructions,
  SET_AUTO_FILL_LabsAndFindings,
} from './olderSlice';
import { initialOlderPrescription, type OlderPrescriptionState } from './olderState';
import { saveInTurn } from './saveInTurn';
import { parseVitalsPayload } from './vitalsWire';

export const AutoSavePrescription = 'autoSavePrescription';
export const AutoFillDataRX = 'autoFillDataRX';
/** Event after a save and every 20 seconds since, with the count for `LAST_SAVED`. */
export const LAST_SAVED_PRESCRIPTION = 'LAST_SAVED_PRESCRIPTION';

export const autoFillSearchField = {
  chief_complaints: 'chief_complaints',
  diagnosis: 'diagnosis',
  drug_name: 'drug_name',
  instruction: 'instruction',
  lab_findings: 'lab_findings',
  examination_instructions: 'examination_instructions',
} as const;

const foundBy: Record<string, string> = {
  chief_complaints: SET_AUTO_FILL_ChiefComplaints,
  diagnosis: SET_AUTO_FILL_Diagnosis,
  drug_name: SET_AUTO_FILL_Drugs,
  instruction: SET_AUTO_FILL_Instructions,
  lab_findings: SET_AUTO_FILL_LabsAndFindings,
  examination_instructions: SET_AUTO_FILL_Examination_Instruction,
};

const SAVE_PAUSE_MS = 500;
const TYPING_PAUSE_MS = 1000;
const TICK_MS = 20_000;

let lastSaved = 0;
let ticker: ReturnType<typeof setInterval> | undefined;

function tellSaved(): void {
  clearInterval(ticker);
  lastSaved = 0;
  AppEventBus.emit(LAST_SAVED_PRESCRIPTION, lastSaved);
  ticker = setInterval(() => {
    lastSaved = lastSaved < 2 ? lastSaved + 1 : 0;
    AppEventBus.emit(LAST_SAVED_PRESCRIPTION, lastSaved);
  }, TICK_MS);
}

/** From here on the line may not say "just now" again before something is saved. */
function tellUnsaved(message?: string): void {
  clearInterval(ticker);
  showSnackBar(message || 'Save Prescription Failed', palette.lightRed);
}

async function save(request: SavePrescriptionRequest): Promise<void> {
  const thing = `older ${request.appointment_id}`;
  const reply = await saveInTurn(thing, (cancelToken) =>
    savePrescription({ ...request, cancelToken }),
  ).catch(() => null);
  if (Number(reply?.statusCode) === 200) tellSaved();
  else tellUnsaved(reply?.message);
}

/** Saves for the older editor, and finds what its fields suggest. */
export function EprescriptionSaga(host: WorkerHost): void {
  host.latest(AutoSavePrescription, async ({ payload }, run) => {
    await run.delay(SAVE_PAUSE_MS);
    await save(payload);
  });

  host.latest(AutoFillDataRX, async ({ payload }, run) => {
    await run.delay(TYPING_PAUSE_MS);
    const type = foundBy[payload.search_field];
    if (!type) return;
    const isDrug = payload.search_field === autoFillSearchField.drug_name;
    const search = (isDrug ? stringSearchDrungRx : stringSearchRx)(payload);
    const reply = await run.wait(search.catch(() => null));
    if (reply) run.dispatch({ type, payload: isDrug ? reply : (reply.result_items ?? []) });
  });
}

/**
 * The save request of the older editor's state. The vitals are saved along the way, except untouched
 * ones: those that the front desk has taken would be emptied.
 */
export function getRequestObjSavePrescription(
  state: OlderPrescriptionState,
): SavePrescriptionRequest {
  const { appointment_id, vitals } = state;
  if (vitals !== initialOlderPrescription.vitals) {
    const body = { ...parseVitalsPayload(vitals), appointment_id, ...sender(UserData) };
    saveInTurn(`vitals ${appointment_id}`, (cancelToken) =>
      addEditVitals({ ...body, cancelToken }),
    ).catch(() => undefined);
  }
  return saveRequest(state, UserData);
}
