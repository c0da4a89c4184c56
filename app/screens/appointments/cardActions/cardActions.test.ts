import { Snackbar } from '@/core/notices/snackbar';
import { setUserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { SET_IS_STAFF } from '@/screens/dashboard/slice';
import { invoiceOf } from '../../../../backend/billing/money';
import { momentOf } from '../../../../backend/dates';
import type { Appointment } from '../../../../backend/records';
import { appointmentRecord } from '../../../../backend/views';
import { testPractice, until } from '../../../../tests/testPractice';
import { appointment } from '../appointment.fixture';
import { type AppointmentCardModel, parseDataForResp } from '../cardModel';
import { runCardAction } from '.';
import { markNoShow } from './consultation';
import type { CardHost } from './host';

const ANANYA = '2001';
const { practice, signedInAs } = testPractice();

const cardOf = (appointment: Appointment): AppointmentCardModel =>
  parseDataForResp(appointmentRecord(practice.records, appointment));

/** Ananya's own practice today. */
const todays = (...statuses: string[]) =>
  practice.records.appointments.where(
    ({ doctor_id, clinic_id, appointment_date, status, consultation_type }) =>
      doctor_id === ANANYA &&
      clinic_id === '' &&
      appointment_date === momentOf(practice.clock.now()).slice(0, 10) &&
      consultation_type > 3 &&
      statuses.includes(status),
  );

function place(appointment: Appointment, changes: Partial<AppointmentCardModel> = {}) {
  const routes: [name: string, params: any][] = [];
  const refreshed = jest.fn();
  const host = {
    card: { ...cardOf(appointment), ...changes },
    store: AppStore,
    open: jest.fn(),
    navigation: {
      navigate: (name: string, params: any) => routes.push([name, params]),
      push: (name: string, params: any) => routes.push([`another ${name}`, params]),
    },
    isFromMyPatientsDetail: true,
    refreshAppt: refreshed,
  } as unknown as CardHost;
  return { host, routes, refreshed };
}

const calls = () => practice.journal.calls.map(({ operation, body }) => [operation, body] as const);

beforeEach(() => signedInAs('doctor'));

test('starting a consultation ends the one that runs, and the list is fetched again', async () => {
  const [running] = todays('in progress');
  const [next] = todays('checked in');
  // The doctor also has a patient inside at another place.
  for (const other of practice.records.appointments.where(({ status }) => status === 'in progress'))
    if (other !== running) other.status = 'completed';
  const { host, refreshed } = place(next);
  runCardAction(host, 'Start Con.');
  await until(() => refreshed.mock.calls.length);
  const base = { user_id: ANANYA, user_type: 'doctor' };
  expect(calls()).toEqual([
    ['POST doctor/check-for-appointment', { doctor_id: ANANYA }],
    ['POST doctor/complete-consultation', { ...base, appointment_id: running.id }],
    ['POST doctor/start-consultation', { ...base, appointment_id: next.id }],
  ]);
  expect([running.status, next.status]).toEqual(['completed', 'in progress']);
});

test('a refused action says why, and fetches nothing', async () => {
  const { host, refreshed } = place(todays('completed')[0]);
  runCardAction(host, 'Mark Check In');
  await until(Snackbar.current);
  expect(Snackbar.current()).toMatchObject({ text: 'This appointment is completed' });
  await new Promise((next) => setTimeout(next, 20));
  expect(refreshed).not.toHaveBeenCalled();
});

test("staff mark a no-show for the card's doctor; a doctor always for themself", async () => {
  const [first, second] = todays('confirmed');
  await markNoShow(place(first, { doctor_id: '12' }).host);
  AppStore.dispatch({ type: SET_IS_STAFF, payload: true } as any);
  setUserData({ user_id: ANANYA, staff_id: '77', user_type: 'staff' });
  await markNoShow(place(second, { doctor_id: '12' }).host);
  expect(calls().map(([, body]) => body)).toEqual([
    { doctor_id: ANANYA, appointment_id: first.id },
    { doctor_id: '12', appointment_id: second.id, staff_id: '77' },
  ]);
});

test('only looking at a receipt asks not to share it', async () => {
  const [paid] = todays('completed').filter((each) => invoiceOf(practice.records, each).raised);
  const { host, routes, refreshed } = place(paid);
  runCardAction(host, 'View Receipt');
  await until(() => refreshed.mock.calls.length === 1);
  runCardAction(host, 'Share Receipt');
  await until(() => refreshed.mock.calls.length === 2);
  expect(routes).toEqual([
    [
      'FileViewer',
      { incomingURL: expect.any(String), incomingType: 'pdf', incomingFileName: 'Receipt' },
    ],
  ]);
  expect(calls().map(([, body]) => (body as any).is_shared)).toEqual(['False', undefined]);
});

test('ending with a follow-up hands over the number that the card shows', async () => {
  const [running] = todays('in progress');
  running.masking = true;
  const { host, routes } = place(running);
  runCardAction(host, 'End & Schedule Follow-Up');
  await until(() => routes.length);
  expect(routes[0]).toEqual([
    'ScheduleFollowUpScreen',
    expect.objectContaining({
      patientPhoneNumber: host.card.masked_patient_number,
      appointmentDateandTime: `${running.appointment_date}T${running.start_time}`,
      followUpDate: '',
      ScheduleFollowUp: false,
    }),
  ]);
  expect(running.status).toBe('completed');
});

test('a prescription whose time is over opens only while the consultation runs', () => {
  const over = { prescriptionEditAllowedTime: new Date(Date.now() - 1000) };
  const ended = place(todays('completed')[0], over);
  runCardAction(ended.host, 'Edit Rx');
  expect(ended.routes).toEqual([]);
  expect(Snackbar.current()?.text).toBe('Time has already expired for Edit Rx, please refresh');

  const running = place(todays('in progress')[0], over);
  runCardAction(running.host, 'Edit Rx');
  expect(running.routes).toMatchObject([
    [
      'PrescriptionMainView',
      { isInProgress: true, isHideEdit: false, actionButtonType: 'Edit Rx' },
    ],
  ]);
});

const someone = { appointment_id: '7', doctor_id: '31', clinic_id: '61', order_id: 'order_7' };
const invoice = {
  appointmentId: '7',
  doctorId: '31',
  isPartial: true,
  orderId: 'order_7',
  isResource: true,
  clinicId: '61',
  isClinic: '61',
  paymentMethod: 'cash partial',
  appointmentStartTime: '09:15:00+05:30',
};
const vitals = { appointmentId: '7', doctorId: '31', patientGender: 'Female' };
const hub = { appointment_id: '7', isHideEdit: true, isFromMyPatientsDetail: true };

test.each<[action: string, route: string, params: Record<string, unknown>]>([
  ['View Documents', 'DocumentsScreen', { appointmentId: '7', doctor_id: '31' }],
  ['Add Vitals', 'AddOrEditVitals', vitals],
  ['Edit Vitals', 'AddOrEditVitals', { ...vitals, editVitals: true }],
  ['Raise Invoice', 'MarkCheckInScreen', invoice],
  ['Edit Receipt', 'MarkCheckInScreen', { ...invoice, editReciept: true }],
  ['View Rx', 'PrescriptionMainView', hub],
  [
    'Share Patient Education Content',
    'AddNVRContent',
    { doNotNavigate: true, isDoctor: true, patient_id: '900', isFromApptHistory: true },
  ],
  [
    'Add Booking',
    'another PresentDayAddBooking',
    {
      orderId: 'order_7',
      doctorId: '31',
      isResource: true,
      clinicId: '61',
      appointmentId: '7',
      appointment_payment_method: 'cash partial',
      patientId: '900',
      patient_account_id: '9001',
      patient_dob: '1984-02-11',
    },
  ],
])('"%s" opens %s for the appointment', (action, route, params) => {
  const card = appointment({ ...someone, account_type: 1, partial_payment_filter: true });
  const { host, routes, refreshed } = place(todays('confirmed')[0], parseDataForResp(card));
  runCardAction(host, action);
  expect(routes).toEqual([[route, expect.objectContaining(params)]]);
  // The opened screen can have the list fetched again.
  const { refreshList, refreshMyCard = refreshList } = routes[0][1];
  refreshMyCard?.(true);
  expect(refreshed.mock.calls).toEqual(refreshMyCard ? [[true]] : []);
});
