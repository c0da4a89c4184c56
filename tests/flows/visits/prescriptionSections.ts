import type { Backend } from '../../../backend/server';
import { inClinicVisit, inPrescription } from './prescribing';
import type { Visit } from './visit';

const storedVitals = (backend: Backend) => ({
  appointmentId: inClinicVisit(backend).id,
  patientGender: 'Female',
  editVitals: true,
});

export const prescriptionSectionsVisits: Visit[] = [
  inPrescription('PatientDetailsVitalsScreen'),
  inPrescription('PatientHistoryDiagnosis'),
  inPrescription('DrugFilesScreen'),
  inPrescription('FollowUpDoctorNotes'),
  inPrescription('VaccineChartsScreen'),
  inPrescription('CustomSectionScreen'),
  { person: 'doctor', route: 'AddOrEditVitals', params: storedVitals },
  {
    person: 'staff',
    route: 'AddOrEditVitals',
    params: { appointmentId: '1', patientGender: 'Male' },
  },
];
