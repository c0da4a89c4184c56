/*
 * Lists visits to the prescription's main view, by doctor and staff alike, and to the screens
 * where one is written, with the older editor's visits at the end.
 */
import type { Backend } from '../../../backend/server';
import { olderEditorVisits } from './olderEditor';
import { hubParams, inClinicVisit, inPrescription } from './prescribing';
import type { Visit } from './visit';

/**
 * Only a visit whose prescription has something in `shares` will do; a visit without a
 * prescription is passed over.
 */
const ofSharedVisit = (backend: Backend) =>
  hubParams(
    backend,
    inClinicVisit(backend, ({ prescription }) => !!prescription?.shares),
  );

export const prescriptionVisits: Visit[] = [
  { person: 'doctor', route: 'PrescriptionMainView', params: ofSharedVisit },
  { person: 'staff', route: 'PrescriptionMainView', params: ofSharedVisit },
  inPrescription('PrescriptionMenuScreen', { appointment: { doctor_id: '2001' } }),
  inPrescription('WriteEPrescription'),
  ...olderEditorVisits,
];
