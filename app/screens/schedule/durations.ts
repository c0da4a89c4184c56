import { getSlotType } from '@/core/records/consultationLabels';
import type { ProcedurePickerEntry } from './records';

/** The lengths that a slot can have, in minutes. */
export const durations = [2, 3, 4, 5, 10, 15, 20, 25, 30, 45, 60];

export const durationLabel = (minutes: number | undefined) => (minutes ? `${minutes} Mins` : '');

/** Any other length is its own `slot_type`. */
const codes: Record<number, number> = { 15: 0, 30: 1, 45: 2, 60: 3, 3: 6, 2: 7 };

export const slotTypeOf = (minutes: number): number => codes[minutes] ?? minutes;

const whole = (value: unknown) => Number.parseInt(String(value), 10);

/** The minutes of a code. Of a procedure, 2 and 3 are minutes already. */
export function getConsultationDuration(value: unknown, isProcedure = false): number | undefined {
  const code = whole(value);
  if (Number.isNaN(code)) return undefined;
  if (isProcedure && (code === 2 || code === 3)) return code;
  return durations.find((minutes) => codes[minutes] === code) ?? code;
}

/** The code that a procedure's range requests carry. */
export function procedureSlotType({ slot_type = '', consultation_duration }: ProcedurePickerEntry) {
  const isThreeMinutes = whole(slot_type) === 3 && whole(consultation_duration) === 3;
  return getSlotType(isThreeMinutes ? '6' : slot_type);
}
