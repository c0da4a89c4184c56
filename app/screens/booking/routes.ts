/*
 * Registers the booking screens with the app's navigation, in two halves that share their route
 * names. The type half says which params each route takes; the value half says how its screen is
 * loaded. A new screen needs an entry in both.
 */
import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type {
  ClinicPickerParams,
  ConfirmStepParams,
  DoctorPageParams,
  HistoryStepParams,
  PatientStepParams,
  PaymentParams,
  RescheduleParams,
  SelectPatientParams,
} from './params';
import type { DoctorBookingProfile } from './records';

/**
 * Merges into the navigation's own interface, so these entries add to the routes declared
 * elsewhere instead of replacing them.
 */
declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    BookAppointmentFromSlug: undefined;
    DoctorProfile: DoctorPageParams;
    ViewDetails: { doctorProfile: DoctorBookingProfile };
    PatientSelectClinicScreen: ClinicPickerParams;
    SelectPatient: SelectPatientParams;
    BookAppointmentScreen: PatientStepParams;
    MedicalHistoryScreen: HistoryStepParams;
    ConfirmBookingScreen: ConfirmStepParams;
    PaymentDetails: PaymentParams;
    RescheduleAppointmentScreen: RescheduleParams;
  }
}

/**
 * Each import sits inside a function, so a screen's module is not loaded by reading this table.
 * With satisfies, the shape is checked while the exact route names stay in the type.
 */
export const bookingRoutes = {
  BookAppointmentFromSlug: screen(
    () => import('./BookAppointmentFromUrl'),
    'BookAppointmentFromUrl',
  ),
  DoctorProfile: screen(() => import('./DoctorProfile'), 'DoctorProfile'),
  ViewDetails: screen(() => import('./ViewDetails'), 'ViewDetails'),
  PatientSelectClinicScreen: screen(() => import('./PatientSelectClinic'), 'PatientSelectClinic'),
  SelectPatient: screen(() => import('./SelectPatient'), 'SelectPatient'),
  BookAppointmentScreen: screen(() => import('./BookAppointment'), 'BookAppointment'),
  MedicalHistoryScreen: screen(() => import('./MedicalHistory'), 'MedicalHistory'),
  ConfirmBookingScreen: screen(() => import('./ConfirmBooking'), 'ConfirmBooking'),
  PaymentDetails: screen(() => import('./PaymentDetails'), 'PaymentDetails'),
  RescheduleAppointmentScreen: screen(
    () => import('./RescheduleAppointment'),
    'RescheduleAppointment',
  ),
} satisfies FeatureRoutes;
