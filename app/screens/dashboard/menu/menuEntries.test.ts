import type { StaffPermissions } from '@/core/session/permissions';
import { type MenuRole, menuEntries } from './menuEntries';

/** The entries as the user sees them; those in brackets are greyed. */
const shown = (role: MenuRole, permissions: StaffPermissions = {}) =>
  menuEntries(role, permissions).map(({ title, isDisabled }) =>
    isDisabled ? `(${title})` : title,
  );

test('each role has its own menu', () => {
  const allowed = { view_transaction_allow: true, view_offline_patients_allow: true };
  expect({
    doctor: shown({}),
    onboarding: shown({ isFromDoctorOnboard: true }),
    staff: shown({ isStaffLogin: true }, allowed),
    'staff without rights': shown({ isStaffLogin: true }),
    patient: shown({ isPatient: true }),
  }).toMatchInlineSnapshot(`
{
  "doctor": [
    "HOME",
    "MY PATIENTS",
    "WEBINAR",
    "PATIENT EDUCATION",
    "NVR MED UPDATES",
    "MESSAGES",
    "MY TRANSACTIONS",
    "MY SCHEDULE & FEES",
    "ONLINE APPOINTMENT LOG",
    "SETTINGS",
  ],
  "onboarding": [
    "HOME",
    "(MY PATIENTS)",
    "WEBINAR",
    "(PATIENT EDUCATION)",
    "NVR MED UPDATES",
    "(MESSAGES)",
    "(MY TRANSACTIONS)",
    "(MY SCHEDULE & FEES)",
    "(ONLINE APPOINTMENT LOG)",
    "(SETTINGS)",
    "HELP AND SUPPORT",
    "LOGOUT",
  ],
  "patient": [
    "HOME",
    "PREVIOUS CHECKUPS",
    "BOOK APPOINTMENT",
    "PATIENT CARE CONTENT",
    "HELP AND SUPPORT",
    "LOGOUT",
  ],
  "staff": [
    "HOME",
    "MY PATIENTS",
    "MESSAGES",
    "MY TRANSACTIONS",
    "MY SCHEDULE & FEES",
    "ONLINE APPOINTMENT LOG",
    "SETTINGS",
  ],
  "staff without rights": [
    "HOME",
    "(MY PATIENTS)",
    "MESSAGES",
    "(MY TRANSACTIONS)",
    "MY SCHEDULE & FEES",
    "ONLINE APPOINTMENT LOG",
    "SETTINGS",
  ],
}
`);
});

test('home is the home of the role', () => {
  const home = (role: MenuRole) => menuEntries(role, {})[0].route;
  expect(home({ isPatient: true })).toBe('PatientDashboardScreen');
  expect(home({ isSingleClinic: true })).toBe('MultipleDoctorAccountDashboardScreen');
  expect(home({ isStaffLogin: true })).toBe('MultipleDoctorAccountDashboardScreen');
});
