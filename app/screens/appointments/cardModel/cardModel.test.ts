/*
 * Pins down what `cardFields` makes of a record: the menu in its order, the timeline, time limits,
 * payment label and consultation label. The cases start from the `appointment` fixture and
 * override only the fields they are about, while the journey stages come as a second argument.
 * Contexts are built from `administrator`, whose clock stands at a fixed noon, so results don't
 * depend on the day the tests run.
 */
import { appointment } from '../appointment.fixture';
import { cardFields } from './cardFields';
import type { AppointmentJourney, CardContext, DayAppointment } from './types';

/**
 * Months count from zero, so 4 is May. The date is built in the local zone of the machine.
 */
const NOON = new Date(2024, 4, 10, 12, 0, 0);
/**
 * The base context: a doctor with the id 31 who also runs the clinic. Cases that set `doctor_id`
 * to 12 turn the patient into a colleague's.
 */
const administrator: CardContext = {
  now: NOON,
  user: { user_id: '31', user_type: 'doctor' },
  clinic: { clinic_id: 'clinic-1', doctor_role_name: 'Administrator', is_clinic_and_lab: 'False' },
};
const ownPractice = { ...administrator, clinic: { clinic_id: '' }, isMyClinic: true };
/**
 * Keeps the user id 31 and adds a staff id and the staff type, so the same visit is now seen by
 * staff: "Upload Rx" stands where a doctor would get Create or Edit.
 */
const staff = { ...administrator, user: { user_id: '31', staff_id: '77', user_type: 'staff' } };

/**
 * Raised on the day called `OLDER`. Cases without it expect "Raise Invoice", cases with it the
 * edit, view and share entries, as long as the window is open.
 */
const invoiced = { invoice_raised: { invoice_raised_time: '2024-05-05 11:00:00' } };
const ended = (time: string): AppointmentJourney => ({
  consultation_ended: { consultation_ended_time: time, consultation_ended_by: 'Ananya Iyer' },
});

/**
 * The order of the tuple is that of the parameters in `test.each` below; the labels are there for
 * the reader and the compiler only.
 */
type Case = [
  what: string,
  context: CardContext,
  record: Partial<DayAppointment>,
  happened: AppointmentJourney,
  actions: string,
];

/**
 * `more` comes last, so a case can add fields or override the date and status.
 */
const day = (date: string, status: string, more: Partial<DayAppointment> = {}) => ({
  appointment_date: date,
  appointment_status: status,
  ...more,
});
/**
 * Measured from `NOON` these lie -5, -1, 0 and 1 days away, one for each result of `dayClass`:
 * older, yesterday, today and future.
 */
const [OLDER, YESTERDAY, TODAY, TOMORROW] = [
  '2024-05-05',
  '2024-05-09',
  '2024-05-10',
  '2024-05-11',
];
/**
 * Type 0 makes the visit an online one. The case of a no-show paid online sets type 5 over it: the
 * visit is in the clinic again, though paid online, and so may still be checked in.
 */
const online = { appointment_consultation_type: 0, appointment_payment_method: 'online' };

// "|" parts the card's buttons from the menu behind "More Options".
const menus: Case[] = [
  [
    'in progress today, others waiting',
    { ...ownPractice, checkedInDoctors: ['12', '31'] },
    day(TODAY, 'In Progress'),
    {},
    'End Con., Call Next | Create Rx, Raise Invoice, Add Vitals, End & Schedule Follow-Up, View Details, View Documents',
  ],
  [
    "in progress today, an administrator's own patient",
    administrator,
    day(TODAY, 'in progress'),
    {},
    'End Con., Create Rx | Raise Invoice, Add Vitals, End & Schedule Follow-Up, View Details, View Documents',
  ],
  [
    'in progress today, a doctor who neither runs the clinic nor consults there',
    { ...administrator, clinic: { clinic_id: 'clinic-1', doctor_role_name: '' } },
    day(TODAY, 'in progress'),
    {},
    'End Con., Create Rx | Raise Invoice, Add Vitals, End & Schedule Follow-Up, View Details, View Documents',
  ],
  [
    "in progress today, a colleague's patient",
    administrator,
    day(TODAY, 'in progress', { doctor_id: '12' }),
    {},
    'End Con., Raise Invoice | Add Vitals, End & Schedule Follow-Up, View Details, View Documents',
  ],
  [
    'completed, paid and shared five days ago',
    administrator,
    day(OLDER, 'completed', {
      pending_amount: 0,
      receipt_finalized: 'True',
      prescription_notification_sent: 'True',
    }),
    { ...invoiced, ...ended('2024-05-05 10:00:00') },
    'View Rx, View Receipt | Share Receipt, View Details, View Documents, Schedule Follow-Up, View Vitals, Share Patient Education Content',
  ],
  [
    'completed today, seen by staff',
    staff,
    day(TODAY, 'completed', { prescription_status: 'created' }),
    { ...invoiced, ...ended('2024-05-10 10:00:00') },
    'Upload Rx, Edit Receipt | View Receipt, Share Receipt, View Vitals, Schedule Follow-Up, View Details, View Documents',
  ],
  [
    'confirmed today in a clinic with a laboratory',
    { ...staff, clinic: { ...staff.clinic, is_clinic_and_lab: 'True' } },
    day(TODAY, 'confirmed'),
    {},
    'Mark Check In, Mark No Show | Raise Invoice, Add Vitals, Reschedule, Cancel, Add Booking, View Details, View Documents',
  ],
  [
    'online today, own patient',
    administrator,
    day(TODAY, 'confirmed', online),
    {},
    'Join Call, View Receipt | Share Receipt, Add Vitals, Reschedule, Cancel, View Details, View Documents',
  ],
  [
    "instant today, another doctor's patient",
    administrator,
    day(TODAY, 'confirmed', { ...online, appointment_consultation_type: 2, doctor_id: '12' }),
    {},
    'View Receipt, Share Receipt | Add Vitals, View Details, View Documents',
  ],
  [
    'checked in today',
    administrator,
    day(TODAY, 'checked in', { vitals_exists: true }),
    {},
    'Start Con., Raise Invoice | Edit Vitals, Cancel, Mark No Show, View Details, View Documents',
  ],
  [
    'no show paid online',
    administrator,
    day(TODAY, 'no show', { ...online, appointment_consultation_type: 5 }),
    {},
    'Mark Check In, View Details, View Documents',
  ],
  [
    'a call that its patient has missed',
    administrator,
    day(TODAY, 'no show', online),
    {},
    'View Details, View Documents',
  ],
  [
    'online tomorrow',
    administrator,
    day(TOMORROW, 'confirmed', online),
    {},
    'View Receipt, Share Receipt | View Details, View Documents, Add Vitals, Reschedule, Cancel',
  ],
  [
    'cancelled tomorrow',
    administrator,
    day(TOMORROW, 'cancelled'),
    {},
    'View Details, View Documents',
  ],
  [
    'a resource left in progress yesterday',
    administrator,
    day(YESTERDAY, 'in progress', { account_type: 1 }),
    {},
    'End Con.',
  ],
  [
    'left in progress yesterday with a follow-up',
    administrator,
    day(YESTERDAY, 'in progress', { follow_up_date: '2024-06-01' }),
    {},
    'Add Vitals, End Con. | View Details, View Documents',
  ],
  [
    'left in progress yesterday',
    administrator,
    day(YESTERDAY, 'in progress'),
    {},
    'Add Vitals, End Con., End & Schedule Follow-Up',
  ],
  [
    'a call of long ago that was never ended',
    administrator,
    day(OLDER, 'in progress', online),
    {},
    'Add Vitals, End Con. | View Details, View Documents',
  ],
  [
    'never seen yesterday, billed',
    administrator,
    day(YESTERDAY, 'confirmed'),
    invoiced,
    'Add Vitals, Edit Receipt | View Receipt, Share Receipt, Cancel, View Details, View Documents',
  ],
  [
    'cancelled yesterday, billed',
    administrator,
    day(YESTERDAY, 'cancelled'),
    invoiced,
    'View Details, View Documents',
  ],
  [
    'cancelled long ago, billed',
    administrator,
    day(OLDER, 'cancelled'),
    invoiced,
    'View Details, View Documents | View Receipt, Share Receipt',
  ],
  [
    'an unknown status',
    administrator,
    day(TODAY, 'rescheduled'),
    {},
    'View Details, View Documents',
  ],
];

// `cardActions` puts "More Options" third once there are more than three actions, and the
// replacement turns it into the bar. A visit cancelled long ago and billed has no menu of its own,
// so `olderBase` gives two base entries and two for the receipt: four in all, hence a bar after
// the second. With three or fewer, as for "Add Vitals, End Con., End & Schedule Follow-Up", the
// names are joined by commas alone.
test.each(menus)('menu: %s', (_what, context, record, happened, expected) => {
  const names = cardFields(appointment(record, happened), context).actions.map(({ name }) => name);
  expect(names.join(', ').replace(', More Options, ', ' | ')).toBe(expected);
});

/**
 * An empty `started` stays empty instead of becoming a date without a time, and so stands for a
 * consultation that hasn't begun.
 */
const arrived = (checkedIn: string, started = ''): AppointmentJourney => ({
  checked_in: { checked_in_time: `2024-05-10 ${checkedIn}`, checked_in_by: 'Meena Pillai' },
  consultation_started: {
    consultation_started_time: started && `2024-05-10 ${started}`,
    cconsultation_started_by: '',
  },
});

// Columns are check-in, start, scheduled time and result. Waiting runs from the later of check-in
// and scheduled time to the start, or to noon while there is none. Scheduled for 11:00 and checked
// in at 08:00 gives one hour; 09:30:00 to 09:52:30 gives 22 minutes, as seconds are cut off; an
// end before the beginning gives 0, not a negative time.
test.each([
  ['before the scheduled time', '11:30:00', '', '12:30:00', '0 Mins'],
  ['since the scheduled time', '08:00:00', '', '11:00:00', '1 Hr 0 Mins'],
  ['one second less than an hour', '11:00:01', '', '09:15:00', '59 Mins'],
  ['until the consultation', '09:30:00', '09:52:30', '09:15:00', '22 Mins'],
  ['taken in early', '08:30:00', '09:00:00', '09:15:00', '0 Mins'],
])('waiting: %s', (_what, checkedIn, started, scheduled, expected) => {
  // Some India times carry the offset of UTC.
  for (const offset of ['+05:30', '+00:00']) {
    // Both offsets must give the same result, so the written clock time counts and the offset is
    // ignored. The status follows from whether a start is given.
    const record = appointment(
      {
        appointment_status: started ? 'in progress' : 'checked in',
        appointment_date_and_time: `2024-05-10 ${scheduled}${offset}`,
      },
      arrived(checkedIn, started),
    );
    // Waiting is expected second, straight after the check-in.
    expect(cardFields(record, administrator).actionTimeStamp[1]).toMatchObject({
      name: 'Waiting',
      time: expected,
    });
  }
});

// Covers the longest timeline here, with the status in mixed case as a record may bring it.
test('a completed visit shows its stages, its open fee and its time limits', () => {
  const record = appointment(
    {
      appointment_status: 'Completed',
      follow_up_date: '2024-05-20',
      partial_payment_filter: true,
      partial_amount: 300,
      pending_amount: 500,
    },
    { ...arrived('09:10:00', '09:20:00'), ...ended('2024-05-10 18:40:10') },
  );
  const card = cardFields(record, administrator);
  // The order is part of the expectation. The wait is 5 minutes, not the 10 between check-in and
  // start, because it counts from the fixture's scheduled time.
  expect(card.actionTimeStamp.map(({ name, time }) => `${name} ${time}`)).toEqual([
    'Checked In 09:10 AM',
    'Waiting 5 Mins',
    'Con. Started 09:20 AM',
    'Con. Ended 06:40 PM',
    'Schedule Followup May 20, 2024',
    'Partial Fee ₹ 300',
    'Pending Fee ₹ 500',
  ]);
  // Index 6 is the pending fee, the last entry of the list above; its name and its amount share
  // one colour.
  expect(card.actionTimeStamp[6]).toMatchObject({ nameColor: '#F82323', timeColor: '#F82323' });
  // The consultation ended on 10 May at 18:40:10 and the limit lies two days later at 18:40, with
  // the seconds dropped. At noon on 10 May editing is therefore still allowed.
  expect(card).toMatchObject({
    appointment_payment_method: 'cash partial',
    prescriptionEditEndTime: 'Expiring on 12 May, 2024 at 06:40 PM',
    prescriptionEditAllowedTime: new Date(2024, 4, 12, 18, 40),
    isPresEditAllowed: true,
  });
  // No invoice was raised and 500 is still pending, so there is no time limit to show for the
  // receipt.
  expect(card.receiptEditEndTime).toBeUndefined();
});

// On the day of the context's clock the time alone is enough; a cancellation of another day
// carries its date as well.
test.each([
  ['2024-05-10 08:05:00', '08:05 AM'],
  ['2024-05-07 18:30:00', 'May 07, 2024, 06:30 PM'],
])('a cancellation on %s happened at %s', (cancelled_time, time) => {
  const cancelled = { cancelled_time, cancelled_by: 'Asha Pawar' };
  const record = appointment({ appointment_status: 'cancelled' }, { cancelled });
  // Compares the whole list: a cancelled visit shows this one stage and neither check-in nor
  // waiting.
  expect(cardFields(record, administrator).actionTimeStamp).toEqual([
    { name: 'Cancelled', time, by: 'Asha Pawar' },
  ]);
});

// A start can be missing as an empty string or as null, and both must be treated alike.
test.each(['', null])('a visit completed without a start, %j, shows only what is known', (none) => {
  const record = appointment(
    { appointment_status: 'completed', appointment_date_and_time: '2024-05-10 09:15:00+05:30' },
    {
      ...arrived('09:10:00'),
      consultation_started: { consultation_started_time: none },
      ...ended('2024-05-10 09:30:00'),
    },
  );
  const { actionTimeStamp } = cardFields(record, administrator);
  // Without a start there is no "Con. Started", and no "Waiting" either, since its end isn't
  // known.
  expect(actionTimeStamp.map(({ name }) => name)).toEqual(['Checked In', 'Con. Ended']);
});

// The visit ended at 10:00 but was paid at 12:30, and the two days count from the payment. Counted
// from the end of the visit, the window would have closed at 10:00 on 10 May and the check at
// 12:29 would fail.
test('the receipt of a paid visit can be changed for two days after the last payment', () => {
  const record = appointment(
    {
      appointment_date: '2024-05-08',
      appointment_status: 'completed',
      pending_amount: 0,
      last_transaction_time: '2024-05-08 12:30:00',
    },
    { ...invoiced, ...ended('2024-05-08 10:00:00') },
  );
  // Moves only the clock; record, user and clinic stay as they are.
  const names = (now: Date) =>
    cardFields(record, { ...administrator, now }).actions.map(({ name }) => name);
  expect(cardFields(record, administrator).receiptEditEndTime).toBe(
    'Expiring on 10 May, 2024 at 12:30 PM',
  );
  expect(names(new Date(2024, 4, 10, 12, 29))).toContain('Edit Receipt');
  // The limit itself is already outside: 12:29 still offers the edit, 12:30 does not.
  expect(names(new Date(2024, 4, 10, 12, 30))).not.toContain('Edit Receipt');
});

/**
 * Finalised and with nothing pending; the cases below show that both are needed, as 300 pending
 * turns a completed visit back into "Pay at Clinic".
 */
const final = { receipt_finalized: 'True', pending_amount: 0 };
const paidAt = '2024-05-10 08:30:00';
const onlineVisit = { appointment_payment_method: 'online' };

// A cancelled visit counts as paid at the clinic only with a `last_transaction_time`, even if its
// receipt is final. Paying online doesn't settle the label either: with an invoice raised and 300
// pending, a completed visit reads "Pay at Clinic".
test.each<[string, AppointmentJourney, Partial<DayAppointment>, string]>([
  ['confirmed', invoiced, final, 'Paid at Clinic'],
  ['confirmed', invoiced, {}, 'Pay at Clinic'],
  ['cancelled', invoiced, final, 'Pay at Clinic'],
  ['cancelled', invoiced, { ...final, last_transaction_time: paidAt }, 'Paid at Clinic'],
  ['in progress', invoiced, final, 'Paid at Clinic'],
  ['completed', invoiced, final, 'Paid at Clinic'],
  ['completed', invoiced, {}, 'Pay at Clinic'],
  ['completed', invoiced, { ...final, pending_amount: 300 }, 'Pay at Clinic'],
  ['completed', {}, {}, 'Pay at Clinic'],
  ['completed', {}, { pending_amount: undefined, receipt_finalized: undefined }, 'Pay at Clinic'],
  ['completed', {}, { ...onlineVisit, pending_amount: 0 }, 'Paid Online'],
  ['completed', invoiced, { ...onlineVisit, pending_amount: 300 }, 'Pay at Clinic'],
  ['cancelled', {}, { ...onlineVisit, pending_amount: 300 }, 'Paid Online'],
])('payment of a visit that is %s, with %j and %j: %s', (status, happened, paid, label) => {
  const record = appointment(day(TODAY, status, paid), happened);
  expect(cardFields(record, administrator).displayPaymentMethod).toBe(label);
});

// The length is end minus start by the written clock times: 09:15 to 09:25 is 10 minutes although
// the two carry different offsets. Honouring them would put the start hours after the end. A
// procedure's own name replaces that of the consultation type.
test.each([
  [{ appointment_consultation_type: 2 }, 'Online', 'Instant Consultation (15 Mins)'],
  [{ appointment_consultation_type: 5 }, 'In-Clinic', 'In-Clinic Regular (30 Mins)'],
  [
    // India time that carries the offset of UTC
    {
      appointment_consultation_type: 1,
      appointment_date_and_time: '2024-05-10 09:15:00+00:00',
      appointment_end_time: '09:25:00+05:30',
    },
    'Online',
    'Tele-Consult Follow-up (10 Mins)',
  ],
  [
    { appointment_consultation_type: 4, procedure_name: 'Root Canal' },
    'In-Clinic',
    'Root Canal (30 Mins)',
  ],
])('consultation label %#', (record, kind, name) => {
  // Compares the whole object, so an extra or missing field in the label fails too.
  expect(cardFields(appointment(record), administrator).consult).toEqual({
    consultation_type: kind,
    procedure_name: name,
  });
});

// A completed visit needs its stages: a record without them has to throw rather than yield a card
// with gaps.
test('a status without its stage is no valid record', () => {
  const record = appointment({ appointment_status: 'completed' });
  // The spread replaces the journey that the fixture supplied. The call sits in a function so that
  // `toThrow` can catch the error.
  expect(() => cardFields({ ...record, appointment_journey_time: {} }, administrator)).toThrow();
});
