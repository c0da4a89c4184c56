import { AppEventBus } from '@/core/eventBus';
import { linkToRedirect, resetLink } from '@/core/links/pendingLink';
import { type AppNavigation, openAnew, openRoute } from '@/core/navigation/navigate';
import { kLogout } from '@/core/session/logout';
import { AppStore } from '@/core/store/store';
import { THEME_MODE_LIGHT } from '@/core/store/themeSlice';
import { kNotableTime } from '@/core/time/clock';
import { refreshAppointments } from '@/screens/appointments/refreshAppointments';
import { StaffDashboardRefresh } from '../events';
import { MenuItems, type MenuRoute } from './menuItems';

interface Place {
  navigation: AppNavigation;
  /** The route of the screen from which the menu was opened. */
  currentScene?: string;
  isFromDoctorOnboard?: boolean;
}

/** What is left open there stays: a day that was chosen, a message half written. The homes load anew by themselves. */
const returnedTo: MenuRoute[] = [
  MenuItems.staffDashboardScreen,
  MenuItems.patientDashboard,
  MenuItems.MessageFromDoctor,
];

/** What an entry of the side menu does when it is pressed. The menu closes by itself. */
export function followEntry(route: MenuRoute, place: Place): void {
  if (linkToRedirect !== '') resetLink();
  if (route === MenuItems.DoctorMedUpdates) {
    openMedicalUpdates(place);
    return;
  }

  AppStore.dispatch({ type: THEME_MODE_LIGHT });
  if (route === MenuItems.logout) AppEventBus.emit(kLogout, true);
  else if (!returnedTo.includes(route)) openAnew(place.navigation, route);
  else if (route !== place.currentScene) openRoute(place.navigation, route);

  if (route === MenuItems.staffDashboardScreen || route === MenuItems.patientDashboard) {
    AppEventBus.emit(kNotableTime);
  }
  // A patient has no day's list, and the backend refuses to give one.
  if (route === MenuItems.staffDashboardScreen) {
    refreshAppointments('', true, true, true);
    AppEventBus.emit(StaffDashboardRefresh);
  }
}

/** The medical updates take the place of the current screen, except of the home below everything. */
function openMedicalUpdates({ navigation, currentScene, isFromDoctorOnboard }: Place): void {
  if (currentScene === MenuItems.DoctorMedUpdates) return;
  if (navigation.canGoBack()) navigation.pop();
  openAnew(navigation, MenuItems.DoctorMedUpdates, {
    isFromDoctorOnboard: Boolean(isFromDoctorOnboard),
  });
}
