import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { DoctorProfileRecord } from '@/services/parsers';
import type { CallAppointment, CallScreenParams, RateScreenParams } from './params';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    callScreen: CallScreenParams;
    rateScreen: RateScreenParams;
    /** `first_name` is the patient's whole name. */
    CardComponentHistory: { appointment: CallAppointment; first_name: string };
    InstantConsultationScreen: {
      doctorMyProfile: { doctor_profile_info?: Partial<DoctorProfileRecord> };
    };
    InstantConsultationWaitingProcessScreen: { instantConsultId: string; doctorId?: string };
    SendConsultationLink: { appointment: CallAppointment };
    ConsultationOverlappingScreen: { appointment: CallAppointment };
    dashRateScreen: { appointment: string; rateDetails: string; isDoctor?: boolean };
  }
}

const sheets = () => import('./SheetScreens');

export const consultationRoutes = {
  callScreen: screen(() => import('./VideoScreenFunc'), 'VideoScreenFunc'),
  rateScreen: screen(() => import('./RateScreen'), 'RateScreen'),
  CardComponentHistory: screen(() => import('./ViewHistory'), 'default'),
  InstantConsultationScreen: screen(
    () => import('./InstantConsultationScreen'),
    'InstantConsultationScreen',
  ),
  InstantConsultationWaitingProcessScreen: screen(
    () => import('./InstantConsultationWaitingProcessScreen'),
    'InstantConsultationWaitingProcessScreen',
  ),
  SendConsultationLink: screen(sheets, 'InvitationScreen'),
  ConsultationOverlappingScreen: screen(sheets, 'OverlapScreen'),
  dashRateScreen: screen(sheets, 'RateCardScreen'),
} satisfies FeatureRoutes;
