import { Snackbar } from '@/core/notices/snackbar';
import { setUserData } from '@/core/session/userData';
import { clearStorage, getItem, setItem } from '@/core/storage';
import { AppStore } from '@/core/store/store';
import { addDays } from '@/core/time/india';
import { ownPractice } from '@/screens/dashboard/clinicRecords';
import { SET_SELECTED_CLINIC, SET_SELECTED_DOCTOR } from '@/screens/dashboard/slice';
import { momentOf } from '../../../backend/dates';
import type { Appointment } from '../../../backend/records';
import { testPractice } from '../../../tests/testPractice';
import { appointment } from './appointment.fixture';
import type { AppointmentDayCache } from './dayCache';
import type { FetchOptions } from './query';
import { refreshAppointments } from './refreshAppointments';
import { RESET_APPOINTMENTS, SET_QUEUE_SELECTED, SET_SELECTED_DATE_DASHBOARD } from './slice';
import { FETCH_DOCTOR_APPT_EVENT } from './worker';

const ANANYA = '2001';
const ROHAN = '2002';
const CLINIC = '610001';
const FULL = 'POST api/v1/doctor/appointments';
const REFRESH = 'POST api/v1/doctor/appointments-refresh';

const { practice, signedInAs } = testPractice();
const dispatch = (action: object) => AppStore.dispatch(action as any);
const state = () => AppStore.getState().DoctorApptReducer;
const ids = () => state().doctor_appointments.map(({ appointment_id }) => appointment_id);
const card = (id: string) =>
  state().doctor_appointments.find(({ appointment_id }) => appointment_id === id);

/** The list's calls since the last question, in short. */
function listCalls() {
  const calls = practice.journal.calls.filter(({ operation }) =>
    [FULL, REFRESH].includes(operation),
  );
  practice.journal.clear();
  return calls.map(({ operation }) => (operation === FULL ? 'full' : 'refresh'));
}

/** Runs what asks for the list, and waits until the list is put. */
async function listAfter(ask: () => void) {
  const before = state().doctor_appointments;
  ask();
  while (state().doctor_appointments === before) await new Promise((next) => setTimeout(next, 5));
}
const refresh = () => refreshAppointments('', true);

const today = () => momentOf(practice.clock.now()).slice(0, 10);
const todays = (doctorId: string, clinicId: string) =>
  practice.records.appointments.where(
    (each) =>
      each.doctor_id === doctorId &&
      each.clinic_id === clinicId &&
      each.appointment_date === today(),
  );

function change(changed: Appointment, changes: Partial<Appointment>) {
  Object.assign(changed, changes, { changed_at: momentOf(practice.clock.now()) });
}

beforeEach(async () => {
  await signedInAs('doctor');
  dispatch({ type: RESET_APPOINTMENTS });
});

test('a day is fetched once in full, then only its changes; unchanged cards stay the same', async () => {
  await listAfter(refresh);
  const all = ids();
  const day = todays(ANANYA, '');
  expect([...all].sort()).toEqual(day.map(({ id }) => id).sort());
  const times = state().doctor_appointments.map(({ appoinmentExactTime }) => appoinmentExactTime);
  expect(times).toEqual([...times].sort((one, other) => one - other));

  const [waiting, other] = day.filter(({ status }) => status === 'confirmed');
  const before = card(other.id);
  change(waiting, { status: 'checked in' });
  await listAfter(refresh);
  expect(listCalls()).toEqual(['full', 'refresh']);
  expect(ids()).toEqual(all);
  expect(card(waiting.id)?.appointment_status).toBe('checked in');
  expect(card(other.id)).toBe(before);
});

test('a patient moved to another day leaves this one, and the other day is fetched in full', async () => {
  await listAfter(refresh);
  const [moved] = todays(ANANYA, '').filter(({ status }) => status === 'confirmed');
  const coming = practice.records.appointments.find(
    (each) => each.doctor_id === ANANYA && !each.clinic_id && each.appointment_date > today(),
  );
  const { appointment_date } = coming!;
  change(moved, { appointment_date, former_dates: [today()] });
  await listAfter(refresh);
  expect(ids()).not.toContain(moved.id);

  listCalls();
  dispatch({
    type: SET_SELECTED_DATE_DASHBOARD,
    payload: new Date(`${appointment_date}T12:00:00`),
  });
  await listAfter(refresh);
  expect(listCalls()).toEqual(['full']);
  expect(ids()).toEqual(expect.arrayContaining([moved.id, coming!.id]));
});

test('days that nobody has looked at lately leave the cache', async () => {
  const [longAgo, yesterday, tomorrow, later] = [-2, -1, 1, 2].map((days) =>
    addDays(today(), days),
  );
  const bucket = (fetched: string) => ({ data: {}, timestamp: fetched && `${fetched} 10:00:00` });
  const days = {
    [longAgo]: bucket(''),
    [yesterday]: bucket(yesterday),
    [tomorrow]: bucket(yesterday),
    [later]: bucket(longAgo),
  };
  setItem('default', { default: days });
  await listAfter(refresh);
  const kept = getItem<AppointmentDayCache>('default')?.default ?? {};
  expect(Object.keys(kept).sort()).toEqual([today(), tomorrow]);
});

test('the cache shows only doctors who are selected, and knows for whom it has to ask', async () => {
  const selectDoctors = (...doctorIds: string[]) =>
    dispatch({ type: SET_SELECTED_DOCTOR, payload: doctorIds.map((doctor_id) => ({ doctor_id })) });
  const doctorsShown = () =>
    [...new Set(state().doctor_appointments.map(({ doctor_id }) => doctor_id))].sort();
  dispatch({
    type: SET_SELECTED_CLINIC,
    payload: { ...ownPractice, clinic_id: CLINIC, doctor_role_name: 'Administrator' },
  });

  selectDoctors(ANANYA);
  await listAfter(refresh);
  selectDoctors(ANANYA, ROHAN);
  await listAfter(refresh);
  expect(doctorsShown()).toEqual([ANANYA, ROHAN]);
  selectDoctors(ROHAN);
  await listAfter(refresh);
  expect(doctorsShown()).toEqual([ROHAN]);
  // What changed meanwhile for a doctor who was left out is not missed either.
  selectDoctors(ANANYA, ROHAN);
  await listAfter(refresh);
  expect(listCalls()).toEqual(['full', 'full', 'refresh', 'full']);
});

test.each([
  ['the line is cut', { drop: true }, 'socket hang up'],
  ['the request is refused', { reply: { statusCode: 500, message: 'Try again' } }, 'Try again'],
])('when %s the day stays, and the message says so', async (_what, fault, message) => {
  await listAfter(refresh);
  const all = ids();
  for (const operation of [FULL, REFRESH]) practice.faults.add({ operation, ...fault });
  await listAfter(refresh);
  expect(ids()).toEqual(all);
  expect(Snackbar.current()?.text).toBe(message);

  // After a restart the cache has it; a day that was never fetched is not passed off as free.
  dispatch({ type: RESET_APPOINTMENTS });
  await listAfter(refresh);
  expect(ids()).toEqual(all);
  clearStorage();
  dispatch({ type: RESET_APPOINTMENTS });
  await listAfter(refresh);
  expect(state()).toMatchObject({ doctor_appointments: [], loadFailed: true, loading: false });
});

test('an answer that is overtaken, or comes after signing out, leaves nothing', async () => {
  practice.faults.add({ operation: FULL, times: 1, delay: 200 });
  practice.faults.add({ operation: FULL, reply: { statusCode: 200, appointments: [] } });
  refreshAppointments('', false);
  await listAfter(() => setTimeout(() => refreshAppointments('', true), 50));
  await new Promise((next) => setTimeout(next, 250));
  expect(state()).toMatchObject({ doctor_appointments: [], loading: false });

  practice.faults.clear();
  clearStorage();
  refresh();
  await new Promise((next) => setTimeout(next, 0));
  setUserData({});
  await new Promise((next) => setTimeout(next, 300));
  expect(getItem('default')).toBeNull();
});

test('a selection of doctors takes the answer as it is: no doubles, no unusable record, no cache', async () => {
  const good = appointment({ appointment_date: today() });
  const bad = { ...good, appointment_id: '701', appointment_status: 'completed' };
  const reply = {
    statusCode: 200,
    appointments: [good, good, { ...bad, appointment_journey_time: {} }],
  };
  practice.faults.add({ operation: FULL, reply });
  const params: FetchOptions = { isFromSelectDocHeader: true };
  const payload = { appointment_date: today(), doctor_ids: ['31'], clinic_id: null };
  await listAfter(() => dispatch({ type: FETCH_DOCTOR_APPT_EVENT, payload, params }));
  expect(ids()).toEqual([good.appointment_id]);
  expect(getItem('default')).toBeNull();
});

test('a clinic whose doctors are not known gets no day: neither an empty one, nor a late one', async () => {
  const enterClinic = () =>
    dispatch({ type: SET_SELECTED_CLINIC, payload: { ...ownPractice, clinic_id: CLINIC } });
  const settled = async () => {
    while (state().loading) await new Promise((next) => setTimeout(next, 5));
  };
  refreshAppointments('', false);
  enterClinic();
  await settled();
  expect(state().isDayKnown).toBe(false);

  listCalls();
  refreshAppointments('', false, true);
  await settled();
  expect(listCalls()).toEqual([]);
  expect(state().isDayKnown).toBe(false);
});

test('a change of view ends the loader, but the day still counts as on its way', async () => {
  await listAfter(() => {
    refreshAppointments('', false);
    dispatch({ type: SET_QUEUE_SELECTED, payload: false });
    expect(state()).toMatchObject({ loading: false, isFetching: true });
  });
  expect(state()).toMatchObject({ isDayKnown: true, isFetching: false });
});
