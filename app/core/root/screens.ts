import { documentRoutes } from '@/components/documents/routes';
import type { RouteName } from '@/core/navigation/routeNames';
import type { ScreenLoader } from '@/core/navigation/screenLoader';
import { adminRoutes } from '@/screens/admin/routes';
import { appointmentsRoutes } from '@/screens/appointments/routes';
import { authRoutes } from '@/screens/auth/routes';
import { bookingRoutes } from '@/screens/booking/routes';
import { clinicRoutes } from '@/screens/clinic/routes';
import { consultationRoutes } from '@/screens/consultation/routes';
import { dashboardRoutes } from '@/screens/dashboard/routes';
import { educationRoutes } from '@/screens/education/routes';
import { patientsRoutes } from '@/screens/my-patients/routes';
import { patientRoutes } from '@/screens/patient/routes';
import { prescriptionRoutes } from '@/screens/prescription/routes';
import { prescriptionOutputRoutes } from '@/screens/prescription-output/routes';
import { prescriptionSectionsRoutes } from '@/screens/prescription-sections/routes';
import { scheduleRoutes } from '@/screens/schedule/routes';
import { supportRoutes } from '@/screens/support/routes';
import { updatesRoutes } from '@/screens/updates/routes';
import { SplashScreen } from './SplashScreen';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    SplashScreen: undefined;
  }
}

/** The screens of all features, by route. */
export const screens: Record<RouteName, ScreenLoader> = {
  SplashScreen: () => SplashScreen,
  ...authRoutes,
  ...dashboardRoutes,
  ...appointmentsRoutes,
  ...consultationRoutes,
  ...prescriptionRoutes,
  ...prescriptionSectionsRoutes,
  ...prescriptionOutputRoutes,
  ...bookingRoutes,
  ...patientRoutes,
  ...clinicRoutes,
  ...scheduleRoutes,
  ...patientsRoutes,
  ...adminRoutes,
  ...educationRoutes,
  ...updatesRoutes,
  ...supportRoutes,
  ...documentRoutes,
};
