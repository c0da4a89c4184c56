import { pickDay } from '@/components/pickers/period';
import { stdFormatDate } from '@/core/time/dates';
import { addDays, indiaTime, toMoment } from '@/core/time/india';
import type { ClinicDoctor } from '@/screens/dashboard/clinicRecords';
import { doctorChoices, doctorNameFilterSubType } from '@/screens/dashboard/doctorNameFilter';

/** What a patient's history can be filtered by. */

export interface AppointmentFilterEntry {
  title: string;
  /** Periods have none: they are known as the very entry of their table. */
  value?: string | ClinicDoctor;
  /** A small line under the title. */
  note?: string;
  isProcedure?: boolean;
  hideForConsultation?: number[];
}

export type FilterTable = Record<string, AppointmentFilterEntry>;

/** Only a day that was picked on the calendar has a `timestamp` other than 0, and its parts. */
export interface FilterDay {
  dateString: string;
  timestamp?: number;
  year?: number;
  month?: number;
  day?: number;
}

export interface Period {
  start: FilterDay;
  end: FilterDay;
}

export const filterTabs = [
  'Appointment Date',
  'Doctor Name',
  'Consultation',
  'Appointment Status',
] as const;

export type FilterTab = (typeof filterTabs)[number];

export interface AppointmentHistoryFilters
  extends Record<FilterTab | 'Mark Check-In Date', AppointmentFilterEntry> {
  startDate?: FilterDay;
  endDate?: FilterDay;
  startDateMCI?: FilterDay;
  endDateMCI?: FilterDay;
}

const periods = () => ({
  all: { title: 'All' },
  today: { title: 'Today' },
  last7Days: { title: 'Last 7 Days' },
  last30Days: { title: 'Last 30 Days' },
  dateRange: { title: 'Date Range' },
});

export const dateFilterSubType = periods();
export const markCheckInDateFilterSubType = periods();

export const consultationFilterSubType = {
  all: { title: 'All', value: 'all' },
  instantConsultation: { title: 'Instant Consultation', value: 'instant' },
  inClinincConsultation: { title: 'In-Clinic Consultation', value: 'inclinic' },
  online: { title: 'Online Consultation', value: 'online' },
};

const fixed = (title: string, value: string) => ({ title, value, isProcedure: false });

export const myAppointmentsConsultationFilterSubType = {
  all: fixed('All', 'all'),
  teleRegular: fixed('Tele-Consult Regular', 'tele-consult-regular'),
  teleFollowup: fixed('Tele-Consult Follow-Up', 'tele-consult-follow-up'),
  inClininc: fixed('In-Clinic Regular', 'in-clinic-regular'),
  inClinincFollowup: fixed('In-Clinic Follow-Up', 'in-clinic-follow-up'),
  instantConsultation: fixed('Instant', 'instant'),
};

export const upcomingAppointmentStatusFilterSubType = {
  all: { title: 'All', value: 'all', hideForConsultation: [] },
  confirmed: { title: 'Confirmed', value: 'confirmed', hideForConsultation: [2] },
  checkedIn: { title: 'Checked In', value: 'checked-in', hideForConsultation: [1, 2] },
  inProgress: { title: 'In Progress', value: 'in-progress', hideForConsultation: [] },
  completed: { title: 'Completed', value: 'completed', hideForConsultation: [] },
  cancelled: { title: 'Cancelled', value: 'cancelled', hideForConsultation: [2] },
  noShow: { title: 'No Show', value: 'no-show', hideForConsultation: [] },
} satisfies FilterTable;

export const allAppointmentStatusFilterSubType = { ...upcomingAppointmentStatusFilterSubType };

export const defaultFilterType: AppointmentHistoryFilters = {
  'Appointment Date': dateFilterSubType.all,
  'Mark Check-In Date': markCheckInDateFilterSubType.all,
  'Doctor Name': doctorNameFilterSubType.all,
  Consultation: consultationFilterSubType.all,
  'Appointment Status': upcomingAppointmentStatusFilterSubType.all,
};

export const isSameEntry = (one: AppointmentFilterEntry, other: AppointmentFilterEntry) =>
  one === other || (one.value !== undefined && one.value === other.value);

export const isSet = (filters: AppointmentHistoryFilters, tab: FilterTab) =>
  !isSameEntry(filters[tab], defaultFilterType[tab]);

export const procedureTable = (names: readonly string[]): FilterTable =>
  Object.fromEntries(
    names.map((name) => [`distinct${name}`, { title: name, value: name, isProcedure: true }]),
  );

/** The rows of each tab. */
export function filterRows(
  doctors: readonly ClinicDoctor[],
  procedures: FilterTable,
): Record<FilterTab, AppointmentFilterEntry[]> {
  return {
    'Appointment Date': Object.values(dateFilterSubType),
    'Doctor Name': [doctorNameFilterSubType.all, ...doctorChoices(doctors)],
    Consultation: Object.values({ ...myAppointmentsConsultationFilterSubType, ...procedures }),
    'Appointment Status': Object.values(allAppointmentStatusFilterSubType),
  };
}

export const unpicked = (dateString: string): FilterDay => ({ timestamp: 0, dateString });

const daysBack = new Map<AppointmentFilterEntry, number>([
  [dateFilterSubType.today, 0],
  [dateFilterSubType.last7Days, 7],
  [dateFilterSubType.last30Days, 30],
]);

/** The period after a choice on the date tab. */
export function setStartEndDate(
  held: Period,
  choice: AppointmentFilterEntry,
  today: string,
): Period {
  if (choice === dateFilterSubType.dateRange) {
    return { start: unpicked(today), end: unpicked(today) };
  }
  const days = daysBack.get(choice);
  if (days === undefined) return held;
  return { start: { dateString: addDays(today, -days) }, end: { dateString: today } };
}

function picked(dateString: string): FilterDay {
  const { year, month, day } = indiaTime(dateString);
  return { dateString, timestamp: toMoment(dateString).getTime(), year, month: month + 1, day };
}

/** The days that the calendar marks: those that were picked on it. */
export const pickedRange = ({ start, end }: Period) =>
  start.year ? { start: start.dateString, end: end.dateString } : { start: '', end: '' };

export function touchDay(held: Period, day: string): Period {
  const { start, end } = pickDay(pickedRange(held), day);
  return { start: picked(start), end: picked(end) };
}

export const getSelectedDateText = ({ start, end }: Period): string =>
  start.year ? `${stdFormatDate(start.dateString)} - ${stdFormatDate(end.dateString)}` : '';
