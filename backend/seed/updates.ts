import { addDays } from '../dates';
import type { MedicalUpdate } from '../records';
import type { World } from './world';

type Access = MedicalUpdate['access'];

/** The newest first; every second one belongs to the deck of the day. */
const updates: [specialization: string, access: Access, title: string, description: string][] = [
  ['General Physician', '', 'Home readings in new hypertension', 'How many days are enough?'],
  ['General Physician', 'Paid', 'Metformin and vitamin B12', 'Whom to test, and how often.'],
  ['Cardiologist', 'Premium', 'Anticoagulants after a stent', 'A review of shorter courses.'],
  ['Cardiologist', '', 'Wearables and atrial fibrillation', 'What to do with an alert.'],
  ['General Physician', '', 'Dengue: when to admit', 'Warning signs in the first five days.'],
  ['General Physician', '', 'Cough that stays', 'A plan for the eighth week and later.'],
  ['General Physician', 'Premium', 'Thyroid tests in pregnancy', 'Ranges for each trimester.'],
  ['General Physician', 'Paid', 'Statins above the age of 75', 'Starting, going on, stopping.'],
  ['Dermatologist', '', 'Resistant ringworm', 'Longer courses and the end of steroid creams.'],
  ['Dermatologist', 'Paid', 'Acne in adults', 'Hormones, diet and what the trials say.'],
  ['General Physician', '', 'Antibiotics for a sore throat', 'A score that spares most of them.'],
  ['General Physician', '', 'Fatty liver in lean patients', 'Finding it before the enzymes rise.'],
  ['General Physician', '', 'Iron by mouth every other day', 'Better taken up, better borne.'],
  ['Paediatrician', '', 'Fever without a focus', 'The first three months are different.'],
  ['General Physician', 'Paid', 'Insulin: the first dose', 'Starting in a busy clinic.'],
  ['General Physician', 'Premium', 'Gout beyond the attack', 'Treating to a target.'],
];

export function addMedicalUpdates({ records, today }: World): void {
  for (const [index, [specialization, access, title, description]] of updates.entries()) {
    records.medicalUpdates.add({
      id: records.newId(),
      title,
      description,
      access,
      publisher: 'Indian Practice Review',
      is_open: access === '',
      published_at: `${addDays(today, -index)} 06:00:00`,
      specialization,
      is_of_the_day: index % 2 === 0,
      liked_by: ['2001', '2002', '2003'].slice(index % 4),
    });
  }
}
