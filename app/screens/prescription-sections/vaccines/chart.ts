import { holdsName, isNumeric } from '@/core/text';
import { parseAgeToYearNumber } from '@/core/time/ages';
import { addDays, daysInMonth, indiaMoment, indiaTime, practiceDay } from '@/core/time/india';
import type { VaccineGroup, VaccineRecord } from '@/screens/prescription/types';

/** A group as the step holds it. */
export interface ChartGroup {
  title: string;
  vaccines: VaccineRecord[];
}

type Unit = 'days' | 'weeks' | 'months' | 'years';

const OLDEST_CHILD = 16;
const MOST_DOTS = 3;

/** The age in a group's title. What is due at birth is given on the day after. */
export function getAddNumberUnit(title: string): [number: string, unit: Unit] {
  const words = title.toLowerCase();
  if (words.includes('birth')) return ['1', 'days'];
  const unit = (['years', 'months', 'weeks'] as const).find((one) =>
    words.includes(one.slice(0, -1)),
  );
  return [words.split(' ')[0], unit ?? 'days'];
}

/** A month that is too short for the day of birth gives its last day. */
export function getDueDate(number: string, unit: Unit, born: string): string {
  if (!isNumeric(number) || !practiceDay(born)) return '';
  const count = Number(number);
  if (unit === 'days' || unit === 'weeks')
    return addDays(born, unit === 'days' ? count : count * 7);
  const { year, month, day } = indiaTime(born);
  const dueMonth = month + (unit === 'months' ? count : count * 12);
  return practiceDay(indiaMoment(year, dueMonth, Math.min(day, daysInMonth(year, dueMonth))));
}

/** With a child's due dates where the backend names none. The ninth year's group is for girls. */
export function chartGroups(
  groups: readonly VaccineGroup[],
  { born = '', isFemale }: { born?: string; isFemale: boolean },
  now: Date,
): ChartGroup[] {
  const isChild = !!born && Number(parseAgeToYearNumber(born, true, now)) <= OLDEST_CHILD;
  const forGirls = groups.filter(({ title }) => title.toLowerCase().includes('9 years')).at(-1);
  return groups
    .filter((group) => isFemale || group !== forGirls)
    .map(({ title, vaccines }) => {
      const due = isChild ? getDueDate(...getAddNumberUnit(title), born) : '';
      const dated = (vaccines ?? []).map((vaccine) => ({
        ...vaccine,
        name: (vaccine.name ?? '').trim(),
        scheduled_date: vaccine.scheduled_date || due,
      }));
      return { title, vaccines: dated };
    });
}

const allOf = (groups: readonly ChartGroup[]) => groups.flatMap(({ vaccines }) => vaccines);

/** By day, a dot for each vaccine that was given. */
export function getMarkedDates(groups: readonly ChartGroup[]): Record<string, number> {
  const dots: Record<string, number> = {};
  for (const { vaccinated_date: day } of allOf(groups)) {
    if (day) dots[day] = Math.min(MOST_DOTS, (dots[day] ?? 0) + 1);
  }
  return dots;
}

export const givenOn = (groups: readonly ChartGroup[], day: string): VaccineRecord[] =>
  allOf(groups).filter(({ vaccinated_date }) => vaccinated_date === day);

/** What an earlier prescription has recorded stays as it is. */
export const isOfThisVisit = ({ prescription_id }: VaccineRecord, prescriptionId: string) =>
  !prescription_id || String(prescription_id) === prescriptionId;

/** A dose is taken back only in the prescription that has recorded it. */
export const isDeletable = (
  { vaccinated_date, prescription_id }: VaccineRecord,
  prescriptionId: string,
) => !vaccinated_date || String(prescription_id) === prescriptionId;

export function groupsWith(groups: readonly ChartGroup[], search: string): readonly ChartGroup[] {
  if (search === '') return groups;
  const isMatch = ({ name }: VaccineRecord) => holdsName(name, search);
  return groups
    .map((group) => ({ ...group, vaccines: group.vaccines.filter(isMatch) }))
    .filter(({ vaccines }) => vaccines.length > 0);
}

export function statusOf({ vaccinated_date, scheduled_date }: VaccineRecord, today: string) {
  if (vaccinated_date) return 'given';
  return scheduled_date && scheduled_date < today ? 'overdue' : 'due';
}

/** The next day on which vaccines fall due, now that one was given, and their names. */
export function nextDue(groups: readonly ChartGroup[], given: VaccineRecord, now: Date) {
  const entry = given.prescription_vaccination_id;
  const waiting = allOf(groups).filter(
    (vaccine) =>
      !vaccine.vaccinated_date &&
      vaccine.vaccine_id !== given.vaccine_id &&
      !(entry && vaccine.prescription_vaccination_id === entry) &&
      Date.parse(vaccine.scheduled_date ?? '') > now.getTime(),
  );
  const [day] = waiting.map(({ scheduled_date }) => scheduled_date).sort();
  const names = waiting.filter((one) => one.scheduled_date === day).map(({ name }) => name);
  return day ? { day, names } : undefined;
}
