import { type AppNavigation, resetTo } from '@/core/navigation/navigate';

export function goHome(navigation: AppNavigation, isDoctor: boolean | undefined): void {
  const params = { doNotNavigate: true, notToShowGuidanceFlow: true };
  if (isDoctor) resetTo(navigation, 'MultipleDoctorAccountDashboardScreen', params);
  else resetTo(navigation, 'PatientDashboardScreen', params);
}
