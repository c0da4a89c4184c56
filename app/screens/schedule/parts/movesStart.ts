import type { DayRange } from '@/components/pickers/period';

/**
 * Whoever lets a range begin on another day must not lose all of its days but this one. So the first press in a
 * calendar that was opened from the start date moves the start alone, and one farther back corrects it.
 */
export const movesStart = (opened: DayRange, days: DayRange, day: string): boolean =>
  opened.start < opened.end &&
  days.end === opened.end &&
  day < (days === opened ? days.end : days.start);
