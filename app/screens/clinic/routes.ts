import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { InvoiceParams, ProcedureEditorParams } from './invoice/records';
import type {
  AccountBookingParams,
  PatientStepParams,
  PresentDayParams,
  ReviewParams,
  SlotStepParams,
} from './params';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    PhysicalConsultationScreen: SlotStepParams | undefined;
    SelectPatientScreen: PatientStepParams;
    ReviewAndShare: ReviewParams;
    AddBookingScreen: AccountBookingParams;
    PresentDayAddBooking: PresentDayParams;
    MarkCheckInScreen: InvoiceParams;
    AddMarkInProcedureScreen: ProcedureEditorParams;
    PendingAppoitmentsScreen: undefined;
    DisplayScreen: undefined;
  }
}

export const clinicRoutes = {
  PhysicalConsultationScreen: screen(
    () => import('./slot/PhysicalConsultationScreen'),
    'PhysicalConsultationScreen',
  ),
  SelectPatientScreen: screen(() => import('./patient/SelectPatientScreen'), 'SelectPatientScreen'),
  ReviewAndShare: screen(() => import('./review/ReviewAndShare'), 'ReviewAndShare'),
  AddBookingScreen: screen(() => import('./entry/AddBooking'), 'AddBooking'),
  PresentDayAddBooking: screen(
    () => import('./entry/PresentDayAddBooking'),
    'PresentDayAddBooking',
  ),
  MarkCheckInScreen: screen(() => import('./invoice/MarkCheckIn'), 'MarkCheckIn'),
  AddMarkInProcedureScreen: screen(
    () => import('./invoice/editor/AddMarkInProcedure'),
    'AddMarkInProcedure',
  ),
  PendingAppoitmentsScreen: screen(
    () => import('./logs/PendingAppoitmentsScreen'),
    'PendingAppoitmentsScreen',
  ),
  DisplayScreen: screen(() => import('./displays/DisplayScreen'), 'DisplayScreen'),
} satisfies FeatureRoutes;
