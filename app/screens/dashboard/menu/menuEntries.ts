import type { IconName } from '@/components/Icon';
import type { StaffPermissions } from '@/core/session/permissions';
import { MenuItems, type MenuKey, type MenuRoute } from './menuItems';

export interface MenuRole {
  isPatient?: boolean;
  isStaffLogin?: boolean;
  /** A doctor whose onboarding is unfinished. */
  isFromDoctorOnboard?: boolean;
  /** A doctor without a clinic besides the own practice. */
  isSingleClinic?: boolean;
}

export interface MenuEntry {
  title: string;
  route: MenuRoute;
  icon: IconName;
  /** Shown while the entry's screen is the current one. */
  activeIcon: IconName;
  isDisabled: boolean;
  isNew?: boolean;
}

type RoleName = 'doctor' | 'onboarding' | 'staff' | 'patient';

const everyone: RoleName[] = ['doctor', 'onboarding', 'staff', 'patient'];
const practice: RoleName[] = ['doctor', 'onboarding', 'staff'];
const doctors: RoleName[] = ['doctor', 'onboarding'];

const entries: [
  title: string,
  key: MenuKey,
  roles: RoleName[],
  icon: IconName,
  activeIcon: IconName,
][] = [
  ['HOME', 'MultipleDoctorAccountDashboardScreen', everyone, 'home-outline', 'home'],
  [
    'PREVIOUS CHECKUPS',
    'previousCheckups',
    ['patient'],
    'clipboard-text-clock-outline',
    'clipboard-text-clock',
  ],
  ['BOOK APPOINTMENT', 'bookAppointment', ['patient'], 'calendar-plus-outline', 'calendar-plus'],
  ['MY PATIENTS', 'MyPatients', practice, 'account-group-outline', 'account-group'],
  ['WEBINAR', 'WebinarScreen', doctors, 'presentation-play', 'presentation-play'],
  ['PATIENT EDUCATION', 'DoctorKnowledgeCenter', doctors, 'book-open-outline', 'book-open'],
  ['PATIENT CARE CONTENT', 'PEMPatientScreen', ['patient'], 'book-open-outline', 'book-open'],
  [
    'NVR MED UPDATES',
    'DoctorMedUpdates',
    doctors,
    'newspaper-variant-outline',
    'newspaper-variant',
  ],
  ['MESSAGES', 'MessageFromDoctor', practice, 'message-text-outline', 'message-text'],
  ['MY TRANSACTIONS', 'MyTransactions', practice, 'cash-multiple', 'cash-multiple'],
  ['MY SCHEDULE & FEES', 'mySchedule', practice, 'calendar-month-outline', 'calendar-month'],
  [
    'ONLINE APPOINTMENT LOG',
    'PastAppointment',
    practice,
    'clipboard-list-outline',
    'clipboard-list',
  ],
  ['SETTINGS', 'settings', practice, 'cog-outline', 'cog'],
  [
    'HELP AND SUPPORT',
    'customerHelpNSupport',
    ['onboarding'],
    'help-circle-outline',
    'help-circle',
  ],
  [
    'HELP AND SUPPORT',
    'customerHelpNSupportPatient',
    ['patient'],
    'help-circle-outline',
    'help-circle',
  ],
  ['LOGOUT', 'logout', ['onboarding', 'patient'], 'logout', 'logout'],
];

const openWhileOnboarding = ['HOME', 'HELP AND SUPPORT', 'LOGOUT', 'NVR MED UPDATES', 'WEBINAR'];
const newEntries = ['NVR MED UPDATES', 'WEBINAR'];

const neededPermission: Record<string, keyof StaffPermissions> = {
  'PATIENT EDUCATION': 'access_knowledge_center_allow',
  'HELP AND SUPPORT': 'help_and_support_screen_allow',
  'MY TRANSACTIONS': 'view_transaction_allow',
  'MY PATIENTS': 'view_offline_patients_allow',
};

/** The entry is shown, but greyed and without effect. */
export function isDisableBttn(
  title: string,
  role: MenuRole,
  permissions: StaffPermissions,
): boolean {
  if (role.isPatient) return false;
  if (role.isFromDoctorOnboard) return !openWhileOnboarding.includes(title);
  if (!role.isStaffLogin) return false;
  const needed = neededPermission[title];
  return needed !== undefined && permissions[needed] !== true;
}

export function menuEntries(role: MenuRole, permissions: StaffPermissions): MenuEntry[] {
  const name = roleName(role);
  return entries
    .filter(([, , roles]) => roles.includes(name))
    .map(([title, key, , icon, activeIcon]) => ({
      title,
      route: MenuItems[title === 'HOME' ? homeKey(name, role.isSingleClinic) : key],
      icon,
      activeIcon,
      isDisabled: isDisableBttn(title, role, permissions),
      isNew: newEntries.includes(title),
    }));
}

function roleName({ isPatient, isStaffLogin, isFromDoctorOnboard }: MenuRole): RoleName {
  if (isPatient) return 'patient';
  if (isStaffLogin) return 'staff';
  return isFromDoctorOnboard ? 'onboarding' : 'doctor';
}

function homeKey(role: RoleName, isSingleClinic = false): MenuKey {
  if (role === 'patient') return 'patientDashboard';
  if (role === 'staff') return 'staffDashboardScreen';
  return isSingleClinic ? 'dashboard' : 'MultipleDoctorAccountDashboardScreen';
}
