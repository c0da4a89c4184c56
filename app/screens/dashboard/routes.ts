import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';

export const dashboardRoutes: FeatureRoutes = {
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
};
