import type { CancelToken } from 'axios';
import { EVENT_LISTENER_CONSTANTS } from '@/core/constants';
import { AppEventBus } from '@/core/eventBus';
import { showSnackBar } from '@/core/notices/snackbar';
import { type Answer, ask, isOk } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import type { WorkerRun } from '@/core/store/workers';
import { palette } from '@/core/theme';
import { AUTOSAVE_TICK_MS } from '@/screens/prescription/autosave';
import {
  answered,
  areFieldsOwed,
  beginLedger,
  type Ledger,
  leaveBehind,
  ledgerOf,
  leftOf,
  noteStored,
  putBy,
  settle,
  takeUp,
} from '@/screens/prescription/ledger';
import { saveInTurn } from '@/screens/prescription/saveInTurn';
import { carryVitals } from '@/screens/prescription/vitalsSaving';
import { savePrescription } from '@/services/prescription';
import { viewPrescription } from '@/services/prescriptionOutput';
import { inWordsOf, isSameText, isWritten, mergedText, openedOn } from './merge';
import { contentOf, type SavePrescriptionRequest, saveRequest } from './request';
import { convertToReducerObjPrescription, type OlderTextual, withText } from './saved';
import { NOT_SAVED, type OlderPrescriptionState } from './state';
import { hasUnnamed, unnamedIn, withUnnamed } from './unnamed';

/** Event after a save and every 20 seconds since, with the payload for `LAST_SAVED`. */
export const LAST_SAVED_PRESCRIPTION = 'LAST_SAVED_PRESCRIPTION';
/** Event for the open editor: a save has read what is stored by now. */
export const STORED_PRESCRIPTION = 'STORED_PRESCRIPTION';

const SAVE_PAUSE_MS = 500;
const NONE_SAVED = 511;
const NOTHING_SENT = { statusCode: 200 };

type OpenState = () => OlderPrescriptionState;

let ticker: ReturnType<typeof setInterval> | undefined;

const idOf = ({ appointment_id }: { appointment_id: string | number }) => String(appointment_id);
const ledgerOfVisit = (appointmentId: string | number) => ledgerOf(`older ${appointmentId}`);
const tell = (count: number | typeof NOT_SAVED) => AppEventBus.emit(LAST_SAVED_PRESCRIPTION, count);

function begin(request: SavePrescriptionRequest): SavePrescriptionRequest {
  ledgerOfVisit(idOf(request)).newest = request;
  return request;
}

/**
 * Nothing stands in it, and nothing did before: measurements alone, which have a road of their own, make no
 * prescription. Nor does a prefill that was switched off make a stored one empty.
 */
function isBlank(request: SavePrescriptionRequest): boolean {
  const ledger = ledgerOfVisit(idOf(request));
  if (ledger.areFieldsUncertain || isWritten(request)) return false;
  return !!ledger.isDiscarded || !isWritten(openedOn(ledger) ?? {});
}

const isOwed = (request: SavePrescriptionRequest): boolean =>
  !isBlank(request) && areFieldsOwed(ledgerOfVisit(idOf(request)), contentOf(request));

/** Whether the backend has exactly this prescription. */
export const isSaved = (state: OlderPrescriptionState): boolean =>
  !isOwed(saveRequest(state, UserData));

/** Whether the backend lacks anything that stands in it, also what no save takes yet. */
export const isUnsaved = (state: OlderPrescriptionState): boolean =>
  !isSaved(state) || hasUnnamed(state);

/** Whether this is what an editor holds, and not what the last one left in the state. */
export const isOpenInEditor = (state: OlderPrescriptionState): boolean =>
  ledgerOfVisit(idOf(state)).isOpen === true;

export function markOpen(appointmentId: string | number, isOpen: boolean): void {
  ledgerOfVisit(appointmentId).isOpen = isOpen;
}

/** To be told when the doctor has given up all that stands in the form, or fills it anew. */
export function markDiscarded(appointmentId: string | number, isDiscarded: boolean): void {
  ledgerOfVisit(appointmentId).isDiscarded = isDiscarded;
}

/**
 * To be told what an editor opens on: that much is saved. Gives it with the rows of the last editor that had
 * no name yet.
 */
export function beginOlder(state: OlderPrescriptionState): OlderPrescriptionState {
  const content = contentOf(saveRequest(state, UserData));
  return withUnnamed(state, beginLedger(`older ${idOf(state)}`, content).unnamed);
}

const isOlder = (state: object): state is OlderPrescriptionState => 'patient_info' in state;

/** For an editor that opens: what was left in the last one and never reached the backend. */
export function takeUnsaved(appointmentId: string | number): OlderPrescriptionState | undefined {
  const unsaved = leftOf(appointmentId, isOlder);
  takeUp(ledgerOfVisit(appointmentId));
  return unsaved;
}

/** Before a prescription is read: sends what is owed, and gives what the backend still lacks after that. */
export async function stillUnsaved(
  appointmentId: string | number,
): Promise<OlderPrescriptionState | undefined> {
  await settle(appointmentId);
  return leftOf(appointmentId, isOlder);
}

/** Whether a closed editor still holds what the backend may lack. */
export const isLeftUnsaved = (appointmentId: string | number): boolean =>
  leftOf(appointmentId, isOlder) !== undefined;

/** Whether the editor found anything when it opened, or has saved since. */
export const wasStored = (appointmentId: string | number): boolean =>
  isWritten(openedOn(ledgerOfVisit(appointmentId)) ?? {});

type Opening = 'isFromVideoCall' | 'isFromMyPatientsDetail' | 'showSessionExtensionPopUp';

/** What was left unsaved, in an editor that may have been opened from somewhere else this time. */
export function resumed(
  unsaved: OlderPrescriptionState,
  {
    isFromVideoCall,
    isFromMyPatientsDetail,
    showSessionExtensionPopUp,
  }: Pick<OlderPrescriptionState, Opening>,
): OlderPrescriptionState {
  return { ...unsaved, isFromVideoCall, isFromMyPatientsDetail, showSessionExtensionPopUp };
}

export const stopTicker = (): void => clearInterval(ticker);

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

/** The text as another device may have stored it since the editor opened. Nothing where there is none. */
async function storedBy(ledger: Ledger, appointment_id: string, cancelToken: CancelToken) {
  if (!openedOn(ledger)) return undefined;
  const body = { appointment_id, cancelToken };
  const { ok, reply, message } = await ask(() => viewPrescription(body), {
    accept: [200, NONE_SAVED],
    say: false,
  });
  if (!ok) throw message;
  const textual: OlderTextual | undefined = reply.prescription_data?.textual;
  if (!textual) return undefined;
  const state = convertToReducerObjPrescription(textual, false, appointment_id, {}, false);
  return saveRequest(state, UserData);
}

/**
 * The open form with what other devices have written, as it will be printed. Into one that was given up their part
 * would come as the whole prescription.
 */
export function withStored(
  form: OlderPrescriptionState,
  stored: SavePrescriptionRequest,
): OlderPrescriptionState {
  const ledger = ledgerOfVisit(idOf(form));
  const mine = saveRequest(form, UserData);
  const text = mergedText(ledger, mine, stored);
  if (ledger.isDiscarded || isSameText(text, mine)) return form;
  const merged = withUnnamed(withText(form, text), unnamedIn(form));
  noteStored(ledger, inWordsOf(saveRequest(merged, UserData), stored));
  return merged;
}

/** Without a change nothing is sent, unless the doctor has asked for this save. */
async function send(
  asked: SavePrescriptionRequest,
  open: OpenState,
  isAsked: boolean,
): Promise<Answer> {
  const id = idOf(asked);
  const ledger = ledgerOfVisit(id);
  const isOpen = () => ledger.isOpen === true && idOf(open()) === id;
  /** What has come into the form since must not look as if it had been taken out here. */
  const newest = () =>
    isOpen() ? { ...asked, ...contentOf(saveRequest(open(), UserData)) } : asked;
  const post = () =>
    saveInTurn(`older ${id}`, async (cancelToken) => {
      const isDue = isAsked || isOwed(newest());
      if (ledger.isOver || (!isDue && !isOpen())) return NOTHING_SENT;
      const stored = await storedBy(ledger, id, cancelToken).catch((reason) => {
        if (isDue) throw reason;
      });
      if (stored && isOpen()) AppEventBus.emit(STORED_PRESCRIPTION, stored);
      if (!isDue) return NOTHING_SENT;
      const request = newest();
      const text = stored && mergedText(ledger, request, stored);
      const written = contentOf(request);
      const reply = await carryVitals(id, cancelToken, async (vitals) => {
        if (ledger.isOver) return NOTHING_SENT;
        const size = { patient_height: vitals.height, patient_weight: vitals.weight };
        return answered(ledger, { written, posted: { ...written, ...text } }, () =>
          savePrescription({ ...request, ...text, ...vitals, ...size, cancelToken }),
        );
      });
      if (reply !== NOTHING_SENT && isOk(reply)) {
        noteStored(ledger, written);
        ledger.isDiscarded = false;
      }
      return reply;
    });
  const answer = await ask(post, { say: false, fallback: 'Save Prescription Failed' });
  if (answer.reply === NOTHING_SENT) return answer;
  // The appointment's list, open beneath the editor, holds the PDF of the save before.
  if (answer.ok) AppEventBus.emit(EVENT_LISTENER_CONSTANTS.REFRESHPRESCRIPTIONLIST);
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
  send(begin(request), open, true);

/** Saves an editor that stays open, if anything has changed. */
export const saveOpen = async (
  request: SavePrescriptionRequest,
  open: OpenState,
): Promise<boolean> => (await send(begin(request), open, false)).ok;

export async function saveAfterPause(
  request: SavePrescriptionRequest,
  run: WorkerRun,
): Promise<void> {
  begin(request);
  await run.delay(SAVE_PAUSE_MS);
  const isNewest = ledgerOfVisit(idOf(request)).newest === request;
  if (isNewest) await send(request, () => run.getState().PresciptionIntitals, false);
}

/** What the editor holds, for saves without it. */
function leftIn(request: SavePrescriptionRequest, state: OlderPrescriptionState, open: OpenState) {
  begin(request);
  ledgerOfVisit(idOf(state)).unnamed = unnamedIn(state);
  const save = async () => {
    const { ok, reply, message } = await send(request, open, false);
    if (ok) return undefined;
    return (reply && message) || 'Save Prescription Failed';
  };
  return { appointment_id: idOf(state), state, save };
}

/** No minute check follows this save, and no line shows how it went: it speaks and tries again itself. */
export async function saveOnLeaving(
  request: SavePrescriptionRequest,
  left: OlderPrescriptionState,
  run: WorkerRun,
): Promise<void> {
  const open = () => run.getState().PresciptionIntitals;
  const failure = await leaveBehind(ledgerOfVisit(idOf(left)), leftIn(request, left, open));
  if (failure !== undefined) showSnackBar(failure, palette.lightRed);
}

/** Keeps what is open for the next login. */
export const putByOpen = (open: OpenState): void =>
  putBy(ledgerOfVisit(idOf(open())), leftIn(saveRequest(open(), UserData), open(), open));
