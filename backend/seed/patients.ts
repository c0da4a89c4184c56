/*
 * Creates patients with their family accounts, and hands out clinic numbers when a visit first
 * needs one. One patient record holds the phone and login; each person in the family has an
 * account under it. Names, addresses and ages come from the shared random sequence, so the order
 * of calls shapes the data.
 */
import { addDays } from '../dates';
import type { PatientAccount, Uhid } from '../records';
import { Random } from './random';
import { familyNames, mensNames, places, womensNames } from './texts';
import type { World } from './world';

type Facts = Partial<PatientAccount> & { patient_name: string; patient_gender: string };

/**
 * Patients with a login of their own whose names are known, then as many others as wanted. Returns the adults,
 * to whom chance may give any illness: a baby's visits are chosen.
 */
export function addPatients(world: World, count: number): PatientAccount[] {
  // Only two of the three accounts are kept. The infant is stored as 40013 but does not reach the
  // returned list.
  const [sunita, prakash] = addFamily(world, '4001', '+919845023817', [
    { patient_name: 'Sunita Kulkarni', patient_gender: 'Female', patient_dob: '1985-06-14' },
    { patient_name: 'Prakash Kulkarni', patient_gender: 'Male', patient_dob: '1951-02-03' },
    {
      patient_name: 'Anvi Kulkarni',
      patient_gender: 'Female',
      patient_dob: addDays(world.today, -70),
    },
  ]);
  const arif = addFamily(world, '4002', '+919845011246', [
    { patient_name: 'Mohammed Arif Khan', patient_gender: 'Male', patient_dob: '1978-11-30' },
  ]);
  // A generator of her own keeps this family from using the shared draws, so the patients after
  // her stay the same with or without her.
  const leela = addFamily({ ...world, random: new Random(5) }, '4003', '+919845014873', [
    { patient_name: 'Leela Thomas', patient_gender: 'Female', patient_dob: '1969-08-21' },
  ]);
  const others = Array.from({ length: count }, (_, index) => {
    const isWoman = world.random.chance(0.5);
    const name = world.random.pick(isWoman ? womensNames : mensNames);
    return addFamily(world, String(4100 + index), `+9198451${String(10_000 + index)}`, [
      {
        patient_name: `${name} ${world.random.pick(familyNames)}`,
        patient_gender: isWoman ? 'Female' : 'Male',
        // A front desk often knows the age only.
        ...(world.random.chance(0.25) && {
          patient_dob: '',
          patient_age: `${world.random.between(30, 84)} years ${world.random.between(0, 11)} months 0 days`,
          age_told_on: world.today,
        }),
      },
    ]);
  });
  // One level of flattening turns the single accounts and the family lists into one list. The
  // order matters to callers that pick by position.
  return [sunita, prakash, leela, arif, ...others].flat();
}

function addFamily(world: World, id: string, phone_no: string, persons: Facts[]): PatientAccount[] {
  const { records, random, today } = world;
  const place = random.pick(places);
  // The streets are split off so that the rest of the place can be spread into each account.
  const { streets, ...home } = place;
  const address = `Flat ${random.between(1, 12)}0${random.between(1, 6)}, ${random.pick(streets)}`;
  const mail = persons[0].patient_name.toLowerCase().replace(/ /g, '.');
  const login_email = random.chance(0.6) ? `${mail}@mail.example` : '';
  records.patients.add({ id, phone_no, login_email });
  // The person's own facts come last and replace the defaults. The birth date, 30 to 80 years
  // back, is drawn even if it is then replaced, so every person uses the same number of draws.
  return persons.map((person, index) =>
    records.patientAccounts.add({
      id: `${id}${index + 1}`,
      patient_id: id,
      patient_dob: addDays(today, -random.between(365 * 30, 365 * 80)),
      patient_age: '',
      email: login_email,
      ...home,
      patient_address: address,
      preferred_abha_address: random.chance(0.1) ? `${mail}@abdm` : '',
      patient_drug_allergy: random.chance(0.12) ? 'Penicillin' : '',
      patient_habits: '',
      uhids: {},
      ...person,
    }),
  );
}

/** The person's number in a clinic, given at the first visit. */
export function uhidFor(
  { records, random }: World,
  account: PatientAccount,
  clinicId: string,
): Uhid {
  const prefix = records.clinics.get(clinicId)?.uhid_prefix ?? '';
  // An existing number is kept, and the draw happens only when a new one is made. Account 40011
  // with prefix SNJ becomes SNJ040011; without a clinic record there is no prefix.
  account.uhids[clinicId] ??= {
    formatted_uhid: `${prefix}${String(Number(account.id) % 1_000_000).padStart(6, '0')}`,
    manual_uhid: random.chance(0.2),
  };
  return account.uhids[clinicId];
}
