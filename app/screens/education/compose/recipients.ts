import { holdsName, holdsNumber } from '@/core/text';
import type { Id, PEMRecipientRecord } from '../records';

/** Members of a family share one `patient_id`; this tells their rows apart. It is never sent. */
export const uniqueIdOf = (row: PEMRecipientRecord): string =>
  [
    row.patient_id,
    row.patient_dob,
    row.user_full_name,
    row.patient_phone_no,
    row.registered_phone_no,
  ].join('');

export function matching(rows: PEMRecipientRecord[], text: string): PEMRecipientRecord[] {
  if (!text) return rows;
  return rows.filter(
    (row) =>
      holdsName(row.user_full_name, text) ||
      holdsNumber(row.patient_phone_no, text) ||
      holdsNumber(row.registered_phone_no, text),
  );
}

export function toggled(chosen: PEMRecipientRecord[], row: PEMRecipientRecord) {
  const key = uniqueIdOf(row);
  const others = chosen.filter((each) => uniqueIdOf(each) !== key);
  return others.length < chosen.length ? others : [...chosen, row];
}

/** Each once, in the order of choosing. */
export const patientIdsOf = (chosen: PEMRecipientRecord[]): Id[] => [
  ...new Set(chosen.map(({ patient_id }) => patient_id)),
];
