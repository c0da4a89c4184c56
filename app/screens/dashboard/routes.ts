import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { DoctorProfileInfo } from '@/core/records/doctorProfile';
import type { DoctorAccount } from './doctorAccount';

export interface HomeParams {
  /** The doctor's onboarding is unfinished. */
  isFromDoctorOnboard?: boolean | null;
  /** An appointment was booked from a doctor account; `counter` tells one such return from the next. */
  isFromDoctorAccount?: boolean;
  counter?: number;
  /** Callers say these; the home looks the same with and without them. */
  isAnimate?: boolean;
  doNotNavigate?: boolean;
  notToShowGuidanceFlow?: boolean;
}

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    MultipleDoctorAccountDashboardScreen: HomeParams | undefined;
    ViewProfileScreen: { doctorProfileInfo: DoctorProfileInfo; fetchAllDoctorsAgain?: () => void };
    BookConsultationScreen: undefined;
    MultiDoctorAccountSearchScreen: {
      doctorProfileInfo?: DoctorProfileInfo;
      fetchAllDoctorsAgain?: () => void;
      /** Loads the accounts of the home again. */
      refresh?: (isChanged: boolean) => void;
    };
    MultiDoctorAccViewDetails: { details: DoctorAccount };
    DocAccUpcomingAppointmentSearch: undefined;
  }
}

export const dashboardRoutes = {
  MultipleDoctorAccountDashboardScreen: screen(
    () => import('./MultipleDoctorAccountDashboard'),
    'default',
  ),
  ViewProfileScreen: screen(() => import('./ViewProfile'), 'ViewProfile'),
  BookConsultationScreen: screen(() => import('./BookConsultation'), 'BookConsultationScreen'),
  MultiDoctorAccountSearchScreen: screen(
    () => import('./MultiDoctorAccountSearch'),
    'MultiDoctorAccountSearch',
  ),
  MultiDoctorAccViewDetails: screen(
    () => import('./MultiDoctorAccViewDetails'),
    'MultiDoctorAccViewDetails',
  ),
  DocAccUpcomingAppointmentSearch: screen(
    () => import('./DocAccUpcomingAppointmentSearch'),
    'DocAccUpcomingAppointmentSearch',
  ),
} satisfies FeatureRoutes;
