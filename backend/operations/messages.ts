import { phoneFor } from '../billing/invoiceViews';
import { once } from '../once';
import { type Operations, type Request, refuse, text } from '../operation';
import { ownDoctorId } from '../people/register';
import { colleagueOf, reaches, reachesAppointment } from '../reach';
import type { CareGroup } from '../records';
import { careTemplates } from '../seed/messages';

const MOST_NAMED = 10;

/** Text messages of a doctor to patients, and the groups that they go to. */
export const operations = {
  'POST doctor/get-care-group': (request) => ({ all_patients: [...contactsOf(request).values()] }),

  'POST doctor/get-care-templates': () => ({ care_templates: careTemplates }),

  'POST doctor/get-sent-msgs': (request) => {
    const { records, caller } = request;
    const own = { doctor_id: senderOf(request), clinic_id: '' };
    const isOpen = reaches(records, caller, own);
    const sent = records.sentMessages
      .where(
        ({ doctor_id, sent_by }) =>
          doctor_id === own.doctor_id && (isOpen || sent_by === caller.id),
      )
      .reverse()
      .sort((one, other) => other.created_at.localeCompare(one.created_at));
    return {
      sent_messages: sent.map(({ created_at, title, message, receivers }) => {
        const more = receivers.length - MOST_NAMED;
        const named = receivers.slice(0, MOST_NAMED).join(', ');
        const msg_reciever = more > 0 ? `${named} and ${more} more` : named;
        return { msg_reciever, created_at, title, message };
      }),
    };
  },

  'POST doctor/send-sms': once((request: Request) => {
    const { records, body, caller, now, practice } = request;
    const message = text(body.message_body);
    if (!message) refuse(400, 'The message is empty');
    const contacts = contactsOf(request);
    const names = new Map<string, string>();
    for (const { patient_id, patient_new, patient_phone_no } of listOf(body.request).map(Object)) {
      const contact = contacts.get(text(patient_id));
      if (!contact && patient_new !== true) refuse(403, 'You do not have access to this patient');
      const number = contact
        ? records.patients.get(contact.patient_id)!.phone_no
        : text(patient_phone_no);
      if (!/^\+91\d{10}$/.test(number)) refuse(400, 'Please enter a valid mobile number');
      if (!names.has(number)) names.set(number, contact?.patient_name ?? number);
    }
    if (names.size === 0) refuse(400, 'The message has no recipient');
    for (const number of names.keys()) practice.signIn.sendText(number, message);
    records.sentMessages.add({
      id: records.newId(),
      doctor_id: senderOf(request),
      sent_by: caller.id,
      created_at: now,
      title: text(body.preset_message),
      message,
      receivers: [...names.values()],
    });
    // By name: not every caller may read the numbers.
    return { response: [...names.values()].map((name) => ({ name, status: 'sent' })) };
  }),

  'POST doctor/list-groups': listGroups,
  'POST doctor/list-groups/': listGroups,

  'POST doctor/create-group': (request) => {
    const { records } = request;
    const content = contentOf(request);
    if (content.patient_ids.length === 0) refuse(400, 'Please select the patients of the group');
    const doctor_id = senderOf(request);
    const { id } = records.careGroups.add({
      id: records.newId(),
      doctor_id,
      status: 1,
      ...content,
    });
    return { group_id: id, message: 'Group created successfully' };
  },

  /** `status`: 1 and 4 enable, 2 deletes, 3 disables. */
  'POST doctor/update-group': (request) => {
    const { records, body } = request;
    const group =
      groupsOf(request).find(({ id }) => id === text(body.group_id)) ??
      refuse(404, 'Group not found');
    const status = Number(body.status);
    if (![1, 2, 3, 4].includes(status)) refuse(400, 'The status is not valid');
    if (status === 2) records.careGroups.remove(group.id);
    else Object.assign(group, contentOf(request, group), { status: status === 3 ? 3 : 1 });
    return { message: 'Group updated successfully' };
  },
} satisfies Operations;

const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

const senderOf = (request: Request): string =>
  colleagueOf(request, request.body.doctor_id || ownDoctorId(request)).id;

interface Contact {
  patient_id: string;
  patient_name: string;
  /** As the caller may read it. */
  patient_number: string;
}

/**
 * Everybody whom the doctor has seen or will see where the caller sees it too, by name. A family that
 * shares a number is one contact, with the names of all.
 */
function contactsOf(request: Request): Map<string, Contact> {
  const { records, caller } = request;
  const doctorId = senderOf(request);
  const visits = records.appointments.where(
    (each) => each.doctor_id === doctorId && reachesAppointment(records, caller, each),
  );
  const seen = new Set(visits.map(({ patient_account_id }) => patient_account_id));
  const families = new Map<string, Set<string>>();
  for (const { id, patient_id, patient_name } of records.patientAccounts.all()) {
    if (!seen.has(id)) continue;
    families.set(patient_id, (families.get(patient_id) ?? new Set()).add(patient_name));
  }
  const masked = new Map<string, string>();
  for (const visit of visits.filter(({ masking }) => masking)) {
    const { patient_id } = records.patientAccounts.get(visit.patient_account_id)!;
    masked.set(patient_id, phoneFor(request, visit));
  }
  const contacts = [...families].map(([patient_id, names]) => ({
    patient_id,
    patient_name: [...names].join(', '),
    patient_number: masked.get(patient_id) ?? records.patients.get(patient_id)!.phone_no,
  }));
  contacts.sort((one, other) => one.patient_name.localeCompare(other.patient_name));
  return new Map(contacts.map((contact) => [contact.patient_id, contact]));
}

/** A group with somebody whom the caller may not see is not theirs to see, or to change. */
function groupsOf(request: Request, contacts = contactsOf(request)): CareGroup[] {
  const doctorId = senderOf(request);
  return request.records.careGroups.where(
    ({ doctor_id, patient_ids }) =>
      doctor_id === doctorId && patient_ids.every((id) => contacts.has(id)),
  );
}

function listGroups(request: Request) {
  const contacts = contactsOf(request);
  return {
    group_list: groupsOf(request, contacts).map(({ id, group_name, status, patient_ids }) => ({
      group_id: id,
      group_name,
      status,
      patient_info: patient_ids
        .flatMap((patientId) => contacts.get(patientId) ?? [])
        .map(({ patient_id, patient_name, patient_number }) => ({
          patient_id,
          full_name: patient_name,
          phone_no: patient_number,
        })),
    })),
  };
}

/** The name and the members that a request gives a group. */
function contentOf(request: Request, group?: CareGroup) {
  const group_name = text(request.body.group_name);
  if (!group_name) refuse(400, 'Please enter a name for the group');
  const isTaken = groupsOf(request).some(
    (each) => each !== group && each.group_name.toLowerCase() === group_name.toLowerCase(),
  );
  if (isTaken) refuse(409, 'A group of this name already exists');
  const contacts = contactsOf(request);
  const patient_ids = [...new Set(listOf(request.body.patient_list).map(text))];
  if (patient_ids.some((id) => !contacts.has(id))) {
    refuse(403, 'You do not have access to this patient');
  }
  return { group_name, patient_ids };
}
