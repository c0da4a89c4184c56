import { daysBetween } from '../dates';
import type { PatientAccount } from '../records';

const numbersOf = (age: string) => (age.match(/\d+/g) ?? []).map(Number);

const midnight = (year: number, month: number, day: number): string =>
  new Date(Date.UTC(year, month - 1, day)).toISOString().slice(0, 10);

/** "2 years 3 months 4 days" on a day. An age that was told is counted on or back from when it was. */
export function ageText(patient: PatientAccount, day: string): string {
  const { patient_dob, patient_age, age_told_on = day } = patient;
  if (patient_dob) return ageSince(patient_dob, day);
  const [years, months = 0, days = 0] = numbersOf(patient_age);
  if (years === undefined || age_told_on === day) return patient_age;
  const [year, month, date] = age_told_on.split('-').map(Number);
  return ageSince(midnight(year - years, month - months, date - days), day);
}

/** One that comes back as it was is not told anew: the patient has grown older since. */
export function tellAge(patient: PatientAccount, patient_age: string, day: string): void {
  const inDays = (age: string) => {
    const [years = -1, months = 0, days = 0] = numbersOf(age);
    return `${years} ${months} ${days}`;
  };
  if (inDays(patient_age) !== inDays(patient.patient_age)) patient.age_told_on = day;
  patient.patient_age = patient_age;
}

function ageSince(birth: string, day: string): string {
  if (day < birth) return '0 years 0 months 0 days';
  const [year, month, date] = birth.split('-').map(Number);
  const [thisYear, thisMonth, thisDate] = day.split('-').map(Number);
  const months = (thisYear - year) * 12 + thisMonth - month - (thisDate < date ? 1 : 0);
  const days = daysBetween(midnight(year, month + months, date), day);
  return `${Math.floor(months / 12)} years ${months % 12} months ${Math.max(0, days)} days`;
}
