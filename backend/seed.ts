/*
 * Builds a whole invented practice in a fresh `Records`: clinics, doctors, patients, appointments
 * and what hangs on them. One `world` object carries the records, the random source, the current
 * moment and the current day, and it is handed from step to step. The order matters, because
 * practices and patients are made first and then passed to the steps that need them. Steps that
 * draw from the shared random source also change what later steps receive, so adding or moving one
 * can alter data that seems unrelated.
 */
import { addMinutes, dayOf, momentOf } from './dates';
import { Records, type UserSetting } from './records';
import { addEditorSettings } from './seed/editorSettings';
import { addEducation } from './seed/education';
import { addFamilyVisits } from './seed/family';
import { addFrontDesk } from './seed/frontDesk';
import { addGrowthVisits } from './seed/growth';
import { addLargeClinic } from './seed/largeClinic';
import { addLetterheads } from './seed/letterheads';
import { addMessages } from './seed/messages';
import { addOddHours } from './seed/oddHours';
import { addOrders } from './seed/orders';
import { addHistories, addOtherDays } from './seed/otherDays';
import { addOwnTerms } from './seed/ownTerms';
import { addPatients } from './seed/patients';
import { addPeople } from './seed/people';
import { addPractices } from './seed/practices';
import { Random } from './seed/random';
import { addRatings } from './seed/ratings';
import { addRxTemplates } from './seed/rxTemplates';
import { addScheduleLogs } from './seed/scheduleLogs';
import { addSectionRecords } from './seed/sections';
import { addBusyDay, addToday } from './seed/today';
import { addMedicalUpdates } from './seed/updates';
import { addWebinars } from './seed/webinars';
import type { World } from './seed/world';

/**
 * A size left out falls back to the default in the signature of `seed`, so an empty object gives
 * 240 appointments and 300 accounts.
 */
export interface SeedSizes {
  /** Appointments of the busy doctor today. */
  busyDay?: number;
  /** Accounts of the large clinic. */
  largeClinic?: number;
}

/** The password of everybody who has one, unless the environment names another. */
export const PASSWORD = process.env.PRACTICE_PASSWORD || 'namaste';

/** A practice around the given moment; the same one whenever it is made at the same time. */
export function seed(ms: number, { busyDay = 240, largeClinic = 300 }: SeedSizes = {}): Records {
  const records = new Records();
  // The fixed start number of the random source is what makes two runs alike. `now` and `today`
  // both come from `ms`, so they agree even if the clock passes midnight while the data is being
  // made.
  const world: World = { records, random: new Random(7), now: momentOf(ms), today: dayOf(ms) };
  const practices = addPractices(world);
  const { ananya, rohan, sandeep, sanjeevani } = practices;
  addLargeClinic(world, largeClinic);
  const patients = addPatients(world, 160);
  addPeople(world, PASSWORD);

  addHistories(world, ananya, patients.slice(0, 4));
  // An empty clinic id stands for the doctor's own practice, so this doctor gets other days both
  // there and, with the next call, at the clinic.
  addOtherDays(world, ananya, '', patients, 8);
  addOtherDays(world, ananya, sanjeevani.id, patients, 6);
  addOtherDays(world, rohan, '', patients, 14);
  addOtherDays(world, sandeep, '', patients, 4);
  addToday(world, practices, patients);
  addBusyDay(world, rohan, patients, busyDay);
  addRatings(world, rohan);
  addWebinars(world);
  addInstantLinks(world);
  addEducation(world);
  addMedicalUpdates(world);
  records.userSettings.add(savedFilters);
  addOrders(world);
  addScheduleLogs(world);
  addRxTemplates(world);
  addEditorSettings(world, practices);
  addOwnTerms(world);
  addLetterheads(world, practices);
  addSectionRecords(world);
  addFrontDesk(world, practices, patients);
  addGrowthVisits(world);
  addFamilyVisits(world);
  addMessages(world);
  addOddHours(world, practices);
  return records;
}

/** How Dr. Meera Nair left the doctor accounts of her clinic. */
const savedFilters: UserSetting = {
  id: 'DoctorAccounts 2003 610002',
  user_id: '2003',
  clinic_id: '610002',
  section_type: 'DoctorAccounts',
  values: {
    filter_options: { specialization_filter: '', status_filter: 'In' },
    sort_options: 'doctor_name_z_a',
  },
};

/** One that can still be followed, and one that is too old. */
function addInstantLinks({ records, now }: World): void {
  // The second value is an age in minutes, counted back from `now`: at 10:00 the links were
  // generated at 09:59 and at 09:00. `as const` keeps each pair a tuple, so `age` is typed as a
  // number and can be negated.
  for (const [id, age] of [
    ['instant-new', 1],
    ['instant-old', 60],
  ] as const) {
    records.instantLinks.add({
      id,
      doctor_id: '2001',
      clinic_id: '',
      generated_at: addMinutes(now, -age),
      secured_key: `key-${id}`,
      fee: 500,
      patient_id: '',
      appointment_id: '',
      steps_done: 0,
      is_cancelled: false,
    });
  }
}
