import { addMinutes, msOf } from '../dates';
import type { Clinic, Doctor, PatientAccount } from '../records';
import { type Booking, book } from './booking';
import { addDocument } from './clinical';
import { LARGE_CLINIC_ID } from './largeClinic';
import type { Practices } from './practices';
import type { World } from './world';

type Case = Pick<Booking, 'type' | 'status'> & Partial<Booking>;

const LAST_START = 23 * 60 + 40;

/** Every status, kind and way of paying, in the order in which they come during the day. */
const before: Case[] = [
  { type: 5, status: 'completed', pays: 'cash' },
  { type: 0, status: 'completed', pays: 'online', extendedBy: 10 },
  { type: 5, status: 'cancelled', pays: 'online' },
  { type: 4, status: 'completed', pays: 'partial' },
  { type: 6, status: 'no show', pays: 'cash' },
  { type: 2, status: 'completed', pays: 'online' },
  { type: 5, status: 'completed', pays: 'online', bare: true },
];
const after: Case[] = [
  { type: 5, status: 'checked in', pays: 'cash' },
  { type: 5, status: 'checked in', pays: 'online' },
  { type: 5, status: 'checked in', pays: 'cash', walkIn: true, custom: true, bare: true },
  { type: 0, status: 'confirmed', pays: 'online' },
  { type: 5, status: 'confirmed', pays: 'cash', masked: true },
  { type: 6, status: 'confirmed', pays: 'partial' },
  { type: 4, status: 'confirmed', pays: 'cash' },
  { type: 1, status: 'confirmed', pays: 'online' },
  { type: 5, status: 'confirmed', pays: 'online', custom: true },
  { type: 0, status: 'cancelled', pays: 'online' },
];

const inside: Case = { type: 5, status: 'in progress', pays: 'cash' };

/** The day that is looked at: some patients have been seen, one is inside, the others wait or come. */
export function addToday(
  world: World,
  { ananya, rohan, sandeep, sanjeevani, lotus }: Practices,
  patients: PatientAccount[],
): void {
  const { records, today } = world;
  const away = new Set(
    records.vacations
      .where(({ start_date, end_date }) => start_date <= today && today <= end_date)
      .map(({ doctor_id }) => doctor_id),
  );
  const at = dayAround(world);
  let next = 4;
  const fill = (doctor: Doctor, clinic: Clinic | undefined, cases: Case[], first: number) =>
    cases.map((each, index) => {
      next += 1;
      return book(world, {
        doctor,
        clinic_id: clinic?.id ?? '',
        account: patients[next % patients.length],
        // Whoever works in two places goes back and forth.
        start: at(first + index, clinic !== undefined),
        ...each,
      });
    });
  const [sunita, prakash, , arif] = patients;

  fill(ananya, undefined, before, -before.length);
  fill(ananya, undefined, [inside], 0);
  const waiting = [{ ...after[0], account: sunita }, ...after.slice(1)];
  // The family that can sign in always has a call to join.
  waiting[3] = { ...waiting[3], account: prakash };
  const [, , , call] = fill(ananya, undefined, waiting, 1);
  inviteGuest(world, call);

  fill(ananya, sanjeevani, before.slice(0, 5), -5);
  fill(ananya, sanjeevani, [{ ...after[0], account: arif }, ...after.slice(1, 6)], 0);
  fill(ananya, lotus, after.slice(4, 8), 7);
  fill(rohan, sanjeevani, before.slice(0, 3), -3);
  fill(rohan, sanjeevani, after.slice(0, 8), 0);
  fill(sandeep, undefined, [inside, after[0], ...after.slice(3, 7)], 0);

  const hospital = records.clinics.get(LARGE_CLINIC_ID)!;
  for (const clinic of [sanjeevani, hospital]) {
    for (const { doctor_id } of clinic.members.slice(0, 20)) {
      const doctor = records.doctors.get(doctor_id)!;
      if (doctor === ananya || doctor === rohan || away.has(doctor_id)) continue;
      const day = [inside, ...after.slice(0, 6)];
      const isResource = doctor.account_type > 0;
      fill(doctor, clinic, isResource ? day.map((each) => ({ ...each, type: 4 })) : day, 0);
    }
  }
}

/** A consultation with a third participant, who signs in with a code sent to this number. */
function inviteGuest(world: World, appointment: ReturnType<typeof book>): void {
  appointment.receiver = { id: '7001', phone_no: '+919876500031', name: 'Rukmini Kulkarni' };
  addDocument(world, appointment, {
    kind: 'receiver',
    title: 'Insurance card.pdf',
    by: 'Rukmini Kulkarni',
  });
}

/** A day with more patients than a screen can show: one doctor's own practice. */
export function addBusyDay(
  world: World,
  rohan: Doctor,
  patients: PatientAccount[],
  count: number,
): void {
  const { now, today, random } = world;
  let inside = false;
  for (let index = 0; index < count; index += 1) {
    const start = addMinutes(`${today} 08:00:00`, Math.floor((index * 12 * 60) / count));
    const waits = (msOf(start) - msOf(now)) / 60_000;
    let status: Booking['status'] = 'confirmed';
    if (waits < -20) {
      status = random.chance(0.9) ? 'completed' : random.pick(['cancelled', 'no show']);
    } else if (waits < 15) {
      status = inside ? 'checked in' : 'in progress';
      inside = true;
    }
    const type = random.pick([5, 5, 5, 6, 4, 0, 1] as const);
    const account = patients[index % patients.length];
    // Who consults online does not check in.
    if (type < 3 && status === 'checked in') status = 'confirmed';
    book(world, { doctor: rohan, clinic_id: '', account, start, type, status });
  }
}

/** The start of the patient who is inside (0), of those before (-1 ...) and after (1 ...). */
function dayAround({ now, today }: World): (place: number, isHalfStepLater: boolean) => string {
  const minutes = minutesOf(now);
  const present = minutes - (minutes % 5);
  // Half an hour for each, less where the day has just begun or is about to end.
  const stepTo = (room: number, count: number) =>
    Math.max(1, Math.min(30, Math.floor(room / (count + 1))));
  const back = stepTo(present, before.length);
  const on = stepTo(LAST_START - present, after.length + 1);
  return (place, isHalfStepLater) => {
    const step = place < 0 ? back : on;
    const start = present + (place + (isHalfStepLater ? 0.5 : 0)) * step;
    const inDay = Math.min(LAST_START, Math.max(0, Math.floor(start)));
    return addMinutes(`${today} 00:00:00`, inDay);
  };
}

const minutesOf = (moment: string) =>
  Number(moment.slice(11, 13)) * 60 + Number(moment.slice(14, 16));
