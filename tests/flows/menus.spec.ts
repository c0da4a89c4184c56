import type { Page } from '@playwright/test';
import type { RouteName } from '../../app/core/navigation/routeNames';
import type { Person } from '../signIn';
import { chooseClinic, declineRating, openFromMenu, untilHomeStands } from './home';
import { expect, expectRoute, press, test } from './support';

test.use({ viewport: { width: 360, height: 640 } });

type Ways = Record<string, RouteName>;

const HOME = 'MultipleDoctorAccountDashboardScreen';

const learning: Ways = { WEBINAR: 'WebinarScreen', 'NVR Med Updates': 'DoctorMedshots' };
const desk: Ways = {
  'MY PATIENTS': 'MyPatientsScreen',
  MESSAGES: 'MessageScreen',
  'MY TRANSACTIONS': 'MyTransactionsScreen',
  'MY SCHEDULE & FEES': 'SchedulesAndFeesScreen',
  'ONLINE APPOINTMENT LOG': 'PendingAppoitmentsScreen',
};
const settings: Ways = {
  Reminders: 'NotificationScreen',
  'Help & Support': 'CustomerHelpNSupport',
};
const staffList: Ways = { 'Manage Clinic Staff Members': 'ManageStaffMembersScreen' };
const displays: Ways = { "Display's": 'DisplayScreen' };

interface Role {
  person: Person;
  clinic?: string;
  home?: RouteName;
  menu: Ways;
  /** Who has settings logs out there, the others in the menu. */
  settings?: Ways;
}

const roles: Record<string, Role> = {
  'a doctor in her own practice': {
    person: 'doctor',
    menu: { ...desk, ...learning, 'PATIENT EDUCATION': 'PEMScreen' },
    settings: { ...settings, ...staffList },
  },
  'the administrator of a clinic': {
    person: 'doctor',
    clinic: 'Sanjeevani',
    menu: desk,
    settings: { ...settings, ...staffList, ...displays },
  },
  'a consultant': { person: 'doctor', clinic: 'Lotus', menu: desk, settings: displays },
  'a doctor in onboarding': {
    person: 'onboardingDoctor',
    menu: { ...learning, 'HELP AND SUPPORT': 'CustomerHelpNSupport' },
  },
  'the staff of a clinic': {
    person: 'clinicStaff',
    menu: desk,
    settings: { ...settings, ...displays },
  },
  'the staff of doctors': { person: 'staff', menu: desk, settings },
  'a receptionist with few rights': {
    person: 'doctorStaff',
    menu: { 'MY PATIENTS': 'MyPatientsScreen' },
    settings: { 'Help & Support': 'CustomerHelpNSupport' },
  },
  'a patient': {
    person: 'patient',
    home: 'PatientDashboardScreen',
    menu: {
      'PREVIOUS CHECKUPS': 'PreviousCheckups',
      'BOOK APPOINTMENT': 'BookAppointmentFromSlug',
      'PATIENT CARE CONTENT': 'PEMPatientScreen',
      'HELP AND SUPPORT': 'CustomerHelpNSupportPatient',
    },
  },
};

/** The screen has come, has finished loading, and complains of nothing. */
async function expectScreen(page: Page, route: RouteName): Promise<void> {
  await expectRoute(page, route);
  await expect(page.getByRole('progressbar'), route).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Try Again' }), route).toHaveCount(0);
  expect(await page.getByRole('alert').allTextContents(), route).toEqual([]);
}

for (const [name, role] of Object.entries(roles)) {
  test(`${name} follows the menu, comes back and logs out`, async ({ page, backend, enter }) => {
    test.slow();
    const errors: string[] = [];
    page.on('pageerror', ({ message }) => errors.push(message));
    const walk = async (ways: Ways, from: RouteName, open: (entry: string) => Promise<void>) => {
      for (const [entry, route] of Object.entries(ways)) {
        await open(entry);
        await expectScreen(page, route);
        await page.goBack();
        await expectRoute(page, from, `back from ${route}`);
        // The application returns to its own entry of the history, to take the next Back too.
        await page.waitForFunction(() => history.state?.takesBack);
      }
    };

    await enter(role.person);
    await untilHomeStands(page, role.person);
    await declineRating(page, role.person);
    if (role.clinic) await chooseClinic(page, role.clinic);
    await walk(role.menu, role.home ?? HOME, (entry) => openFromMenu(page, entry));
    if (role.settings) {
      await openFromMenu(page, 'SETTINGS');
      await walk(role.settings, 'SettingsScreen', (row) => press(page, row));
      await press(page, 'Logout');
    } else {
      await openFromMenu(page, 'LOGOUT');
    }
    await expectScreen(page, 'Login');

    const forbiddenOrUnanswered = backend.practice.journal.calls.filter(({ statusCode }) =>
      [403, 501].includes(Number(statusCode)),
    );
    expect(forbiddenOrUnanswered.map(({ operation }) => operation)).toEqual([]);
    expect(errors).toEqual([]);
  });
}
