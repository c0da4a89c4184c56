import { documentRoutes } from '../components/documents/routes';
import { appointmentsRoutes } from '../screens/appointments/routes';
import { authRoutes } from '../screens/auth/routes';
import { dashboardRoutes } from '../screens/dashboard/routes';
import { SplashScreen } from './SplashScreen';
import type { FeatureRoutes } from './screenLoader';

/** The screens of all features, by route. A route without a screen isn't built yet. */
export const screens: FeatureRoutes = {
  SplashScreen: () => SplashScreen,
  ...authRoutes,
  ...dashboardRoutes,
  ...appointmentsRoutes,
  ...documentRoutes,
};
