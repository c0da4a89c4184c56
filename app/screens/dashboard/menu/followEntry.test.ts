import { AppEventBus } from '@/core/eventBus';
import { linkToRedirect, setLinkToRedirect } from '@/core/links/pendingLink';
import { AppStore } from '@/core/store/store';
import { THEME_MODE_DARK } from '@/core/store/themeSlice';
import { refreshAppointments } from '@/screens/appointments/refreshAppointments';
import { followEntry } from './followEntry';
import { MenuItems, type MenuRoute } from './menuItems';

jest.mock('@/screens/appointments/refreshAppointments', () => ({
  refreshAppointments: jest.fn(),
}));

const home = MenuItems.staffDashboardScreen;
const updates = MenuItems.DoctorMedUpdates;

/** What a press does, in its order. */
function press(route: MenuRoute, currentScene: string, canGoBack = true): string[] {
  const done: string[] = [];
  const note = (text: string) => (): void => void done.push(text);
  const subscriptions = ['kLogout', 'KNotableTime', 'StaffDashboardRefresh'].map((name) =>
    AppEventBus.addListener(name, note(name)),
  );
  jest.mocked(refreshAppointments).mockImplementation(note('refresh'));
  const navigation = {
    navigate: (name: string) => done.push(`return to ${name}`),
    reset: ({ routes }: { routes: { name: string }[] }) => done.push(`open ${routes.at(-1)?.name}`),
    getState: () => ({ routes: [{ name: home }] }),
    pop: note('pop'),
    canGoBack: () => canGoBack,
  };
  followEntry(route, { navigation: navigation as any, currentScene });
  for (const subscription of subscriptions) subscription.remove();
  return done;
}

test.each([
  [MenuItems.settings, home, [`open ${MenuItems.settings}`]],
  [MenuItems.settings, MenuItems.settings, [`open ${MenuItems.settings}`]],
  [MenuItems.MessageFromDoctor, MenuItems.settings, [`return to ${MenuItems.MessageFromDoctor}`]],
  [
    home,
    MenuItems.settings,
    [`return to ${home}`, 'KNotableTime', 'refresh', 'StaffDashboardRefresh'],
  ],
  [home, home, ['KNotableTime', 'refresh', 'StaffDashboardRefresh']],
  [MenuItems.patientDashboard, MenuItems.patientDashboard, ['KNotableTime']],
  [MenuItems.logout, home, ['kLogout']],
])('"%s" pressed on "%s"', (route, currentScene, expected) => {
  AppStore.dispatch({ type: THEME_MODE_DARK });
  setLinkToRedirect('https://practice.example/doctor/ananya-iyer');
  expect(press(route, currentScene)).toEqual(expected);
  expect(AppStore.getState().ThemeReducer.currentTheme).toBe('light');
  expect(linkToRedirect).toBe('');
});

test('the medical updates take the place of a screen above the home and keep the theme', () => {
  AppStore.dispatch({ type: THEME_MODE_DARK });
  expect(press(updates, MenuItems.settings)).toEqual(['pop', `open ${updates}`]);
  expect(press(updates, home, false)).toEqual([`open ${updates}`]);
  expect(press(updates, updates)).toEqual([]);
  expect(AppStore.getState().ThemeReducer.currentTheme).toBe('dark');
});
