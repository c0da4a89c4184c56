import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { DateValue } from '@/core/time/india';
import { olderRoutes } from '@/screens/prescription-older/routes';
import type { SettingsReply } from './menu/settingsWire';

/** What a prescription needs of an appointment's card. */
export interface PrescribedAppointment {
  appointment_id?: string | number;
  doctor_id?: string;
  patient_id?: string;
  patient_account_id?: string;
  patient_name?: string;
  patient_phone_no?: string;
  patient_dob?: string;
  patient_age?: string;
  patient_gender?: string;
  /** A UTC text. */
  appointment_start_date_time?: string;
  /** Empty while there is none; absent where the card doesn't know. */
  prescription_id?: string;
  /** "In-Clinic" is written in the sections' editor, all else in the older one. */
  consult?: { consultation_type: string };
  /** "Expiring on ...". */
  prescriptionEditEndTime?: string;
}

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    PrescriptionMainView: {
      appointment_id: string | number | undefined;
      appointment: PrescribedAppointment;
      /** When editing ends. It doesn't while the consultation is in progress. */
      editTime?: DateValue;
      isInProgress?: boolean;
      isHideEdit?: boolean;
      /** The card's action that leads here. */
      actionButtonType?: string;
      isFromMyPatientsDetail?: boolean;
      refreshMyCard?: () => void;
    };
    PrescriptionMenuScreen: {
      appointment: PrescribedAppointment & { doctor_specialization?: string };
      /** The doctor's settings, where the caller has asked for them already. */
      getUserSettingsResp?: SettingsReply;
    };
    WriteEPrescription: undefined;
  }
}

export const prescriptionRoutes = {
  ...olderRoutes,
  PrescriptionMainView: screen(() => import('./PrescriptionMainView'), 'PrescriptionMainView'),
  PrescriptionMenuScreen: screen(
    () => import('./PrescriptionMenuScreen'),
    'PrescriptionMenuScreen',
  ),
  WriteEPrescription: screen(() => import('./WriteEPrescription'), 'WriteEPrescription'),
} satisfies FeatureRoutes;
