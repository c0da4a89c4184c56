import { nationalNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { DAY, INDIA_OFFSET } from '@/core/time/india';
import { readServerDateTime } from '@/core/time/times';
import type { PatientAccount } from '@/screens/booking/records';
import type { PastAppointment } from '../records';

const UPLOAD_DAYS = 15;

const followUpDot = {
  key: 'followup',
  color: palette.indicator,
  selectedDotColor: palette.indicator,
};
const initialDot = {
  key: 'initial',
  color: palette.primary,
  selectedDotColor: palette.primaryDark,
};

interface DayMark {
  dots?: { key: string; color: string; selectedDotColor: string }[];
  selected?: boolean;
  selectedColor?: string;
}

/** A dot for the follow-ups of a day and one for its initial visits, in that order. */
export function makeMarkedDates(
  visits: readonly Pick<PastAppointment, 'appointment_date' | 'is_follow_up'>[],
  chosen: string,
): Record<string, DayMark> {
  const marks: Record<string, DayMark> = {};
  for (const dot of [followUpDot, initialDot]) {
    const ofKind = visits.filter(
      (each) => (each.is_follow_up === 'False') === (dot === initialDot),
    );
    for (const day of new Set(ofKind.map(({ appointment_date }) => appointment_date))) {
      marks[day] = { dots: [...(marks[day]?.dots ?? []), dot] };
    }
  }
  if (chosen) marks[chosen] = { ...marks[chosen], selected: true, selectedColor: palette.primary };
  return marks;
}

export function isPatientCanUploadFile(
  { appointment_end_date_time }: Pick<PastAppointment, 'appointment_end_date_time'>,
  now: number,
): boolean {
  const end = readServerDateTime(appointment_end_date_time ?? '').getTime() - INDIA_OFFSET;
  return !(Math.round((now - end) / DAY) > UPLOAD_DAYS);
}

export const offersFollowUp = ({ rebooking_available }: PastAppointment): boolean =>
  rebooking_available === 'True' || rebooking_available === 'true';

export function doctorLine(visit: PastAppointment): string {
  const { doctor_prefix_name, doctor_first_name, doctor_middle_name, doctor_last_name } = visit;
  const prefix = doctor_prefix_name && `${doctor_prefix_name.replace(/\.$/, '')}.`;
  return [prefix, doctor_first_name, doctor_middle_name, doctor_last_name]
    .filter(Boolean)
    .join(' ');
}

/** Where a follow-up's notices go: as the person's account says, else to the number of the visit. */
export function whatsAppOf(
  visit: Pick<PastAppointment, 'patient_phone_no'>,
  own: PatientAccount | undefined,
) {
  return {
    whatsapp_consent: own?.whatsapp_consent || 'True',
    whatsapp_number: nationalNumber(own?.whatsapp_number || visit.patient_phone_no),
  };
}
