import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { DoctorApptReducer } from '../screens/appointments/slice';
import { DoctoDashboardSaga } from '../screens/appointments/worker';
import { PhysicalConsultReducer } from '../screens/clinic/slice';
import { PhysicalConsultationSaga } from '../screens/clinic/worker';
import { persistSelection } from '../screens/dashboard/persistSelection';
import { ClinicModuleReducer } from '../screens/dashboard/slice';
import { cloudwatchError } from '../services/remoteLog';
import { DeviceInfoReducer } from './deviceInfoSlice';
import { ThemeReducer } from './themeSlice';
import { UploadFileReducer } from './uploadSlice';
import { createWorkerMiddleware, type Worker } from './workers';

/** Holds the place of a feature that isn't built yet. */
const unbuilt = (state: Record<string, any> = {}) => state;

const reducer = combineReducers({
  PresciptionIntitals: unbuilt,
  PhysicalConsultReducer,
  WebinarReducer: unbuilt,
  UploadFileReducer,
  PEMReducer: unbuilt,
  PEMShareContentReducer: unbuilt,
  PEMPatientContentReducer: unbuilt,
  ClinicModuleReducer,
  DoctorApptReducer,
  MedUpdatesReducer: unbuilt,
  DeviceInfoReducer,
  prescriptionReducer: unbuilt,
  ThemeReducer,
});

const workers: Worker[] = [PhysicalConsultationSaga, DoctoDashboardSaga, persistSelection];

/** A store of its own for each test; the application has the one below. */
export function createStore() {
  const { middleware, host } = createWorkerMiddleware((error, actionType) => {
    void cloudwatchError({ findkey: actionType }, error instanceof Error ? error.message : error);
  });
  const store = configureStore({
    reducer,
    middleware: () => [middleware] as any,
    devTools: false,
  });
  for (const worker of workers) worker(host);
  return store;
}

export const AppStore = createStore();

export type RootState = ReturnType<typeof AppStore.getState>;
