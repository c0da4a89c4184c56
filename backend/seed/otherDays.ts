/*
 * Fills the weeks around today with random bookings for a doctor, and separately gives patients
 * four older visits each. Both go through book, and some completed visits also receive a patient's
 * feedback. The draws come from the shared random sequence, so the order of calls decides the
 * result.
 */
import { addDays, addMinutes, weekdayOf } from '../dates';
import type { Doctor, PatientAccount } from '../records';
import { book } from './booking';
import { comments } from './texts';
import type { World } from './world';

const PAST_DAYS = 45;
const COMING_DAYS = 14;

/** Where a doctor sees about so many patients a day, in the weeks around today. */
export function addOtherDays(
  world: World,
  doctor: Doctor,
  clinic_id: string,
  patients: PatientAccount[],
  perDay: number,
): void {
  const { random, today, records } = world;
  for (let offset = -PAST_DAYS; offset <= COMING_DAYS; offset += 1) {
    const day = addDays(today, offset);
    // Today is left out here, as is weekday 0.
    if (offset === 0 || weekdayOf(day) === 0) continue;
    // With perDay 9 a day gets 5 to 9 visits, a quarter of an hour apart from 09:30; the fifth
    // starts at 10:30.
    const count = random.between(Math.ceil(perDay / 2), perDay);
    for (let index = 0; index < count; index += 1) {
      const isPast = offset < 0;
      const appointment = book(world, {
        doctor,
        clinic_id,
        account: random.pick(patients),
        start: addMinutes(`${day} 09:30:00`, index * 15),
        type: random.pick([5, 5, 6, 0, 1, 4] as const),
        status: isPast
          ? random.pick([
              'completed',
              'completed',
              'completed',
              'completed',
              'cancelled',
              'no show',
            ])
          : 'confirmed',
      });
      // Feedback is dated by the last step of the visit's journey, which a completed visit must
      // therefore have.
      if (appointment.status === 'completed' && random.chance(0.3)) {
        records.feedback.add({
          id: records.newId(),
          appointment_id: appointment.id,
          at: appointment.journey.at(-1)!.at,
          from: 'patient',
          stars: random.pick([5, 5, 4, 4, 3]),
          comment: random.pick(comments),
        });
      }
    }
  }
}

/** Years back: what makes a patient's history worth opening. */
export function addHistories(world: World, doctor: Doctor, patients: PatientAccount[]): void {
  const { random, today } = world;
  for (const account of patients) {
    for (let visit = 1; visit <= 4; visit += 1) {
      // The distance is drawn anew for each visit: the second lies 160 to 260 days back, the third
      // 240 to 390, so they can change places. Even the nearest, at 80 days, is older than the 45
      // days filled above.
      const day = addDays(today, -visit * random.between(80, 130));
      const start = `${day} ${10 + visit}:30:00`;
      book(world, {
        doctor,
        clinic_id: '',
        account,
        start,
        type: visit % 2 ? 5 : 0,
        status: 'completed',
      });
    }
  }
}
