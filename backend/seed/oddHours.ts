import { serviceNamed } from '../booking/slots';
import { addMinutes, weekdayOf } from '../dates';
import { book } from './booking';
import type { Practices } from './practices';
import { Random } from './random';
import type { World } from './world';

/** So long after the start there is still everything to try. */
const LOOK_MINUTES = 60;

/** The parts of a day that the usual hours leave out. */
const offHours: [start: string, end: string][] = [
  ['00:00:00', '09:00:00'],
  ['13:00:00', '17:00:00'],
  ['21:00:00', '23:59:00'],
];

/** What keeps the practice alive for whoever starts it outside its hours, or just before midnight. */
export function addOddHours(shared: World, practices: Practices): void {
  const world = { ...shared, random: new Random(11) };
  const until = addMinutes(world.now, LOOK_MINUTES);
  const lastDay = until.slice(0, 10);
  for (const day of new Set([world.today, lastDay])) addDuty(world, practices, day, until);
  if (lastDay !== world.today) addNight(world, practices, lastDay);
}

/** Dr. Ananya Iyer is on duty in her clinic, so that the desk can let somebody walk in. */
function addDuty(
  { records, now }: World,
  { ananya, sanjeevani }: Practices,
  day: string,
  until: string,
): void {
  const visits = { doctor_id: ananya.id, clinic_id: sanjeevani.id, consultation_type: 5 };
  for (const [start_time, end_time] of offHours) {
    if (`${day} ${end_time}` <= now || until < `${day} ${start_time}`) continue;
    records.schedules.add({
      id: records.newId(),
      service_id: serviceNamed(records, visits)!.id,
      start_date: day,
      end_date: day,
      days: [weekdayOf(day)],
      start_time,
      end_time,
    });
  }
}

/** At midnight the homes turn to a new day, which must not be an empty one. */
function addNight(world: World, { ananya: doctor, sanjeevani }: Practices, day: string): void {
  const visits = [
    ['00:30:00', '', '40011', 5, 'cash'],
    ['00:45:00', '', '40012', 0, 'online'],
    ['01:00:00', sanjeevani.id, '40021', 5, 'cash'],
  ] as const;
  for (const [time, clinic_id, accountId, type, pays] of visits) {
    const account = world.records.patientAccounts.get(accountId)!;
    const start = `${day} ${time}`;
    book(world, { doctor, clinic_id, account, start, type, pays, status: 'confirmed' });
  }
}
