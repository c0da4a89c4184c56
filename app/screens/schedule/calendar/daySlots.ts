import { CONSULTATION_TYPE } from '@/core/constants';
import { practiceDay } from '@/core/time/india';
import { type BookingTimeSlot, getTimeSlots, type SlotGroups } from '@/core/time/slots';
import { isProcedure } from '../pickerEntries';
import type { ProcedurePickerEntry } from '../records';

/** The slots of a day that are still to come. Those that the doctor has open are checked. */
export function groupSlots(slots: BookingTimeSlot[], date: string, now: Date): SlotGroups {
  const groups = getTimeSlots(true, slots, true, date === practiceDay(now) ? 0 : 1, false, now);
  const check = (part: BookingTimeSlot[]) =>
    part.map((slot) => ({ ...slot, isSelected: Number(slot.doctor_status) === 1 }));
  return {
    morning: check(groups.morning),
    afternoon: check(groups.afternoon),
    evening: check(groups.evening),
  };
}

/** The ids of all that is to be closed on that day. */
export const getUpdatedSlots = ({ morning, afternoon, evening }: SlotGroups) =>
  [...morning, ...afternoon, ...evening].filter((slot) => !slot.isSelected).map(({ id }) => id);

export function selectionOf(slots: BookingTimeSlot[]): boolean | 'mixed' {
  if (slots.every(({ isSelected }) => isSelected)) return true;
  return slots.some(({ isSelected }) => isSelected) ? 'mixed' : false;
}

/** The position of "In-Clinic Follow-Up", the last of the default types. */
const LAST_DEFAULT = 3;

/** What is said, and offered next, once the slots of the entry at `position` are saved. */
export function nextStep(entries: readonly ProcedurePickerEntry[], position: number) {
  const name = entries[position]?.procedure_name;
  const containt = `Selected time slot will be opened up for ${name} appointments`;
  if (position > LAST_DEFAULT) {
    return { selectedIndex: position, texts: { title: 'Procedure Added Successfully', containt } };
  }
  const next = position < LAST_DEFAULT ? entries[position + 1] : undefined;
  return {
    selectedIndex: position + 1,
    texts: {
      title: 'Procedure Updated Successfully',
      containt,
      highlightedContaint: next
        ? `Do you want to update  \n ${next.procedure_name} settings?`
        : 'Do you want to Add a Procedure?',
      positiveBtnTitle: 'Yes',
      negativeBtnTitle: 'Maybe Later',
    },
  };
}

/** How the slot request names an entry. */
export const entryFields = (entry: ProcedurePickerEntry | undefined) => ({
  consultation_type: entry?.consultation_type,
  procedure_id: isProcedure(entry) ? entry?.id : '',
});

export const isFollowUp = (entry: ProcedurePickerEntry | undefined) =>
  entry?.consultation_type === CONSULTATION_TYPE.TELECONSULT_FOLLOWUP;
