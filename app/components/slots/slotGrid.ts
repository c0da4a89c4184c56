import { parseBoolean } from '@/core/text';
import type { BookingTimeSlot } from '@/core/time/slots';

/** So many slots show before "Show More". */
export const FIRST_SLOTS = 10;

type Named = Partial<Pick<BookingTimeSlot, 'id' | 'is_walkin'>>;

export const isBooked = (slot: BookingTimeSlot): boolean => Number(slot.patient_status) === 1;

export const isWalkIn = (slot: Named): boolean => parseBoolean(String(slot.is_walkin));

/** A walk-in slot and an ordinary one may share their id. */
export const isSameSlot = (slot: Named, other: Named | null | undefined): boolean =>
  other?.id != null && String(slot.id) === String(other.id) && isWalkIn(slot) === isWalkIn(other);
