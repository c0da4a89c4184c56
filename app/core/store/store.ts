import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { DoctorApptReducer } from '@/screens/appointments/slice';
import { DoctoDashboardSaga } from '@/screens/appointments/worker';
import { PhysicalConsultReducer } from '@/screens/clinic/slice';
import { PhysicalConsultationSaga } from '@/screens/clinic/worker';
import { persistSelection } from '@/screens/dashboard/persistSelection';
import { ClinicModuleReducer } from '@/screens/dashboard/slice';
import { PEMPatientContentReducer } from '@/screens/education/patientFeedSlice';
import { PEMShareContentReducer } from '@/screens/education/shareSlice';
import { PEMReducer } from '@/screens/education/slice';
import { PEMPatientSaga, PEMSaga } from '@/screens/education/worker';
import { prescriptionReducer } from '@/screens/prescription/slice';
import { prescriptionSaga } from '@/screens/prescription/worker';
import { PresciptionIntitals } from '@/screens/prescription-older/slice';
import { EprescriptionSaga } from '@/screens/prescription-older/worker';
import { MedUpdatesReducer } from '@/screens/updates/slice';
import { WebinarReducer } from '@/screens/updates/webinarSlice';
import { WebinarSaga } from '@/screens/updates/webinarWorker';
import { MedUpdatesSaga } from '@/screens/updates/worker';
import { cloudwatchError } from '@/services/remoteLog';
import { DeviceInfoReducer } from './deviceInfoSlice';
import { forgetAtSessionEnd } from './sessionEnd';
import { ThemeReducer } from './themeSlice';
import { UploadFileReducer } from './uploadSlice';
import { createWorkerMiddleware, type Worker } from './workers';

const reducer = combineReducers({
  PresciptionIntitals,
  PhysicalConsultReducer,
  WebinarReducer,
  UploadFileReducer,
  PEMReducer,
  PEMShareContentReducer,
  PEMPatientContentReducer,
  ClinicModuleReducer,
  DoctorApptReducer,
  MedUpdatesReducer,
  DeviceInfoReducer,
  prescriptionReducer,
  ThemeReducer,
});

const workers: Worker[] = [
  EprescriptionSaga,
  PhysicalConsultationSaga,
  WebinarSaga,
  PEMSaga,
  PEMPatientSaga,
  DoctoDashboardSaga,
  MedUpdatesSaga,
  prescriptionSaga,
  persistSelection,
];

/** A store of its own for each test; the application has the one below. */
export function createStore() {
  const { middleware, host } = createWorkerMiddleware((error, actionType) => {
    void cloudwatchError({ findkey: actionType }, error instanceof Error ? error.message : error);
  });
  const store = configureStore({
    reducer: forgetAtSessionEnd(reducer),
    middleware: () => [middleware] as any,
    devTools: false,
  });
  for (const worker of workers) worker(host);
  return store;
}

export const AppStore = createStore();

export type RootState = ReturnType<typeof reducer>;
