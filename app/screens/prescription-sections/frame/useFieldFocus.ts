import { useEffect, useRef } from 'react';
import { useBusEvent } from '@/core/store/hooks';
import { useOnChange } from '@/core/useOnChange';
import { type FieldKey, PrescriptionFieldFocus } from '@/screens/prescription/fieldFocus';
import { hasField, type StepRoute } from './steps';

/** No input takes the focus while a sheet is still fading, or its screen still sliding in. */
const SHEET_MS = 300;
const SLIDE_MS = 500;

/** Leads to the fields that the overview names. The answer is for an overview on this very step. */
export function useFieldFocus(
  step: StepRoute,
  openedFor: FieldKey | undefined,
  focusField?: (key: FieldKey) => void,
): (key: FieldKey) => void {
  const newest = useRef(focusField);
  newest.current = focusField;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const reach = (key: FieldKey | undefined, wait: number) => {
    if (!key || !hasField(step, key)) return;
    clearTimeout(timer.current);
    timer.current = setTimeout(() => newest.current?.(key), wait);
  };
  useBusEvent(PrescriptionFieldFocus, (event?: { fromERX?: FieldKey }) => reach(event?.fromERX, 0));
  // A step whose code takes long to load isn't there yet to hear the event.
  useOnChange([], () => reach(openedFor, SLIDE_MS));
  return (key) => reach(key, SHEET_MS);
}
