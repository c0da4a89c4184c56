import type { DayRange } from '@/components/pickers/period';

/** Days from the first of a report's period to its last. */
export const LONGEST_SPAN = 365;

export function feedbackPayload({ start, end }: DayRange, clinicId: string) {
  return {
    clinic_id: clinicId.length > 5 ? clinicId : '',
    start_date: `${start} 00:00:00.000`,
    end_date: `${end} 23:59:59.999`,
  };
}

/** Only the backend can know that there is nothing: its refusal is the one failure that is a record. */
export function feedbackFailureText(failure: unknown): string {
  return Object(failure).statusCode === undefined
    ? 'Feedback report downloading failed'
    : 'There are no records available for selected period, so file can not be downloaded';
}
