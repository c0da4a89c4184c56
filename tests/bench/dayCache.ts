/*
 * Compares the time to take one changed appointment into a cache that has been fed 250 days with
 * the same for a cache fed one day. The cache is kept as JSON text, so parsing and writing it
 * count along with merging and making the day's cards. Both texts are built once and are not
 * altered by the timed runs.
 */
import { addDays } from '../../app/core/time/india';
import { appointment } from '../../app/screens/appointments/appointment.fixture';
import { cardFields } from '../../app/screens/appointments/cardModel/cardFields';
import {
  type DayFetch,
  dayAppointments,
  isFresh,
  mergeAnswer,
} from '../../app/screens/appointments/dayCache';
import { median, report } from './measure';

/** One changed appointment on a device that has been in use for 250 days, against a new one. */
const DAYS = 250;
const PATIENTS = 40;
const RUNS = 200;

const TODAY = '2024-05-10';
const DOCTOR = '31';
const context = { now: new Date(`${TODAY}T12:00:00+05:30`), user: { user_id: DOCTOR } };

const patientsOf = (day: string) =>
  Array.from({ length: PATIENTS }, (_, index) =>
    appointment({ appointment_id: `${day}/${index}`, appointment_date: day, clinic_id: '' }),
  );

/** Takes an answer into the stored text, and gives the new text and the day's cards. */
function take(stored: string, day: string, changed = patientsOf(day)) {
  // Starts from text at each call, so no run sees what another has merged.
  const cache = JSON.parse(stored);
  const fetch: DayFetch = {
    clinic: 'default',
    day,
    doctorIds: [DOCTOR],
    sentAt: `${day} 12:00:00`,
    wasFresh: isFresh(cache.default?.[day], [DOCTOR], day),
    isForced: false,
    rescheduleDay: '',
  };
  const merged = mergeAnswer(cache, fetch, changed);
  const text = JSON.stringify(merged);
  const cards = dayAppointments(merged, fetch).map((record) =>
    Object.assign(record, cardFields(record, context)),
  );
  return { text, cards };
}

/**
 * Feeds the days from oldest to newest: 3 days give 8, 9 and 10 May, so today always comes last.
 */
function cacheAfter(days: number): string {
  let stored = '{}';
  for (let ago = days - 1; ago >= 0; ago -= 1) stored = take(stored, addDays(TODAY, -ago)).text;
  return stored;
}

function timeOfChange(stored: string): number {
  // Made before the clock starts, as building the fixtures is not part of the cost.
  const [changed] = patientsOf(TODAY);
  const start = performance.now();
  const { cards } = take(stored, TODAY, [{ ...changed, appointment_status: 'Checked In' }]);
  const time = performance.now() - start;
  // The answer held a single appointment, so 40 cards prove that it was merged into the stored day
  // and didn't replace it.
  if (cards.length !== PATIENTS) throw new Error('The day is not whole');
  return time;
}

const stored = { fresh: cacheAfter(1), used: cacheAfter(DAYS) };
const times = { fresh: [] as number[], used: [] as number[] };
// Runs -50 to -1 are dropped, which leaves 200 counted pairs.
for (let run = -50; run < RUNS; run += 1) {
  const pair = [timeOfChange(stored.fresh), timeOfChange(stored.used)];
  // The first runs warm the compiler up.
  if (run < 0) continue;
  times.fresh.push(pair[0]);
  times.used.push(pair[1]);
}
const [fresh, used] = [median(times.fresh), median(times.used)];
console.log(
  `A change: ${fresh.toFixed(2)} ms on a new device, ${used.toFixed(2)} ms after 250 days`,
);
report('a change after 250 days of use, against one on a new device', used / fresh, 1.5);
