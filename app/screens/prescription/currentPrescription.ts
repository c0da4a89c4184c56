import { AppStore } from '@/core/store/store';
import type { PrescriptionState } from './state';

/** For a handler: the prescription as it is by now, whatever was drawn last. */
export const currentPrescription = (): PrescriptionState => AppStore.getState().prescriptionReducer;
