/*
 * Seeds ready-made prescriptions for one doctor, one for each of the first four illnesses in the
 * shared texts. Each template takes its name, complaints, drugs, tests and advice from a single
 * illness, so it stays consistent as a whole. The ids are fixed, while the dates count back from
 * the world's clock.
 */
import { addMinutes } from '../dates';
import { blankSections } from '../records';
import { prescribed } from './clinical';
import { illnesses } from './texts';
import type { World } from './world';

/**
 * In minutes (10,080), because addMinutes counts in them.
 */
const WEEK = 7 * 24 * 60;

/** What Dr. Ananya Iyer prescribes most often. */
export function addRxTemplates({ records, now }: World): void {
  // The index sets both id and age: the second illness becomes 71002, created six weeks before
  // now, and its two drugs get the ids 71002-1 and 71002-2. Reordering the illnesses therefore
  // gives these ids to other templates.
  for (const [index, illness] of illnesses.slice(0, 4).entries()) {
    const id = String(71_001 + index);
    records.rxTemplates.add({
      id,
      doctor_id: '2001',
      clinic_id: '',
      name: illness.diagnosis,
      created_at: addMinutes(now, -(index + 1) * 3 * WEEK),
      drugs: illness.drugs.map((drug, place) => prescribed(`${id}-${place + 1}`, drug)),
      sections: {
        ...blankSections(),
        chief_complaints: illness.complaints.map((title) => ({ title })),
        doctor_diagnosis: [{ title: illness.diagnosis, description: '' }],
        suggested_investigations_extended: illness.investigations.map((title) => ({ title })),
        suggested_investigations_description: [{ title: illness.advice }],
      },
    });
  }
}
