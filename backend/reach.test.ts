/** @jest-environment node */
import { admission, admits } from './access';
import { dayOf } from './dates';
import { answer } from './http/api';
import { Catalogue, readOperations } from './http/catalogue';
import type { Caller } from './operation';
import { Practice } from './practice';
import type { Appointment } from './records';
import { blankSections } from './records';

/**
 * One practice serves all the tests here, and its tables hold live rows, so whatever one test
 * writes stays until the reset before the next.
 */
const practice = new Practice();
const operations = readOperations();
const catalogue = new Catalogue(operations);

// The tests overwrite, add and remove records, so each must start from fresh ones. Hooks run in
// the order they are declared, so this one runs before the one that replaces the printer's
// methods.
beforeEach(() => practice.reset({ busyDay: 40, largeClinic: 10 }));

const ROHAN = '2002';
const CLINIC = '610001';
/**
 * The mark that is searched for in the serialised replies. It must hold no quote, backslash or
 * line break: `JSON.stringify` would escape those, and a plain substring search would then miss
 * it.
 */
const SECRET = 'only in his own practice';

/**
 * The order matters, because the tests pick callers by position: the first three must be kept out
 * of his own practice, the first two of those work in the clinic, and the rest are let in. A new
 * caller has to go into the right group.
 */
const callers: Record<string, Caller> = {
  'staff of his clinic': { role: 'staff', id: '5002', name: 'Suresh' },
  'the administrator of his clinic': { role: 'doctor', id: '2001', name: 'Ananya' },
  'a doctor who never met him': { role: 'doctor', id: '2004', name: 'Sandeep' },
  'the doctor himself': { role: 'doctor', id: ROHAN, name: 'Rohan' },
  'staff assigned to him': { role: 'staff', id: '5001', name: 'Asha' },
};

/** Whatever is of his own practice says so, and one patient of it also comes to the clinic. */
function markOwnPractice() {
  const { records, storage } = practice;
  const today = dayOf(practice.clock.now());
  // An empty `clinic_id` stands for the own practice. The tables hand out the rows themselves, not
  // copies, so assigning to a field below changes the record.
  const ofRohan = (clinicId: string) =>
    records.appointments.where((each) => each.doctor_id === ROHAN && each.clinic_id === clinicId);
  // His first visit of today at the clinic. The steps below rely on there being one.
  const [atClinic] = ofRohan(CLINIC).filter((each) => each.appointment_date === today);
  // Some earlier visits are enough.
  for (const { id } of ofRohan('')
    .filter(({ appointment_date }) => appointment_date < today)
    .slice(10)) {
    // The first ten earlier visits stay and the rest go. The loop runs over a filtered copy, so
    // removing rows does not disturb it.
    records.appointments.remove(id);
  }
  // Read again after the removal, so that only visits that are still on record get marked.
  const own = ofRohan('');
  const awaited = own.filter(
    ({ appointment_date, status }) => appointment_date === today && status === 'confirmed',
  );
  // At least two confirmed visits of today are needed: `shared` gets the clinic's patient, and
  // `others[0]` gets a patient of its own.
  const [shared, ...others] = awaited;
  // The clinic's patient now also has a visit in his own practice. Whoever may see this patient
  // through the clinic must still not be shown that visit.
  shared.patient_account_id = atClinic.patient_account_id;
  const patient = records.patients.add({ id: 'his', phone_no: '+919000000000', login_email: '' });
  const anybody = records.patientAccounts.get(others[0].patient_account_id)!;
  const only = { id: 'his', patient_id: patient.id, patient_name: SECRET, uhids: {} };
  // The account is copied under a new id, with `only` spread last so that its fields win. The
  // account copied from keeps its name, so the mark appears just on the patient who belongs to his
  // own practice.
  others[0].patient_account_id = records.patientAccounts.add({ ...anybody, ...only }).id;
  for (const visit of own) {
    visit.purpose_of_appointment = SECRET;
    // A prescription that is already there keeps its id and key. A new one carries the mark in its
    // key as well, so even a reply that gives just the file's key is noticed.
    visit.prescription ??= {
      id: records.newId(),
      status: 'created',
      created_at: `${today} 08:00:00`,
      drugs: [],
      sections: blankSections(),
      key: `${SECRET}/${visit.id}.pdf`,
    };
    // Outside the `??=` above, so that existing prescriptions are marked too.
    visit.prescription.sections.chief_complaints = [{ title: SECRET }];
    visit.prescription.sections.obstetric_details = { lmp_date: SECRET };
    storage.put(visit.prescription.key, 'application/pdf', Buffer.from('%PDF-'));
  }
  // `bodyOf` reads the prescription's id from the visit, so the clinic's visit needs one. This has
  // to come after the loop, which makes sure that `shared` has a prescription to copy.
  atClinic.prescription ??= { ...structuredClone(shared.prescription!), id: records.newId() };
  // The copy came from a marked prescription. Without blank sections and an empty key, the
  // clinic's own visit would show the mark and count as a leak.
  Object.assign(atClinic.prescription, { sections: blankSections(), key: '' });
  records.doctors.get(ROHAN)!.bank.account_number = SECRET;
  for (const group of records.careGroups.where(({ doctor_id }) => doctor_id === ROHAN)) {
    group.group_name = SECRET;
  }
  for (const sent of records.sentMessages.where(({ doctor_id }) => doctor_id === ROHAN)) {
    sent.message = SECRET;
  }
  const plan = { doctor_id: ROHAN, clinic_id: '' };
  const template = records.rxTemplates.add({
    ...{ id: 'template', ...plan, name: SECRET, created_at: `${today} 08:00:00` },
    ...{ appointment_id: '', sections: blankSections(), drugs: [] },
  });
  // The service, the booking and the schedule have to fit together, so that operations on hours
  // and delays meet a visit that they really affect.
  const service = records.services.find(
    (each) => each.doctor_id === ROHAN && !each.clinic_id && each.consultation_type === 5,
  )!;
  const booked = others.find(({ consultation_type }) => consultation_type === 5)!;
  // The start counts and the end does not: a booking at 12:00:00 is outside a schedule from
  // 10:00:00 to 12:00:00. The times are compared as strings.
  const schedule = records.schedules.find(
    ({ service_id, start_time, end_time }) =>
      service_id === service.id && start_time <= booked.start_time && booked.start_time < end_time,
  )!;
  // A delay of no length, at the very end of the schedule: it gives the operations an id to name
  // and is itself part of what `ownPractice` compares.
  const delay = records.delays.add({
    ...{ id: 'delay', schedule_id: schedule.id, date: today, confirmed: false },
    ...{ start_time: schedule.end_time, end_time: schedule.end_time },
  });
  const group = records.careGroups.find(({ doctor_id }) => doctor_id === ROHAN)!;
  const names = { template, schedule, delay, group, service, atClinic, own: others[0] };
  return { names, today };
}

type Names = ReturnType<typeof markOwnPractice>['names'];

/** All that an operation may want to know, about his own practice. */
function bodyOf(
  { template, schedule, delay, group, service }: Names,
  visit: Appointment,
  day: string,
) {
  // One body serves all operations, so it carries the same fact under several names, such as four
  // for the day. The search sends just "only in h", the first nine characters of the mark, so a
  // reply that echoes the request is not mistaken for a leak.
  return {
    ...{ doctor_id: ROHAN, doctor_ids: [ROHAN], user_id: ROHAN },
    'authorizer-principal-id': { user_id: ROHAN },
    ...{ appointment_id: visit.id, prescription_id: visit.prescription!.id },
    ...{ template_id: template.id, group_id: group.id, status: 3, group_name: 'Changed' },
    ...{ schedule_id: schedule.id, delay_schedule_id: delay.id, delay_id: delay.id },
    ...{ appointment_date: day, date: day, date_selected: day, selected_date: day },
    ...{ start_date: day, end_date: day, reschedule_from: day, year: day.slice(0, 4) },
    ...{ month: day.slice(5, 7), start_time: '10:00:00', end_time: '12:00:00' },
    ...{
      patient_account_id: visit.patient_account_id,
      search: { patient_name: SECRET.slice(0, 9) },
    },
    ...{ consultation_type: 5, procedure_id: '', days_of_week: [1], check_is_conflicting: false },
    ...{ cancel_existing_appointments: true, confirm_delete: 'true', is_confirm: true, slots: [] },
    ...{ enable_staff_login: false, section_type: 'ePrescriptions', report_type: 'appointment' },
    ...{ payload: { doctor_ids: [ROHAN] }, amount: 100, consultation_fees: 100, upcoming: true },
    ...{
      service_id: service.id,
      timestamp: '',
      rows_per_page: 500,
      webinar_id: practice.records.webinars.all()[0].id,
    },
    ...{ patient_name: 'Changed', patient_dob: '1990-01-01', patient_gender: 'Male' },
    ...{ data: { patient_name: 'Changed', patient_pincode: '411038', doctor_id: ROHAN } },
  };
}

/** What of his own practice nobody else may change. */
function ownPractice(): string {
  const { records } = practice;
  // A missing `clinic_id` counts as the own practice, just as an empty one does.
  const isOwn = (each: { doctor_id: string; clinic_id?: string }) =>
    each.doctor_id === ROHAN && !each.clinic_id;
  const services = records.services.where(isOwn);
  // Schedules are matched through their service, whose doctor and clinic tell whose they are.
  const schedules = records.schedules.where(({ service_id }) =>
    services.some(({ id }) => id === service_id),
  );
  // A patient's corrected name is told to the visits of all places.
  const appointments = records.appointments
    .where(isOwn)
    .map((each) => ({ ...each, changed_at: '' }));
  // A string, so that two states can be compared with `!==`. Webinars count by number alone, and
  // of the reminder settings just the staff switch is compared, so other changes there go
  // unnoticed.
  return JSON.stringify([
    appointments,
    ...[services, schedules, records.vacations.where(isOwn), records.delays.all()],
    ...[records.careGroups.where(isOwn), records.rxTemplates.where(isOwn)],
    ...[records.sectionalTemplates.where(isOwn), records.letterheads.get(ROHAN)],
    ...[records.instantLinks.where(isOwn), records.reminderSettings.get(ROHAN)?.is_staff_enable],
    records.webinars.where(({ registered_doctor_ids }) => registered_doctor_ids.includes(ROHAN))
      .length,
  ]);
}

function ask(token: string, operation: string, body: Record<string, any>) {
  const [method, pattern] = operation.split(' ');
  // Fills the path's parameters from the body, with "1" for a name that the body lacks:
  // `medical_terms/:user_id` becomes `medical_terms/2002`.
  const path = pattern.replace(/:(\w+)/g, (_, name) => encodeURIComponent(body[name] ?? '1'));
  const headers = { authorization: token };
  const address = { protocol: 'http', host: 'practice.example' } as const;
  // The body is also passed as the query, so an operation finds its values whichever of the two it
  // reads.
  return answer(practice, catalogue, path, { method, headers, body, query: body, ...address });
}

/** The operations that show or change something of his own practice, called in every way. */
async function thatTouchIt(caller: Caller, asked: string[]): Promise<string[]> {
  const { names, today } = markOwnPractice();
  const token = practice.signIn.openSession(caller);
  const found: string[] = [];
  // Taken after the marking, which itself changes the practice.
  let before = ownPractice();
  // Each operation is asked once for the own practice and once for the clinic, since a request
  // that names the clinic must not bring out the own practice either.
  const ways: Record<string, any>[] = [
    { ...bodyOf(names, names.own, today), clinic_id: '' },
    { ...bodyOf(names, names.atClinic, today), clinic_id: CLINIC },
  ];
  // One operation after the other, without a reset between them: a change can then be put down to
  // the operation just called, but what it did remains for those that follow.
  for (const operation of asked) {
    const replies = await Promise.all(ways.map((body) => ask(token, operation, body)));
    const shows = JSON.stringify(replies).includes(SECRET);
    const after = ownPractice();
    if (shows || after !== before) found.push(operation);
    // Without this, one change would be blamed on every later operation too.
    before = after;
  }
  return found;
}

/** Those that are known to show or to change it, for the doctor himself. */
const touching = [
  'POST doctor/get-care-group',
  'POST doctor/list-groups',
  'POST doctor/update-group',
  'POST doctor/get-sent-msgs',
  'GET doctor/get-patient-details',
  'POST doctor/get-active-card-details-rev1',
  'POST doctor/get-doctor-profile',
  'POST doctor/get-my-profile-rev1',
  'POST doctor/get-template-list',
  'POST doctor/get-upcoming-appointments',
  'POST doctor/view-patient-appointments-rev2',
  'POST doctor/get-own-patient',
  'POST user/list-appointments',
  'POST api/v1/doctor/appointments',
  'POST api/v1/doctor/get_past_prescriptions',
  'POST api/v2/doctor/get_past_prescriptions',
  'GET api/v1/suggestions/medical_terms/:user_id',
  'POST doctor/create-vacation',
  'POST api/v1/doctor-schedules/mark-delay',
];

/**
 * Names read like "POST doctor/list-groups", and admission goes by the path, the second word.
 * Operations that would turn the caller away at that point are left out.
 */
const open = (caller: Caller) =>
  Object.entries(operations)
    .filter(([name, entry]) => admits(admission(name.split(' ')[1], entry), caller))
    .map(([name]) => name);

// Fixed replies in place of real rendering, so that operations that print need no browser.
beforeEach(() => {
  const { printer } = practice;
  jest.spyOn(printer, 'pdf').mockResolvedValue(Buffer.from('%PDF-'));
  jest.spyOn(printer, 'png').mockResolvedValue(Buffer.from(''));
  // Operations that stumble over a body that was not made for them.
  jest.spyOn(console, 'error').mockReturnValue();
});

test.each(Object.keys(callers).slice(0, 3))(
  'no operation shows or changes anything of a doctor’s own practice for %s',
  async (who) => {
    expect(await thatTouchIt(callers[who], open(callers[who]))).toEqual([]);
  },
);

// The counterpart of the test above: it shows that the marks can be found at all. The result keeps
// the order asked, so an operation that no longer shows or changes anything fails the comparison.
test.each(Object.keys(callers).slice(3))('it is open to %s', async (who) => {
  expect(await thatTouchIt(callers[who], touching)).toEqual(touching);
});

/** What the desk of a clinic, and whoever writes a prescription there, ask about its doctors. */
const inTheClinic: [operation: string, body: object][] = [
  ['POST doctor/check-for-appointment', {}],
  ['POST doctor/get-doctor-profile', {}],
  ['POST doctor/get-my-profile-rev1', {}],
  ['POST doctor/get-template-list', {}],
  ['POST doctor/get-care-group', {}],
  ['POST doctor/list-groups', {}],
  ['POST doctor/get-sent-msgs', {}],
  ['POST doctor/get-upcoming-appointments', {}],
  ['GET api/v1/suggestions/drugs/:user_id', {}],
  ['POST api/v1/create/:list', { list: 'chief_complaints', title: 'Cough' }],
  ['GET api/v1/get-sectional-template', { clinic_id: CLINIC }],
  ['GET api/v1/clinic/get-user-settings', { clinic_id: CLINIC, section_type: 'ePrescriptions' }],
  ['POST doctor/send-instant-link-rev1', { clinic_id: CLINIC, amount: 100 }],
  ['POST clinic/get-vacation', { clinic_id: CLINIC }],
];

test.each(Object.keys(callers).slice(0, 2))('the clinic’s own day is open to %s', async (who) => {
  const token = practice.signIn.openSession(callers[who]);
  const body = { doctor_id: ROHAN, user_id: ROHAN };
  // The operation's name stays beside its code, so a failure tells which one was refused. `Object`
  // turns a missing body into an empty object, which gives an undefined code instead of an
  // exception.
  const codes = inTheClinic.map(async ([operation, more]) => [
    operation,
    Object((await ask(token, operation, { ...body, ...more })).body).statusCode,
  ]);
  expect(await Promise.all(codes)).toEqual(inTheClinic.map(([operation]) => [operation, 200]));
});

test('staff change only what they have the right to', async () => {
  const priya = practice.signIn.openSession({ role: 'staff', id: '5003', name: 'Priya' });
  const message = 'You do not have the permission for this';
  const reply = async (name: string) => (await ask(priya, `POST doctor/${name}`, {})).body;
  for (const name of ['send-sms', 'create-group', 'send-instant-link']) {
    expect(await reply(name)).toEqual({ statusCode: 403, message });
  }
  // With an empty body this may well fail for another reason; what counts is that the permission
  // is not what stops it.
  expect(await reply('reschedule-by-slot')).not.toMatchObject({ message });
});
