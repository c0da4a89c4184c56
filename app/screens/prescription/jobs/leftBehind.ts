import { EVENT_LISTENER_CONSTANTS } from '@/core/constants';
import { AppEventBus } from '@/core/eventBus';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { awaitingName } from '../drugList';
import { followUpSaved } from '../followUp';
import { type Left, leaveBehind, ledgerOf, leftOf, putBy, settle } from '../ledger';
import { SET_IS_AUTO_SAVE } from '../slice';
import type { PrescriptionState } from '../state';
import { type Host, stateOf } from './outcomes';
import { sendLeft } from './saving';

/** What the editor holds, for saves without it. */
function leftIn(state: PrescriptionState): Left {
  const medication = awaitingName(state).map(({ rowKey: _, ...row }) => row);
  ledgerOf(state.prescription_id).unnamed = { medication };
  const save = async () => {
    const failure = await sendLeft(state);
    // The appointment's list, open beneath the editor, may hold a PDF from before the changes.
    if (failure === undefined) AppEventBus.emit(EVENT_LISTENER_CONSTANTS.REFRESHPRESCRIPTIONLIST);
    return failure;
  };
  return { appointment_id: state.appointment_id, state, save };
}

/** The last save of an editor. Its screens close in any order: the first one to say so counts. */
export async function closeEditor(host: Host): Promise<void> {
  const state = stateOf(host);
  const { prescription_id, isAutoSave } = state;
  if (!isAutoSave || !prescription_id) return;
  host.dispatch({ type: SET_IS_AUTO_SAVE, payload: false });
  const failure = await leaveBehind(ledgerOf(prescription_id), leftIn(state));
  if (failure !== undefined) showSnackBar(failure, palette.lightRed);
}

/** Keeps what is open for the next login. */
export const putByOpen = (state: PrescriptionState): void =>
  putBy(ledgerOf(state.prescription_id), leftIn(state));

const isOfSections = (state: object): state is PrescriptionState => 'selectedMenuOptions' in state;

/**
 * Before an appointment's prescription is opened again: sends what is owed, and gives the prescription
 * back as it was written if the backend still lacks some of it.
 */
export async function unsavedPrescription(
  appointmentId: string,
): Promise<PrescriptionState | undefined> {
  await Promise.all([settle(appointmentId), followUpSaved(appointmentId)]);
  return leftOf(appointmentId, isOfSections);
}
