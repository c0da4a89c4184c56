import { hasId } from '@/core/records/ids';
import { callCloudwatchErro } from '@/core/requests/errorReport';
import { cardFields } from './cardModel/cardFields';
import { keepUnchanged } from './cardModel/keepUnchanged';
import type { AppointmentCardModel, CardContext, DayAppointment } from './cardModel/types';

/** Appointments at the same time keep one order between refreshes. */
function byTime(one: AppointmentCardModel, other: AppointmentCardModel): number {
  const [first, second] = [one.appoinmentExactTime, other.appoinmentExactTime];
  if (first !== second) return first < second || Number.isNaN(second) ? -1 : 1;
  return String(one.appointment_id).localeCompare(String(other.appointment_id));
}

/**
 * The cards of a day by time. A record that can't be turned into one is left out and reported; what
 * says the same as before stays the same object.
 */
export function dayCards(
  records: DayAppointment[],
  context: CardContext,
  shown: AppointmentCardModel[] = [],
): AppointmentCardModel[] {
  const cards: AppointmentCardModel[] = [];
  for (const record of records) {
    try {
      cards.push(Object.assign(record, cardFields(record, context)));
    } catch (error) {
      callCloudwatchErro(String(error), 'appointment card');
    }
  }
  return keepUnchanged(shown, cards.sort(byTime));
}

/**
 * What is known of a day when it can't be fetched: the cards on screen, and for doctors who have
 * none there those of the cache.
 */
export function lastKnownCards(
  shown: AppointmentCardModel[],
  cached: AppointmentCardModel[],
  { day, doctorIds }: { day: string; doctorIds: string[] },
): AppointmentCardModel[] {
  const onScreen = shown.filter(
    ({ appointment_date, doctor_id }) =>
      appointment_date === day && (!doctor_id || hasId(doctorIds, doctor_id)),
  );
  const doctorsOnScreen = new Set(onScreen.map(({ doctor_id }) => doctor_id));
  const others = cached.filter(({ doctor_id }) => !doctorsOnScreen.has(doctor_id));
  return [...onScreen, ...others].sort(byTime);
}

/** An answer may list an appointment twice. */
export function firstOfEach(records: DayAppointment[]): DayAppointment[] {
  const seen = new Set();
  return records.filter(({ appointment_id }) => {
    if (seen.has(appointment_id)) return false;
    seen.add(appointment_id);
    return true;
  });
}
