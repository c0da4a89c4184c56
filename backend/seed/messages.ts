/*
 * Gives three doctors three patient groups each, and one sent message per group. Members come from
 * the doctor's appointments in the records, so bookings must be made before this runs. The group
 * at a given index gets the care template at the same index, so there must be at least as many
 * templates as groups.
 */
import { addDays } from '../dates';
import type { World } from './world';

export const careTemplates = [
  {
    title: 'Follow-Up Reminder',
    message_body:
      'Dear patient, your follow-up visit is due. Please book an appointment and bring your latest reports.',
  },
  {
    title: 'Clinic Closed',
    message_body:
      'Dear patient, the clinic is closed tomorrow. In an emergency, please go to the nearest hospital.',
  },
  {
    title: 'Vaccination Camp',
    message_body:
      'Flu vaccines are given at the clinic this Saturday from 9 AM to 1 PM. No appointment is needed.',
  },
  {
    title: 'Monsoon Care',
    message_body:
      'Dengue is on the rise. Empty standing water, use repellent, and see us if a fever lasts two days.',
  },
];

/**
 * The ranges are positions in a doctor's patient list, the end left out. The first two groups
 * overlap at positions 3 and 4, and a short list leaves later groups small or empty.
 */
const groups = [
  { group_name: 'Diabetes Care', status: 1, from: 0, to: 5 },
  { group_name: 'Senior Citizens', status: 1, from: 3, to: 7 },
  { group_name: 'Flu Camp', status: 3, from: 7, to: 10 },
] as const;

/** Groups of the main doctors' patients, and what was written to them. */
export function addMessages(world: World): void {
  ['2001', '2002', '2004'].forEach((id, place) => {
    // Numbering starts at 1, 4 and 7, so the ids of the three doctors never collide.
    addGroups(world, id, place * groups.length + 1);
  });
}

function addGroups({ records, today }: World, doctor_id: string, firstId: number): void {
  const accounts = records.appointments
    .where((each) => each.doctor_id === doctor_id)
    .map(({ patient_account_id }) => records.patientAccounts.get(patient_account_id)!);
  // Family members share a patient_id. The first name met stands for them all, and the map keeps
  // the order of the appointments.
  const names = new Map<string, string>();
  for (const { patient_id, patient_name } of accounts) {
    if (!names.has(patient_id)) names.set(patient_id, patient_name);
  }
  groups.forEach(({ from, to, ...group }, index) => {
    const members = [...names].slice(from, to);
    const { title, message_body } = careTemplates[index];
    records.careGroups.add({
      ...group,
      id: `group-${firstId + index}`,
      doctor_id,
      patient_ids: members.map(([id]) => id),
    });
    // The messages lie 2, 11 and 20 days back.
    records.sentMessages.add({
      id: `message-${firstId + index}`,
      doctor_id,
      created_at: `${addDays(today, -2 - index * 9)} 10:30:00`,
      title,
      message: message_body,
      receivers: members.map(([, name]) => name),
    });
  });
}
