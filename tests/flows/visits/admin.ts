/*
 * Lists visits to settings, transactions, notifications, account and staff screens. The shared
 * screens are crossed with three people, and the remaining entries are written out singly.
 */
import type { Visit } from './visit';

const people = ['doctor', 'staff', 'clinicStaff'] as const;
const screens = ['SettingsScreen', 'MyTransactionsScreen', 'NotificationScreen'] as const;
const ownPractice = { doctorId: '2001', clinic_id: '' };

/**
 * Three people times three screens gives nine visits, the doctor's three first. flatMap keeps them
 * in one level, where map would nest an array per person.
 */
export const adminVisits: Visit[] = [
  ...people.flatMap((person) => screens.map((route): Visit => ({ person, route }))),
  { person: 'doctorStaff', route: 'SettingsScreen' },
  { person: 'doctor', route: 'AccountInfoCard' },
  { person: 'doctor', route: 'AccountUpdate' },
  { person: 'doctor', route: 'ManageStaffMembersScreen' },
  {
    person: 'doctor',
    route: 'AddNewStaffMemberScreen',
    params: { ...ownPractice, isUpdate: false },
  },
];
