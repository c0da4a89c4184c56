import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { StepParams } from '@/screens/prescription/fieldFocus';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    PatientDetailsVitalsScreen: StepParams | undefined;
    PatientHistoryDiagnosis: StepParams | undefined;
    DrugFilesScreen: StepParams | undefined;
    FollowUpDoctorNotes: StepParams | undefined;
    VaccineChartsScreen: StepParams | undefined;
    CustomSectionScreen: StepParams | undefined;
    AddOrEditVitals: {
      appointmentId: string | number | undefined;
      patientGender?: string;
      /** The appointment has vitals, which are loaded first. */
      editVitals?: boolean;
      doctorId?: string | number;
      refreshList?: () => void;
    };
  }
}

export const prescriptionSectionsRoutes = {
  PatientDetailsVitalsScreen: screen(
    () => import('./PatientDetailsVitalsScreen'),
    'PatientDetailsVitalsScreen',
  ),
  PatientHistoryDiagnosis: screen(
    () => import('./PatientHistoryDiagnosis'),
    'PatientHistoryDiagnosis',
  ),
  DrugFilesScreen: screen(() => import('./DrugFilesScreen'), 'DrugFilesScreen'),
  FollowUpDoctorNotes: screen(() => import('./FollowUpDoctorNotes'), 'FollowUpDoctorNotes'),
  VaccineChartsScreen: screen(() => import('./VaccineChartsScreen'), 'VaccineChartsScreen'),
  CustomSectionScreen: screen(() => import('./CustomSectionScreen'), 'CustomSectionScreen'),
  AddOrEditVitals: screen(() => import('./AddOrEditVitals'), 'AddOrEditVitals'),
} satisfies FeatureRoutes;
