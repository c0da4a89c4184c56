/*
 * Stores a fixed set of terms for doctor 2001, one record per title. The id is built from the list
 * and the position counted from 1, so 'No known allergies' becomes own-past_medical_history-2, and
 * reordering titles changes ids.
 */
import type { World } from './world';

const byList: Record<string, string[]> = {
  medical_terms: ['Cough & cold'],
  past_medical_history: ['Covid-19 in 2021', 'No known allergies', 'Gall bladder removed'],
  family_history: ['Both parents diabetic', 'Nothing of note'],
  menstrual_terms: ['Cycles of 28 to 30 days'],
  lifestyle_terms: ['Works night shifts', 'Desk job'],
  master_instruction_terms: ['Bring all reports next time'],
};

/** What Dr. Ananya Iyer has added to the editor's lists. */
export function addOwnTerms({ records }: World): void {
  for (const [list, titles] of Object.entries(byList)) {
    titles.forEach((title, index) => {
      records.ownTerms.add({ id: `own-${list}-${index + 1}`, doctor_id: '2001', list, title });
    });
  }
}
