import type { Choice } from '../contacts/contacts';
import type { CareGroupContact, GroupMember, Id, PatientGroup } from '../records';

/** The name that marks a typed number. */
const TYPED = 'New';

export type Recipient = CareGroupContact | GroupMember;

/** Whom the message goes to, and how the composer names them. */
export interface Recipients {
  info: Recipient[];
  messageToPeople: string;
}

/** What "Select" has taken over. The members of its groups may change until the message goes out. */
export interface Picks {
  contacts: CareGroupContact[];
  groups: PatientGroup[];
}

export const nobody: Picks = { contacts: [], groups: [] };

/** Only tells a typed number from the other recipients; nothing secret rests on it. */
const randomUuid = () =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const digit = Math.floor(Math.random() * 16);
    return (place === 'x' ? digit : 8 + (digit % 4)).toString(16);
  });

export const typedContact = (digits: string): CareGroupContact => ({
  patient_id: randomUuid(),
  patient_name: TYPED,
  patient_number: `+91${digits}`,
  initials: 'N',
});

export const isTyped = (recipient: Recipient): boolean =>
  'patient_name' in recipient && recipient.patient_name === TYPED;

export const nameOf = (contact: CareGroupContact): string =>
  isTyped(contact) ? contact.patient_number : contact.patient_name;

/** Ten digits that belong to no contact can be added as they are. */
export const offersNumber = (typed: string, matches: number): boolean =>
  matches === 0 && /^\d{10}$/.test(typed);

export const hasTypedNumber = ({ picked }: Choice, digits: string): boolean =>
  [...picked.values()].some((each) => isTyped(each) && each.patient_number === `+91${digits}`);

/** The members of the groups, then the contacts; nobody twice. */
export function recipientsOf({ contacts, groups }: Picks): Recipients {
  const byId = new Map<string, Recipient>();
  for (const each of [...groups.flatMap(({ patient_info }) => patient_info), ...contacts]) {
    if (!byId.has(String(each.patient_id))) byId.set(String(each.patient_id), each);
  }
  const names = [...contacts.map(nameOf), ...groups.map(({ group_name }) => group_name)];
  return { info: [...byId.values()], messageToPeople: names.join(', ') };
}

/** The picked groups that are still offered, as they are now. */
export const pickedGroups = (ids: readonly Id[], offered: readonly PatientGroup[]) =>
  ids.flatMap((id) => offered.find(({ group_id }) => group_id === id) ?? []);
