import { EVENT_LISTENER_CONSTANTS } from '@/core/constants';
import { AppEventBus } from '@/core/eventBus';
import { showSnackBar } from '@/core/notices/snackbar';
import { type Answer, ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import type { WorkerRun } from '@/core/store/workers';
import { palette } from '@/core/theme';
import { savePrescription } from '@/services/prescription';
import { AUTOSAVE_TICK_MS, longerPause } from './autosave';
import { contentOf, type SavePrescriptionRequest, saveRequest } from './olderRequest';
import { NOT_SAVED, type OlderPrescriptionState } from './olderState';
import { saveInTurn } from './saveInTurn';
import { vitalsToSave } from './vitalsSaving';

/** Event after a save and every 20 seconds since, with the payload for `LAST_SAVED`. */
export const LAST_SAVED_PRESCRIPTION = 'LAST_SAVED_PRESCRIPTION';

const SAVE_PAUSE_MS = 500;

type OpenState = () => OlderPrescriptionState;

interface Save {
  request: SavePrescriptionRequest;
  /** What the request was made of. */
  state: OlderPrescriptionState;
  isAccepted: boolean;
  hasFailed?: boolean;
  /** Its last attempt since the editor was left. */
  sending?: Promise<Answer>;
  /** What the editor held when it was left, until the backend has it. */
  left?: OlderPrescriptionState;
}

/** The newest save of each appointment. One that is no longer here is not sent any more. */
const newest = new Map<string, Save>();
let ticker: ReturnType<typeof setInterval> | undefined;

const idOf = ({ appointment_id }: { appointment_id: string | number }) => String(appointment_id);
const isNewest = (save: Save) => newest.get(idOf(save.request)) === save;
const tell = (count: number | typeof NOT_SAVED) => AppEventBus.emit(LAST_SAVED_PRESCRIPTION, count);

function begin(
  request: SavePrescriptionRequest,
  state: OlderPrescriptionState,
  left?: OlderPrescriptionState,
): Save {
  const save = { request, state, isAccepted: false, left };
  newest.set(idOf(request), save);
  return save;
}

/** Whether the backend has accepted exactly this prescription, and nothing is on its way after it. */
export function isSaved(state: OlderPrescriptionState): boolean {
  const save = newest.get(idOf(state));
  return !!save?.isAccepted && contentOf(save.request) === contentOf(saveRequest(state, UserData));
}

/** Saved, or on its way: a draft that followed a share would take the shared one's place. */
export function isSent(state: OlderPrescriptionState): boolean {
  const save = newest.get(idOf(state));
  if (!save || save.hasFailed) return false;
  return contentOf(save.request) === contentOf(saveRequest(state, UserData));
}

/** For an editor that opens: it knows of no save yet, and takes back what never reached the backend. */
export function takeUnsaved(appointmentId: string | number): OlderPrescriptionState | undefined {
  const { isAccepted, left } = newest.get(String(appointmentId)) ?? {};
  if (isAccepted || left) newest.delete(String(appointmentId));
  return left;
}

/** To be asked before a prescription is loaded: the load may be answered before this one is saved. */
export const stillUnsaved = (appointmentId: string | number): OlderPrescriptionState | undefined =>
  newest.get(String(appointmentId))?.left;

/** Whether the editor was left with something that the backend lacks, the save under way awaited. */
export async function isOlderSaveOwed(appointmentId: string | number): Promise<boolean> {
  await newest.get(String(appointmentId))?.sending;
  return stillUnsaved(appointmentId) !== undefined;
}

/** What was left unsaved, in an editor that may have been opened from somewhere else this time. */
export function resumed(
  unsaved: OlderPrescriptionState,
  { isFromVideoCall, isFromMyPatientsDetail, showSessionExtensionPopUp }: OlderPrescriptionState,
): OlderPrescriptionState {
  return { ...unsaved, isFromVideoCall, isFromMyPatientsDetail, showSessionExtensionPopUp };
}

export function forgetSaves(): void {
  clearInterval(ticker);
  newest.clear();
}

/** The line comes round to "just now" only while there is nothing new to save. */
function startTicker(id: string, open: OpenState): void {
  let lastSaved = 0;
  tell(lastSaved);
  ticker = setInterval(() => {
    lastSaved = (lastSaved + 1) % 3;
    const isOpen = idOf(open()) === id;
    const isBehind = isOpen && lastSaved === 0 && !isSaved(open());
    if (!isOpen || isBehind) clearInterval(ticker);
    if (isOpen) tell(isBehind ? NOT_SAVED : lastSaved);
  }, AUTOSAVE_TICK_MS);
}

/** Asks for something of a prescription once the saves that are on their way have ended. */
export const afterOlderSaves = <Reply>(
  appointmentId: string | number,
  read: () => Promise<Reply>,
) => saveInTurn(`older ${appointmentId}`, async () => undefined).then(read);

async function send(save: Save, open: OpenState): Promise<Answer> {
  const id = idOf(save.request);
  const post = () =>
    saveInTurn(`older ${id}`, async (cancelToken) => {
      const vitals = await vitalsToSave(save.state, cancelToken);
      const size = { patient_height: vitals.height, patient_weight: vitals.weight };
      return savePrescription({ ...save.request, ...vitals, ...size, cancelToken });
    });
  const answer = await ask(post, { say: false, fallback: 'Save Prescription Failed' });
  save.hasFailed = !answer.ok;
  if (answer.ok) {
    Object.assign(save, { isAccepted: true, left: undefined });
    // The appointment's list, open beneath the editor, holds the PDF of the save before.
    AppEventBus.emit(EVENT_LISTENER_CONSTANTS.REFRESHPRESCRIPTIONLIST);
  }
  // The line on the screen may be the next patient's by now.
  if (idOf(open()) === id) {
    clearInterval(ticker);
    if (answer.ok) startTicker(id, open);
    else tell(NOT_SAVED);
  }
  return answer;
}

/** Saves at once, after what is on its way and in place of what still waits. */
export const saveNow = (request: SavePrescriptionRequest, open: OpenState): Promise<Answer> =>
  send(begin(request, open()), open);

export async function saveAfterPause(
  request: SavePrescriptionRequest,
  run: WorkerRun,
): Promise<void> {
  const save = begin(request, run.getState().PresciptionIntitals);
  await run.delay(SAVE_PAUSE_MS);
  if (isNewest(save)) await send(save, () => run.getState().PresciptionIntitals);
}

/** No minute check follows this save, and no line shows how it went: it speaks and tries again itself. */
export async function saveOnLeaving(
  request: SavePrescriptionRequest,
  left: OlderPrescriptionState,
  run: WorkerRun,
): Promise<void> {
  const save = begin(request, left, left);
  for (let pause = AUTOSAVE_TICK_MS; isNewest(save); pause = longerPause(pause)) {
    save.sending = send(save, () => run.getState().PresciptionIntitals);
    const { ok, reply, message } = await run.wait(save.sending);
    if (ok) return;
    if (pause === AUTOSAVE_TICK_MS) {
      showSnackBar(reply ? message : 'Save Prescription Failed', palette.lightRed);
    }
    await run.delay(pause);
  }
}
