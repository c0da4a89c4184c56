import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { VisitRow } from './growth/types';
import type { ShownDoctor } from './letterhead/types';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    /** The open prescription is in the store. */
    EPriscriptionSettingScreen: undefined;
    PastPrescriptionView: {
      appointment_id: string | number;
      doctor_id?: string | number;
      callBackAfterShare?: (isEPrescription: boolean) => void;
    };
    UpdateProfileScreen: {
      doctorId: string | number | undefined;
      /** Shown only with `isClinicProfileEdit`. */
      doctorProfile?: ShownDoctor;
      /** The doctor's paper in the selected clinic, and not the doctor's own. */
      isClinicProfileEdit?: boolean;
      /** Runs after each save of a doctor's own letterhead. */
      callDashboardFetch?: () => void;
    };
    /** The open prescription is in the store. */
    GrowthChartScreen: undefined;
    AddNewVisitChartScreen: {
      /** The appointment's vitals as they were loaded; empty when it has none. */
      visitObj: VisitRow;
      /** Runs when the screen closes. */
      refreshGraph?: () => void;
    };
  }
}

export const prescriptionOutputRoutes = {
  EPriscriptionSettingScreen: screen(
    () => import('./EPriscriptionSettingScreen'),
    'EPriscriptionSettingScreen',
  ),
  PastPrescriptionView: screen(() => import('./PastPrescriptionView'), 'PastPrescriptionView'),
  UpdateProfileScreen: screen(() => import('./letterhead/UpdateProfile'), 'UpdateProfile'),
  GrowthChartScreen: screen(() => import('./growth/GrowthChartScreen'), 'GrowthChartScreen'),
  AddNewVisitChartScreen: screen(
    () => import('./growth/AddNewVisitChartScreen'),
    'AddNewVisitChartScreen',
  ),
} satisfies FeatureRoutes;
