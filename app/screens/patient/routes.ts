import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { PatientHomeParams, ProfileParams } from './params';
import type { AbhaData } from './records';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    PatientDashboardScreen: PatientHomeParams | undefined;
    ViewPatientAppointmentDetails: { appointment_id: string };
    PreviousCheckups: undefined;
    PatientProfileViewScreen: ProfileParams;
    CreateABHAScreen: undefined;
    CreateABHAInfoScreen: undefined;
    LinkMobileABHAScreen: { abhaData: AbhaData };
  }
}

export const patientRoutes = {
  PatientDashboardScreen: screen(() => import('./PatientDashboardScreen'), 'default'),
  ViewPatientAppointmentDetails: screen(
    () => import('./ViewPatientAppointmentDetails'),
    'ViewPatientAppointmentDetails',
  ),
  PreviousCheckups: screen(() => import('./PreviousCheckups'), 'PreviousCheckups'),
  PatientProfileViewScreen: screen(() => import('./PatientProfileView'), 'PatientProfileView'),
  CreateABHAScreen: screen(() => import('./CreateABHAScreen'), 'CreateABHAScreen'),
  CreateABHAInfoScreen: screen(() => import('./CreateABHAInfoScreen'), 'CreateABHAInfoScreen'),
  LinkMobileABHAScreen: screen(() => import('./LinkMobileABHAScreen'), 'LinkMobileABHAScreen'),
} satisfies FeatureRoutes;
