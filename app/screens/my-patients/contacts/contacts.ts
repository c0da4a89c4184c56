import { holdsName, holdsNumber } from '@/core/text';
import type { CareGroupContact, GroupMember, Id, PatientGroup } from '../records';

/** A record as a list of the backend has it: all but the `Sure` fields may be missing. */
type Listed<Row, Sure extends keyof Row> = Partial<Row> & Pick<Row, Sure>;

/** The first characters of a name's first two words, as they are written. */
export const initialsOf = (name: string): string =>
  name
    .split(' ')
    .filter(Boolean)
    .slice(0, 2)
    .map((word) => word.charAt(0))
    .join('');

export const readContact = (raw: Listed<CareGroupContact, 'patient_id'>): CareGroupContact => ({
  patient_id: raw.patient_id,
  patient_name: raw.patient_name ?? '',
  patient_number: raw.patient_number ?? '',
  initials: initialsOf(raw.patient_name ?? ''),
});

type ListedGroup = Listed<Omit<PatientGroup, 'patient_info'>, 'group_id' | 'status'> & {
  patient_info?: Listed<GroupMember, 'patient_id'>[];
};

export const readGroup = (raw: ListedGroup): PatientGroup => ({
  group_id: raw.group_id,
  group_name: raw.group_name ?? '',
  status: raw.status,
  patient_info: (raw.patient_info ?? []).map((member) => ({
    patient_id: member.patient_id,
    full_name: member.full_name ?? '',
    phone_no: member.phone_no ?? '',
    initials: initialsOf(member.full_name ?? ''),
  })),
});

export const memberLine = ({ patient_info }: PatientGroup): string =>
  patient_info.map(({ full_name }) => full_name).join(', ');

export const spacedNumber = (number: string) => number.replace('+91', '+91 ');

/** Names match in any case, numbers however they are written. */
export function searchContacts(contacts: readonly CareGroupContact[], text: string) {
  if (!text) return contacts;
  return contacts.filter(
    ({ patient_name, patient_number }) =>
      holdsName(patient_name, text) || holdsNumber(patient_number, text),
  );
}

/** Contacts that were loaded again: those known before stay in their order, new ones follow. */
export function inKnownOrder(known: readonly CareGroupContact[], loaded: CareGroupContact[]) {
  const places = new Map(known.map(({ patient_id }, index) => [patient_id, index]));
  const placeOf = ({ patient_id }: CareGroupContact) => places.get(patient_id) ?? known.length;
  return [...loaded].sort((one, other) => placeOf(one) - placeOf(other));
}

export interface Choice {
  /** By id, in the order in which they were picked. */
  picked: ReadonlyMap<Id, CareGroupContact>;
  /** The tick of "Select All Contacts". */
  selectAll: boolean;
}

export const noChoice: Choice = { picked: new Map(), selectAll: false };

export const choiceOf = (contacts: readonly CareGroupContact[]): Choice => ({
  picked: new Map(contacts.map((contact) => [contact.patient_id, contact])),
  selectAll: false,
});

/** As many picks as there are contacts tick "Select All Contacts"; taking one back unticks it. */
export function toggleContact(choice: Choice, contact: CareGroupContact, total: number): Choice {
  const picked = new Map(choice.picked);
  if (picked.delete(contact.patient_id)) return { picked, selectAll: false };
  picked.set(contact.patient_id, contact);
  return { picked, selectAll: choice.selectAll || picked.size === total };
}

/** Picks all that can be picked, behind the earlier picks; the second time, nobody. */
export function selectAllContact(choice: Choice, contacts: readonly CareGroupContact[]): Choice {
  if (choice.selectAll) return noChoice;
  const picked = new Map(choice.picked);
  for (const contact of contacts) picked.set(contact.patient_id, contact);
  return { picked, selectAll: true };
}
