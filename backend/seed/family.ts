/*
 * Gives one family a fixed set of past and coming visits on top of what other steps have booked,
 * then rates its open consultations. The visits go through `book`, so they get journeys, payments
 * and documents like others. Doctors, clinic and patient accounts are looked up by id and must
 * already exist.
 */
import { addDays } from '../dates';
import { type Booking, book } from './booking';
import { addDocument } from './clinical';
import { Random } from './random';
import type { World } from './world';

type Case = Pick<Booking, 'type' | 'status'> & Partial<Booking>;

/** What the family that can sign in always finds, beside the visits that chance has given it. */
export function addFamilyVisits(shared: World): void {
  // A random source of its own keeps these visits independent of how many draws earlier steps
  // took. The copy is shallow, so the records are still the shared ones.
  const world = { ...shared, random: new Random(3) };
  const { records, today, now } = world;
  // `days` is counted from today and may be negative. The booking is spread last, so it can
  // replace the default doctor, clinic or payment.
  const visit = (days: number, accountId: string, booking: Case) =>
    book(world, {
      doctor: records.doctors.get('2003')!,
      clinic_id: '610001',
      account: records.patientAccounts.get(accountId)!,
      start: `${addDays(today, days)} 18:00:00`,
      pays: 'online',
      ...booking,
    });
  const seen = visit(-3, '40011', { type: 0, status: 'completed' });
  // For a completed visit the last journey entry is by the doctor, whether it is the end, the
  // invoice or the shared prescription.
  const by = seen.journey.at(-1)!.by;
  addDocument(world, seen, { kind: 'manual prescription', title: 'Diet chart.pdf', by });
  // What Dr. Iyer looks up during today's call.
  const doctor = records.doctors.get('2001')!;
  visit(-2, '40012', { type: 5, status: 'completed', doctor });
  visit(6, '40011', { type: 1, status: 'confirmed' });
  for (const baby of [
    visit(9, '40013', { type: 5, status: 'confirmed' }),
    visit(-26, '40013', { type: 5, status: 'completed', doctor, bare: true }),
  ]) {
    // `book` picks the purpose by chance, so it is overwritten afterwards.
    baby.purpose_of_appointment = 'Vaccination';
  }

  // They have answered every question for stars, which would otherwise greet each look at the home.
  const unrated = records.appointments.where(
    ({ id, patient_account_id, status, consultation_type }) =>
      records.patientAccounts.get(patient_account_id)?.patient_id === '4001' &&
      status === 'completed' &&
      consultation_type < 3 &&
      !records.feedback.find((each) => each.appointment_id === id && each.from === 'patient'),
  );
  // Comes after the bookings above, so their completed consultations can be covered too. The
  // rating is dated to the last journey entry.
  for (const { id: appointment_id, journey } of unrated) {
    const at = journey.at(-1)?.at ?? now;
    const id = records.newId();
    records.feedback.add({ id, appointment_id, at, from: 'patient', stars: 5, comment: '' });
  }
  records.userSettings.add({
    id: 'StoreRating 4001',
    user_id: '4001',
    clinic_id: '',
    section_type: 'StoreRating',
    values: { redirected_for_feedback: '1' },
  });
}
