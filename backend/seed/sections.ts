/*
 * Fills the later steps of one doctor's prescriptions: templates for single sections, notes on
 * past visits, drugs of her own, and an infant with a vaccination record. Besides adding records
 * it changes existing ones, since the notes are written into old prescriptions and today's walk-in
 * is handed over to the infant. Patients and appointments, today's included, must therefore be
 * seeded before addSectionRecords is called. The templates come from the same illnesses as the
 * full prescription templates, so both offer matching content.
 */
import { addDays } from '../dates';
import { drugRow } from '../prescription/prescriptionViews';
import { brandsOf, masterVaccines } from '../prescription/vaccines';
import type { SectionalTemplate } from '../records';
import { prescribed } from './clinical';
import { illnesses } from './texts';
import type { World } from './world';

const ANANYA = '2001';

/** What Dr. Ananya Iyer finds in the later steps of a prescription. */
export function addSectionRecords(world: World): void {
  // The steps don't build on each other: the notes touch visits before today, the infant only one
  // of today's.
  addSectionalTemplates(world);
  addPastNotes(world);
  addInfant(world);
  for (const [index, title] of ['Saline nasal drops', 'Zinc syrup 20 mg'].entries()) {
    const id = `own-drugs-${index + 1}`;
    world.records.ownTerms.add({ id, doctor_id: ANANYA, list: 'drugs', title });
  }
}

/**
 * Splits each of the first four illnesses into separate templates for drugs, diagnosis and tests.
 * As the fourth has no tests, eleven templates result rather than twelve.
 */
function addSectionalTemplates({ records, today }: World): void {
  illnesses.slice(0, 4).forEach(({ diagnosis, drugs, investigations }, index) => {
    // Takes details of unknown type because each section has its own shape: a list of rows for
    // drugs and diagnosis, an object with a value list for investigations. The id joins section
    // and position, such as drug-2, and the date goes back nine days for each illness, so that one
    // is 18 days old.
    const add = (section_name: SectionalTemplate['section_name'], section_details: unknown) =>
      records.sectionalTemplates.add({
        id: `${section_name}-${index + 1}`,
        doctor_id: ANANYA,
        clinic_id: '',
        section_name,
        template_name: diagnosis.toLowerCase(),
        created_at: `${addDays(today, -9 * (index + 1))} 18:30:00`,
        section_details,
      });
    // Passes through prescribed and then drugRow, so a stored template holds rows in the form of
    // the prescription views and not the bare tuples of the texts.
    add(
      'drug',
      drugs.map((drug) => drugRow(prescribed('', drug))),
    );
    add('diagnosis', [{ title: diagnosis, description: '' }]);
    // Leaves only this illness's callback, not the whole loop. An illness without tests gets no
    // investigation template instead of an empty one.
    if (investigations.length === 0) return;
    const value = investigations.map((title) => ({ id: 1, title, value: title }));
    add('suggested_investigation', { value, name: 'suggested_investigation', options: [] });
  });
}

/**
 * Dealt out in turn, so the fourth past prescription gets the first note again.
 */
const notes = [
  'Anxious about her reports. Go through them with her next time.',
  'Often forgets the evening dose; her husband will remind her.',
  'Prefers syrups to large tablets.',
];

/**
 * Visits without a prescription drop out in flatMap before the index is counted, so they use up no
 * note. The text is assigned to the sections found, with no separate save, and replaces whatever
 * note was there. Today's visit is left out by the strict comparison.
 */
function addPastNotes({ records, today }: World): void {
  records.appointments
    .where(
      ({ patient_account_id, doctor_id, appointment_date }) =>
        patient_account_id === '40011' && doctor_id === ANANYA && appointment_date < today,
    )
    .flatMap(({ prescription }) => prescription ?? [])
    .forEach(({ sections }, index) => {
      sections.doctor_notes = notes[index % notes.length];
    });
}

/** Days after birth, height, weight and head circumference; what was given then. */
const infantsDoses: [number, string, string, string, string[]][] = [
  [1, '49', '3.1', '34', ['BCG', 'OPV 0', 'Hepatitis B 1']],
  [44, '55', '4.6', '37.5', ['Pentavalent 1', 'OPV 1', 'Rotavirus 1', 'IPV 1']],
  [68, '57.5', '5.2', '39', ['PCV 1']],
];

/** Today's walk-in is a boy of ten weeks, whose third round of vaccines fell due yesterday. */
function addInfant({ records, today }: World): void {
  // Needs a walk-in booked for today in the doctor's own practice, such as the one among
  // addToday's cases. Without it visit is undefined, and reading its patient on the next statement
  // throws.
  const visit = records.appointments.find(
    ({ doctor_id, clinic_id, appointment_date, is_walkin }) =>
      doctor_id === ANANYA && !clinic_id && appointment_date === today && is_walkin,
  )!;
  // Read before the visit changes hands below; afterwards the same lookup would return the infant.
  const parent = records.patientAccounts.get(visit.patient_account_id)!;
  // 71 days make ten weeks and one day, so a round due at ten weeks fell on yesterday. Change this
  // number and the doses given, which are dated from birth, move along with it.
  const born = addDays(today, -71);
  // Starts as a copy of the parent, so whatever isn't named here is shared with the family. The
  // fields that belong to one person, such as birth date, allergy and hospital numbers, have to be
  // overwritten, or the child would inherit them. The family name is the last word of the parent's
  // name.
  const infant = records.patientAccounts.add({
    ...parent,
    id: `${parent.patient_id}2`,
    patient_name: `Vihaan ${parent.patient_name.split(' ').at(-1)}`,
    patient_gender: 'Male',
    patient_dob: born,
    patient_age: '',
    preferred_abha_address: '',
    patient_drug_allergy: '',
    uhids: {},
    guardian: { relation_id: '1', name: parent.patient_name },
  });
  // The appointment keeps its time and status; only the patient and the purpose change.
  Object.assign(visit, { patient_account_id: infant.id, purpose_of_appointment: 'Vaccination' });

  // One round for each visit to the maternity home. The second, at 44 days, is dated 71 - 44 = 27
  // days before today, and its four doses share the measurements and the prescription id
  // maternity-44.
  for (const [age, height, weight, head_circumference, names] of infantsDoses) {
    // Goes by exact name, so a name that the master list spells otherwise is passed over silently
    // and its dose is missing from the record.
    for (const vaccine of masterVaccines.filter(({ name }) => names.includes(name))) {
      // The category serves only to find the brands and is kept out of the stored dose; all other
      // facts of the vaccine are copied.
      const { vaccine_category_id, ...facts } = vaccine;
      // Takes the first brand of the category. A vaccine listed in infantsDoses must have at least
      // one, because brand.name throws otherwise.
      const [brand] = brandsOf(vaccine_category_id);
      records.vaccinations.add({
        ...facts,
        id: `dose-${vaccine.vaccine_id}`,
        patient_account_id: infant.id,
        // Written at the maternity home, whose prescriptions this practice doesn't hold.
        prescription_id: `maternity-${age}`,
        vaccine_brand_name: brand.name,
        master_vaccine_brand_id: brand.id,
        scheduled_date: '',
        vaccinated_date: addDays(born, age),
        height,
        height_unit: 'cm',
        weight,
        weight_unit: 'Kg',
        head_circumference,
      });
    }
  }
}
