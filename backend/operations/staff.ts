import { utcText } from '../dates';
import { once } from '../once';
import { type Answer, named, type Operations, type Request, refuse, text } from '../operation';
import { employ, employersOf, isEmployedNowhere, needRight } from '../people/staff';
import { loginFor } from '../people/users';
import { administers, clinicOf, doctorOf } from '../reach';
import { type Employers, loginId, type Staff } from '../records';
import { fullName } from '../views';

const MAX_STAFF = 100;
const NO_MORE_CODES = 508;

/** A doctor's own practice, or a clinic. */
interface Place {
  kind: keyof Employers;
  id: string;
}

type Side = 'doctor' | 'clinic';

const bothSides = <Path extends string, Reply extends ReturnType<Answer>>(
  path: Path,
  answer: (request: Request, side: Side) => Reply,
  guard = <Own extends Answer>(own: Own): Own => own,
) =>
  named([
    [`POST doctor/${path}`, guard((request: Request) => answer(request, 'doctor'))],
    [`POST clinic/${path}`, guard((request: Request) => answer(request, 'clinic'))],
  ]);

/** The staff of a practice or a clinic. One person may work at several places, under one name. */
export const operations = {
  'POST doctor/get-staff-list': (request) => list(request, 'doctor'),
  'POST clinic/get-staff-info': (request) => list(request, 'clinic'),

  ...bothSides('staff-addition-rev1', (request, side) => {
    const { body, records, practice } = request;
    const place = placeToChange(request, side);
    const names = namesOf(body.staff_first_name, body.staff_middle_name, body.staff_last_name);
    const phone = text(body.staff_phone_no);
    if (!/^\+91[5-9]\d{9}$/.test(phone)) refuse(400, 'Please enter valid phone number');
    checkAddition(request, place, phone, names);
    const id = invitationId(request, side);
    practice.signIn.sendCode(`invitation ${phone}`, phone, NO_MORE_CODES);
    records.staffInvitations.add({ id, doctor_id: place.id, ...names });
    return { message: 'OTP sent successfully' };
  }),

  ...bothSides(
    'staff-verification',
    (request, side) => {
      const { body, records, practice, now } = request;
      const invitation = records.staffInvitations.get(invitationId(request, side));
      if (!invitation) refuse(400, 'No OTP was sent to this number');
      const { id, doctor_id, ...names } = invitation;
      const place = placeToChange(request, side, doctor_id);
      const phone_no = text(body.staff_phone_no);
      const known = checkAddition(request, place, phone_no, names);
      practice.signIn.checkCode(`invitation ${phone_no}`, body.OTP);
      records.staffInvitations.remove(id);

      const person = known ?? newStaff(request, { ...names, phone_no, created_at: now });
      const employers = employersOf(person);
      employers[place.kind].push(place.id);
      employ(practice, person, employers);
      return { message: 'Staff member added' };
    },
    once,
  ),

  ...bothSides('edit-staff-info', (request, side) => {
    const { body, records, caller } = request;
    const place = placeToChange(request, side);
    const person = memberOf(request, place);
    const names = namesOf(body.first_name, body.middle_name, body.last_name);
    const { doctor_ids, clinic_ids } = without(employersOf(person), place);
    const worksForOthers =
      doctor_ids.some((id) => id !== caller.id) ||
      clinic_ids.some((id) => !administers(records.clinics.get(id), caller));
    if (worksForOthers) refuseOtherName(person);
    Object.assign(person, names);
    return { message: 'Staff info updated' };
  }),

  ...bothSides('delete-staff', (request, side) => {
    const { records, practice } = request;
    const place = placeToChange(request, side);
    const person = memberOf(request, place);
    const employers = without(employersOf(person), place);
    employ(practice, person, employers);
    if (isEmployedNowhere(employers)) {
      records.staff.remove(person.id);
      records.logins.remove(loginId('staff', person.phone_no));
    }
    return { message: 'Staff member deleted' };
  }),
} satisfies Operations;

function list(request: Request, side: Side) {
  const members = staffAt(request, placeOf(request, side));
  if (members.length === 0) refuse(202, 'No staff members found', { data: [] });
  return {
    data: members.map(({ id, prefix_name, first_name, middle_name, last_name, ...person }) => ({
      staff_id: id,
      prefix_name,
      first_name,
      middle_name,
      last_name,
      phone_no: person.phone_no,
      created_at: utcText(person.created_at).slice(0, 19),
    })),
  };
}

function placeOf(request: Request, side: Side, doctorId: unknown = request.body.doctor_id): Place {
  needRight(request, 'add_edit_new_staff_name_and_number_allow');
  if (side === 'clinic') {
    const clinic = clinicOf(request) ?? refuse(400, 'Please select a clinic');
    return { kind: 'clinic_ids', id: clinic.id };
  }
  return { kind: 'doctor_ids', id: doctorOf(request, doctorId).id };
}

/** A consultant may only look at a clinic's staff. */
function placeToChange(request: Request, side: Side, doctorId?: string): Place {
  const place = placeOf(request, side, doctorId);
  const members = side === 'clinic' ? request.records.clinics.get(place.id)!.members : [];
  if (
    members.some(({ doctor_id, role }) => doctor_id === request.caller.id && role === 'consultant')
  ) {
    refuse(403, 'A consultant cannot change the staff of this clinic');
  }
  return place;
}

const staffAt = ({ records }: Request, { kind, id }: Place): Staff[] =>
  records.staff.where((person) => employersOf(person)[kind].includes(id));

const without = (employers: Employers, { kind, id }: Place): Employers => ({
  ...employers,
  [kind]: employers[kind].filter((other) => other !== id),
});

const memberOf = (request: Request, place: Place): Staff =>
  staffAt(request, place).find(({ id }) => id === text(request.body.staff_id)) ??
  refuse(404, 'Staff member not found');

const invitationId = ({ caller, body }: Request, side: Side) =>
  `${caller.id} ${side === 'clinic' ? text(body.clinic_id) : ''} ${text(body.staff_phone_no)}`;

type Names = Pick<Staff, 'first_name' | 'middle_name' | 'last_name'>;

function namesOf(first: unknown, middle: unknown, last: unknown): Names {
  if (!text(first)) refuse(400, 'Please enter the name of the staff member');
  return { first_name: text(first), middle_name: text(middle), last_name: text(last) };
}

/** Refuses who can't be added; gives the person, if the number is known from another place. */
function checkAddition(request: Request, place: Place, phone: string, names: Names) {
  const members = staffAt(request, place);
  const known = request.records.staff.find(({ phone_no }) => phone_no === phone);
  const plain = (person: Names) => fullName({ ...person, prefix_name: '' }).toLowerCase();
  // A number signs in as staff before it does as a doctor.
  if (loginFor(request, 'doctor', phone)) refuse(400, 'This number belongs to a doctor');
  if (known && members.includes(known)) refuse(400, 'This staff member has already been added');
  if (known && plain(known) !== plain(names)) refuseOtherName(known);
  if (members.length >= MAX_STAFF) refuse(400, `You can add upto ${MAX_STAFF} staff members`);
  return known;
}

function refuseOtherName(person: Staff): never {
  refuse(400, 'This staff member is associated with other doctors', {
    staff_phone_no: person.phone_no,
    staff_name: fullName({ ...person, prefix_name: '' }),
  });
}

function newStaff({ records }: Request, facts: Names & Pick<Staff, 'phone_no' | 'created_at'>) {
  const id = records.newId();
  records.logins.add({ id: loginId('staff', facts.phone_no), user_id: id, password: null });
  const blank = { prefix_name: '', doctor_ids: [], clinic_ids: [], permission: {} };
  return records.staff.add({ id, ...blank, ...facts });
}
