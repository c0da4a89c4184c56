import { useEffect, useRef, useState } from 'react';
import { saveVisit } from './requests';
import type { VisitRow } from './types';
import { allValidInputs, changed, type GrowthVisitForm, parseVisitObj } from './visitForm';

/** The measurements of a visit, saved as they are entered. `onClosed` runs when the screen has gone. */
export function useVisitForm(visit: VisitRow, isInfant: boolean, onClosed?: () => void) {
  const [form, setForm] = useState(() => parseVisitObj(visit));
  const newest = useRef(form);
  /** What "Cancel" goes back to. */
  const kept = useRef(form);
  const isDiscarded = useRef(false);
  /** The form that was sent last, and whether it arrived. */
  const sent = useRef({ form, isSaved: Promise.resolve(true) });

  const edit = (changes: Partial<GrowthVisitForm>) => {
    // An iPhone tells a correction only after the field has lost the focus.
    if (isDiscarded.current) return;
    newest.current = changed(newest.current, changes);
    setForm(newest.current);
  };

  const save = () => {
    if (!allValidInputs(newest.current, isInfant)) return;
    const { form: before } = sent.current;
    sent.current = { form: newest.current, isSaved: saveVisit(visit, before, newest.current) };
  };

  /** A phone reports the lost focus too late for this, or never when the screen closes. */
  const saveTyped = () => {
    if (sent.current.form !== newest.current) save();
  };

  /** To be told of "Save": what is sent by then is no longer taken back. */
  const keep = () => {
    saveTyped();
    if (sent.current.form === newest.current) kept.current = newest.current;
  };

  /** Also what an earlier field has sent already is taken back. */
  const discard = () => {
    isDiscarded.current = true;
    newest.current = kept.current;
    saveTyped();
  };

  /** Whether the backend has the form; after a failed save it is sent once more. */
  const settle = async (): Promise<boolean> => {
    saveTyped();
    if (await sent.current.isSaved) return true;
    save();
    return sent.current.isSaved;
  };

  const close = useRef(() => {});
  close.current = () => {
    saveTyped();
    onClosed?.();
  };
  useEffect(() => () => close.current(), []);

  return { form, edit, save, keep, discard, settle };
}
