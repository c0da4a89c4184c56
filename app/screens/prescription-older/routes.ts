import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { OlderPrescriptionState } from './state';

type Id = string | number;

export interface OlderEditorParams {
  appointmentId: Id;
  /** From a call, which has loaded the prescription and names the patient in the next four. */
  isFromVideo?: boolean;
  patientdob?: string;
  patientid?: Id;
  patientname?: string;
  patientphone?: string;
  /** From a list, which brings the prescription and the appointment along. */
  isFromHistory?: boolean;
  reducerObj?: OlderPrescriptionState;
  appointment?: {
    doctor_id?: Id;
    patient_dob?: string;
    patient_id?: Id;
    patient_name?: string;
    patient_phone_no?: string;
  };
  isPreviousLoaded?: boolean;
}

/** Handed from step to step, for the summary's check of a new template's name. */
export type OlderStepParams = { savedRXTemplates?: { label: string }[] } | undefined;

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    PrescriptionPatientDetails: OlderEditorParams;
    PrescriptionDrug: OlderStepParams;
    PrescriptionExamination: OlderStepParams;
    PrescriptionNextFollowUp: OlderStepParams;
    Prescription: OlderStepParams;
  }
}

export const olderRoutes = {
  PrescriptionPatientDetails: screen(
    () => import('./editor/PrescriptionPatientDetails'),
    'PrescriptionPatientDetails',
  ),
  PrescriptionDrug: screen(() => import('./editor/PrescriptionDrug'), 'PrescriptionDrug'),
  PrescriptionExamination: screen(
    () => import('./editor/PrescriptionExamination'),
    'PrescriptionExamination',
  ),
  PrescriptionNextFollowUp: screen(
    () => import('./editor/PrescriptionNextFollowUp'),
    'PrescriptionNextFollowUp',
  ),
  Prescription: screen(() => import('./editor/Prescription'), 'Prescription'),
} satisfies FeatureRoutes;
