import { useAppSelector } from '@/core/store/hooks';
import { put } from '@/core/store/put';
import { AppStore } from '@/core/store/store';
import type { OlderPrescriptionState } from '../state';
import { AutoSavePrescription, getRequestObjSavePrescription } from '../worker';

/** The prescription as it is now; a handler reads it here, so that no change is built on an old one. */
export const olderState = (): OlderPrescriptionState => AppStore.getState().PresciptionIntitals;

export const useOlder = <Value>(select: (state: OlderPrescriptionState) => Value): Value =>
  useAppSelector((state) => select(state.PresciptionIntitals));

export const saveInBackground = (): void =>
  put(AutoSavePrescription, getRequestObjSavePrescription(olderState()));
