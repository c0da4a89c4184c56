import { type DayRange, pickDay } from '@/components/pickers/period';
import { addDays, practiceDay, toMoment } from '@/core/time/india';
import { defaultConsultationTypes } from '../pickerEntries';
import type { Id } from '../records';

export interface LogFilterOption {
  title: string;
  /** What is sent. */
  value: string;
  /** Of a procedure. */
  id?: Id;
  subTitle?: string;
}

export interface FilterDay {
  /** YYYY-MM-DD; empty when no date filter applies. */
  dateString: string;
  /** 0 for a day that nobody picked. */
  timestamp: number;
}

const choiceKeys = [
  'dateFilter',
  'consultationFilter',
  'actionFilter',
  'roleFilter',
  'roleNameFilter',
] as const;

export type ChoiceKey = (typeof choiceKeys)[number];

export interface LogsFilters extends Record<ChoiceKey, LogFilterOption> {
  startDate: FilterDay;
  endDate: FilterDay;
}

export const RANGE = 'range';
const MAX_DAYS = 60;
const all: LogFilterOption = { title: 'All', value: 'all' };
const noDay: FilterDay = { timestamp: 0, dateString: '' };

export const defaultLogsFilters: LogsFilters = {
  dateFilter: all,
  consultationFilter: all,
  actionFilter: all,
  roleFilter: all,
  roleNameFilter: all,
  startDate: noDay,
  endDate: noDay,
};

export const isSet = (filters: LogsFilters, key: ChoiceKey) => filters[key].value !== all.value;

export const hasFilters = (filters: LogsFilters) => choiceKeys.some((key) => isSet(filters, key));

export const named = (name: string): LogFilterOption => ({ title: name, value: name });

const options = (titles: Record<string, string>) =>
  Object.entries(titles).map(([title, value]) => ({ title, value }));

interface Category {
  title: string;
  key: ChoiceKey;
  /** Of its search field, where it has one. */
  placeholder?: string;
  choices: LogFilterOption[];
}

export const categoriesOf = (
  consultationList: readonly LogFilterOption[],
  roleNameList: readonly LogFilterOption[],
): Category[] => [
  {
    title: 'Date & Time',
    key: 'dateFilter',
    choices: [
      all,
      ...options({ Today: '1', 'Last 7 Days': '7', 'Last 30 Days': '30' }),
      { title: 'Date Range', value: RANGE, subTitle: 'Maximum Selection Limit Is 2 Months' },
    ],
  },
  {
    title: 'Consultation',
    key: 'consultationFilter',
    placeholder: 'Search for procedures',
    choices: [
      all,
      ...defaultConsultationTypes.map(({ procedure_name }) => named(procedure_name)),
      ...consultationList,
    ],
  },
  {
    title: 'Action',
    key: 'actionFilter',
    placeholder: 'Search for field',
    choices: [
      all,
      ...options({
        'Consultation Duration': 'consultation_duration',
        'Consultation Fees': 'consultation_fees',
        'Consultation Type': 'consultation_type',
        Discount: 'discount',
        Instructions: 'instruction',
        'New Slot': 'new_slot',
        'Delete Slot': 'delete_slot',
        'Procedure Name': 'procedure_name',
      }),
    ],
  },
  {
    title: 'Role',
    key: 'roleFilter',
    choices: [all, ...options({ Doctor: 'doctor', Staff: 'staff' })],
  },
  {
    title: 'Role Name',
    key: 'roleNameFilter',
    placeholder: 'Search Person',
    choices: [all, ...roleNameList],
  },
];

const pickedDay = (dateString: string): FilterDay => ({
  dateString,
  timestamp: toMoment(dateString).getTime(),
});

const todayOf = (now: Date): FilterDay => ({ dateString: practiceDay(now), timestamp: 0 });

/** The days of a choice under "Date & Time". Those of a range come from the calendar. */
export function onPressDateSubFilter(value: string, now: Date): Partial<LogsFilters> {
  if (value === RANGE) return {};
  if (value === all.value) return { startDate: noDay, endDate: noDay };
  const startDate = value === '1' ? todayOf(now) : pickedDay(addDays(now, -Number(value)));
  return { startDate, endDate: todayOf(now) };
}

/** The calendar's range after a touch; it ends 60 days after its start at the latest. */
export function touchDay(range: DayRange, day: string): DayRange {
  const { start, end } = pickDay(range, day);
  const last = addDays(start, MAX_DAYS);
  return { start, end: [end, last].sort()[0] };
}

/** A calendar on which no day was touched means today. */
export const periodOf = ({ start, end }: DayRange, now: Date): Partial<LogsFilters> =>
  start
    ? { startDate: pickedDay(start), endDate: pickedDay(end) }
    : { startDate: todayOf(now), endDate: todayOf(now) };

/** "Today" is the day on which the logs are asked for, whenever it was chosen. */
export const filterFields = (filters: LogsFilters, now: Date) => {
  const { startDate, endDate } = {
    ...filters,
    ...onPressDateSubFilter(filters.dateFilter.value, now),
  };
  return {
    start_date: startDate.dateString,
    end_date: endDate.dateString,
    doctor_name_filter: filters.roleNameFilter.value,
    role_filter: filters.roleFilter.value,
    consultation_filter: filters.consultationFilter.value,
    action_filter: filters.actionFilter.value,
  };
};
