/*
 * Finds an appointment today whose patient was born less than 90 days ago and books four completed
 * check-ups before it, with the same doctor and clinic. It reads today's bookings, so they must be
 * in the records first; without such a visit it adds nothing.
 */
import { addDays } from '../dates';
import type { Vitals } from '../records';
import { book } from './booking';
import type { World } from './world';

/** Days after birth, length, weight, head and upper arm circumference. */
const checkups = [
  [7, 49.6, 3.2, 34.6, 10.4],
  [21, 52.4, 3.9, 36.1, 11.1],
  [37, 54.3, 4.4, 37.2, 11.8],
  [56, 56.4, 4.95, 38.3, 12.4],
];

const unmeasured = {
  bp_systolic: '',
  bp_diastolic: '',
  temperature: '',
  spo2: '',
  random_glucose: '',
  pulse_rate: '',
  respiration_rate: '',
  lmp: '',
};

/** The infant who comes for his vaccines today has been weighed four times before. */
export function addGrowthVisits(world: World): void {
  const { records, today } = world;
  // Dates are compared as text, year first. An empty birth date sorts before any date, so patients
  // who only told their age never match.
  const visit = records.appointments.find(
    ({ appointment_date, patient_account_id }) =>
      appointment_date === today &&
      records.patientAccounts.get(patient_account_id)!.patient_dob > addDays(today, -90),
  );
  if (!visit) return;
  const account = records.patientAccounts.get(visit.patient_account_id)!;
  const doctor = records.doctors.get(visit.doctor_id)!;
  // Ages count from birth: a child born 70 days ago gets visits 63, 49, 33 and 14 days back.
  for (const [age, height, weight, head_circumference, muac] of checkups) {
    const start = `${addDays(account.patient_dob, age)} 08:30:00`;
    const booking = { doctor, clinic_id: visit.clinic_id, account, start, bare: true };
    const checkup = book(world, { ...booking, type: 5, status: 'completed' });
    const vitals: Vitals = { ...unmeasured, height, weight, head_circumference, muac };
    checkup.vitals = { ...vitals, measured: 'recumbent' };
    checkup.purpose_of_appointment = 'Well-baby check-up';
  }
}
