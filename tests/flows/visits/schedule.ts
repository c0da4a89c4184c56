/*
 * Lists the visits to the schedule screens. Each name in `screens` gives two visits, one by the
 * doctor and one by the doctor's staff, and each name in `trails` gives the doctor one visit to
 * the logs.
 */
import type { Visit } from './visit';

/**
 * `as const` keeps the names as literals; as plain strings they would not fit `route`.
 */
const screens = [
  'SchedulesAndFeesScreen',
  'ManageSlotDurationAndFee',
  'SetAvailability',
  'MyCalendar',
  'MyVacation',
  'BlukReschedule',
] as const;

const trails = ['DURATIONANDFEES', 'MYCALENDAR', 'MYVACATION', 'BULKRESCHEDULE'] as const;

export const scheduleVisits: Visit[] = [
  ...screens.flatMap((route): Visit[] => [
    { person: 'doctor', route },
    { person: 'doctorStaff', route },
  ]),
  { person: 'clinicStaff', route: 'SchedulesAndFeesScreen' },
  { person: 'busyDoctor', route: 'ManageSlotDurationAndFee', params: { selectedIndex: 4 } },
  {
    person: 'busyDoctor',
    route: 'SetAvailability',
    params: { selectedIndex: 4, isShowSlots: true, duration: '30' },
  },
  ...trails.map(
    (fromScreen): Visit => ({
      person: 'doctor',
      route: 'MyScheduleAndFeesLogsScreen',
      params: { fromScreen },
    }),
  ),
  {
    person: 'doctorStaff',
    route: 'MyScheduleAndFeesLogsScreen',
    params: { fromScreen: 'SETAVAILABILITY' },
  },
];
