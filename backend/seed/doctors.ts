/*
 * Offers the building blocks from which practices are put together: a doctor, a clinic, the
 * membership that links them, and the services with their hours. A caller makes the doctor and the
 * clinic first, links them with `join`, and uses `offer` once for each place where the doctor
 * works. Services and schedules are what bookings rely on later, so the offers have to be in place
 * before appointments are made.
 */
import { type DoctorFacts, newDoctor } from '../people/newDoctor';
import type { Clinic, ClinicMember, ConsultationType, Doctor } from '../records';
import type { World } from './world';

/** [name, minutes, fee] of a procedure. */
type ProcedureFacts = [name: string, minutes: number, fees: number];

export function addDoctor({ records, random }: World, facts: DoctorFacts): Doctor {
  const { first_name, last_name, specialization } = facts;
  // The given facts are spread last, so they win over the invented ones. The random values are
  // drawn even when a fact replaces them, so overriding a field does not shift the chances of what
  // follows.
  return records.doctors.add(
    newDoctor({
      email: `${first_name}.${last_name}@practice.example`.toLowerCase().replace(/ /g, '-'),
      degree: 'MBBS, MD',
      medical_reg_no: `MMC ${2000 + random.between(0, 20)}/${random.between(10_000, 99_999)}`,
      about: 'Sanjeevani Clinic, Pune',
      description: `${specialization} with ${random.between(6, 25)} years of experience.`,
      joining_date: '2021-04-01',
      bank: {
        account_name: 'HDFC Bank',
        account_number: `5010${random.between(10_000_000, 99_999_999)}`,
        ifsc_code: 'HDFC0000007',
      },
      practice: { clinic_name: `${last_name} Clinic`, clinic_address: 'Karve Road, Kothrud, Pune' },
      ...facts,
    }),
  );
}

export function addClinic(
  { records, random }: World,
  facts: Pick<Clinic, 'id' | 'clinic_name' | 'uhid_prefix'> & Partial<Clinic>,
): Clinic {
  // Each clinic starts with a new `members` array, which `join` then fills. A caller that passes
  // its own array in the facts replaces it.
  return records.clinics.add({
    clinic_address: 'Plot 12, Karve Road',
    clinic_locality: 'Kothrud',
    clinic_city: 'Pune',
    clinic_state: 'Maharashtra',
    clinic_pincode: '411038',
    phone_no: `+9120${random.between(20_000_000, 29_999_999)}`,
    is_clinic_and_lab: false,
    patient_uhid_enabled: true,
    members: [],
    ...facts,
  });
}

/** Lets a doctor work in a clinic, with a room there. */
export function join(
  clinic: Clinic,
  doctor: Doctor,
  role: ClinicMember['role'],
  room: string,
): void {
  // Membership is kept on both sides, as a role in the clinic and as a room with the doctor, so a
  // change to one needs the other. Joining twice would list the doctor twice but keep just the
  // later room.
  clinic.members.push({ doctor_id: doctor.id, role });
  doctor.rooms[clinic.id] = { room_name: room, room_status: 'out' };
}

/**
 * The last number is the share of the full fee. With a fee of 700, type 0 costs 560, type 1 costs
 * 350, type 5 the full 700 and type 6 costs 420.
 */
const consultations: [type: ConsultationType, minutes: number, share: number][] = [
  [0, 15, 0.8],
  [1, 15, 0.5],
  [5, 15, 1],
  [6, 15, 0.6],
];
const hours: [start: string, end: string][] = [
  ['09:00:00', '13:00:00'],
  ['17:00:00', '21:00:00'],
];

/** What a doctor offers in one place ("" for the own practice), and when. */
export function offer(
  world: World,
  doctor: Doctor,
  clinicId: string,
  fee: number,
  procedures: ProcedureFacts[] = [],
): void {
  // Accounts of another type offer no consultations, only the procedures they are given.
  const isDoctor = doctor.account_type === 0;
  if (isDoctor) {
    for (const [type, minutes, share] of consultations) {
      addService(world, doctor, clinicId, type, ['', minutes, Math.round(fee * share)]);
    }
  }
  for (const procedure of procedures) addService(world, doctor, clinicId, 4, procedure);
}

function addService(
  { records, today }: World,
  doctor: Doctor,
  clinic_id: string,
  consultation_type: ConsultationType,
  [procedure_name, minutes, fees]: ProcedureFacts,
): void {
  // The service is stored first because its schedules refer to it by id. Only types 1 and 6 stay
  // valid for 15 days; the others have 0.
  const service = records.services.add({
    id: records.newId(),
    doctor_id: doctor.id,
    clinic_id,
    consultation_type,
    procedure_name,
    minutes,
    fees,
    discount_percentage: 0,
    validity_days: consultation_type === 1 || consultation_type === 6 ? 15 : 0,
    instruction: consultation_type === 4 ? 'Please carry earlier reports.' : '',
    online_payment_enabled: true,
    is_active: true,
  });
  // Each service gets two schedules, morning and evening, on all seven days. They run from the
  // start of last year to the end of next year, so appointments in the past and the future both
  // fall within them: in 2030 that is 2029-01-01 to 2031-12-31.
  for (const [start_time, end_time] of hours) {
    records.schedules.add({
      id: records.newId(),
      service_id: service.id,
      start_date: `${Number(today.slice(0, 4)) - 1}-01-01`,
      end_date: `${Number(today.slice(0, 4)) + 1}-12-31`,
      days: [1, 2, 3, 4, 5, 6, 0],
      start_time,
      end_time,
    });
  }
}
