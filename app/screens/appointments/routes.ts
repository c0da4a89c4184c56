import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    DocumentsScreen: {
      appointmentId: string;
      doctor_id?: string;
    };
    ScheduleFollowUpScreen: {
      appointment_id: string | number | undefined;
      patientName: string | undefined;
      /** "+91" and ten digits, some of them hidden where the user may not see them. */
      patientPhoneNumber: string | undefined;
      appointmentDateandTime: string;
      /** YYYY-MM-DD; empty when there is none yet. */
      followUpDate?: string;
      /** false right after the consultation was ended for it. */
      ScheduleFollowUp: boolean;
      refreshMyCard?: () => void;
    };
  }
}

export const appointmentsRoutes = {
  DocumentsScreen: screen(() => import('./documents/DocumentsScreen'), 'DocumentsScreen'),
  ScheduleFollowUpScreen: screen(
    () => import('./followUp/ScheduleFollowUpScreen'),
    'ScheduleFollowUpScreen',
  ),
} satisfies FeatureRoutes;
