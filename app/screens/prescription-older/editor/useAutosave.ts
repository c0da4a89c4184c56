import { useLayoutEffect, useRef } from 'react';
// biome-ignore lint/style/noRestrictedImports: it only tells whether somebody is typing
import { TextInput } from 'react-native';
import { useBusEvent } from '@/core/store/hooks';
import { put } from '@/core/store/put';
import { EveryMinute } from '@/core/time/clock';
import type { SavePrescriptionRequest } from '../request';
import type { OlderEditorParams } from '../routes';
import {
  beginOlder,
  isOpenInEditor,
  LAST_SAVED_PRESCRIPTION,
  markOpen,
  resumed,
  STORED_PRESCRIPTION,
  takeUnsaved,
  withStored,
} from '../saving';
import { LAST_SAVED, SET_AUTOSAVE, SET_DATA_FOR_PRESCRIPTION } from '../slice';
import { NOT_SAVED } from '../state';
import { LeavePrescription, saveTypedVitals } from '../worker';
import { olderState, saveInBackground } from './editor';
import { isWorthSaving, wasSavedBefore } from './rules';

/** The prescription that the editor last opened had been saved before. */
export let isPreviousLoaded = false;

type Id = OlderEditorParams['appointmentId'];

/** The state is shared: another screen may have put somebody else's prescription there. */
const isOpen = (appointmentId: Id) => String(olderState().appointment_id) === String(appointmentId);

function checkIsAutoSave(appointmentId: Id): void {
  if (!isOpen(appointmentId)) return;
  if (isWorthSaving(olderState())) put(SET_AUTOSAVE, true);
  if (olderState().isAutoSave) saveInBackground();
}

/** A browser knows the field in use by an older name. */
export function isTyping(): boolean {
  const { State } = TextInput;
  return !!(State.currentlyFocusedInput ?? State.currentlyFocusedField).call(State);
}

/** Nothing moves under the fingers: the next save brings it too. */
function takeIn(stored: SavePrescriptionRequest): void {
  if (!isTyping()) put(SET_DATA_FOR_PRESCRIPTION, withStored(olderState(), stored));
}

/** Whatever was written is owed, also before any complaint: there will be no later chance. */
function leave(appointmentId: Id): void {
  saveTypedVitals(appointmentId);
  if (isOpen(appointmentId) && isOpenInEditor(olderState())) put(LeavePrescription, olderState());
  markOpen(appointmentId, false);
}

function open(params: OlderEditorParams): void {
  const { appointmentId, isFromHistory, reducerObj } = params;
  isPreviousLoaded = wasSavedBefore(olderState(), params);
  const unsaved = takeUnsaved(appointmentId);
  if (isFromHistory || !isOpen(appointmentId)) {
    put(SET_DATA_FOR_PRESCRIPTION, { ...reducerObj, appointment_id: appointmentId });
  }
  const present = olderState();
  put(SET_DATA_FOR_PRESCRIPTION, unsaved ? resumed(unsaved, present) : beginOlder(present));
  markOpen(appointmentId, true);
  if (unsaved || !isPreviousLoaded) put(LAST_SAVED, NOT_SAVED);
  checkIsAutoSave(appointmentId);
}

/**
 * The life of the older editor, held by its first step, which stays beneath the others: it loads the
 * prescription, and saves what has changed every minute and when it is left, by whichever way.
 */
export function useAutosave(params: OlderEditorParams): void {
  const { appointmentId, reducerObj } = params;
  const newest = useRef(params);
  newest.current = params;
  useBusEvent(EveryMinute, () => checkIsAutoSave(appointmentId));
  useBusEvent(LAST_SAVED_PRESCRIPTION, (count) => put(LAST_SAVED, count));
  useBusEvent(STORED_PRESCRIPTION, takeIn);

  // Before the first frame, which would show the patient before.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another prescription is another opening
  useLayoutEffect(() => {
    open(newest.current);
    return () => leave(appointmentId);
  }, [appointmentId, reducerObj]);
}
