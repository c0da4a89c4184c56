import { persistentStore } from '@/core/storage';
import type { Worker } from '@/core/store/workers';
import {
  SET_ALL_AVAILABLE_DOCTORS,
  SET_ALL_HOSPITALS,
  SET_SELECTED_CLINIC,
  SET_SELECTED_DOCTOR,
} from './slice';

export const CLINIC_MODULE_PERSISTER = 'ClinicModulePersister';

const selectionChanges = [
  SET_ALL_HOSPITALS,
  SET_SELECTED_CLINIC,
  SET_ALL_AVAILABLE_DOCTORS,
  SET_SELECTED_DOCTOR,
];

/** Keeps the clinic and doctor selection for the next login of the same user. */
export const persistSelection: Worker = (host) => {
  for (const type of selectionChanges) {
    host.every(type, (_action, run) => {
      const state = JSON.stringify(run.getState().ClinicModuleReducer);
      // A selection that couldn't be kept only means that the next login starts without it.
      persistentStore.setItem(CLINIC_MODULE_PERSISTER, state).catch(() => {});
    });
  }
};
