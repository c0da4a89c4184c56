import axios, { type InternalAxiosRequestConfig } from 'axios';
import { setUserData } from '@/core/session/userData';
import { persistentStore } from '@/core/storage';
import { AppStore } from '@/core/store/store';
import { dateFormat } from '@/core/time/dates';
import { calendarActions } from '@/screens/appointments/chooseDay';
import { RESET_APPOINTMENTS } from '@/screens/appointments/slice';
import { env } from '@/services/settings';
import { actForDoctors } from './actForDoctors';
import { chooseClinic } from './chooseClinic';
import { ownPractice } from './clinicRecords';
import { checkAndValidatePreviousUser } from './loginFollowUp';
import { RESET_CLINIC_REDUCER, SET_IS_STAFF, SET_SELECTED_DOCTOR } from './slice';
import { unsubscribeWebSocket } from './socket';

/** What the backend answers, by path; a path without an answer fails. Answers can be held back. */
let replies: Record<string, unknown> = {};
let held: Record<string, Promise<void>> = {};
/** The channels that the newest connection follows. */
let channels: string[] = [];

class FakeSocket {
  static OPEN = 1;
  readyState = FakeSocket.OPEN;
  onopen?: () => void;
  constructor() {
    channels = [];
    Promise.resolve().then(() => this.onopen?.());
  }
  send = (frame: string) => channels.push(JSON.parse(frame).channel);
  close = () => {};
}

const clinic = (clinic_id: string) => ({ ...ownPractice, clinic_id, clinic_name: clinic_id });
const doctors = (...ids: string[]) => ids.map((doctor_id) => ({ doctor_id, account_type: 0 }));
const context = () => {
  const { selectedClinic, allDoctorAccounts, selectedDoctors } =
    AppStore.getState().ClinicModuleReducer;
  return {
    clinic: selectedClinic.clinic_id,
    all: allDoctorAccounts.map(({ doctor_id }) => doctor_id),
    selected: selectedDoctors.map(({ doctor_id }) => doctor_id),
  };
};
const store = (key: string, value: unknown) => persistentStore.setItem(key, JSON.stringify(value));
const storeSelection = (previousUser: string, clinic_id: string, ...ids: string[]) =>
  store('ClinicModulePersister', {
    previousUser,
    selectedClinic: { clinic_id },
    selectedDoctors: doctors(...ids),
  });

beforeEach(async () => {
  Object.assign(globalThis, { WebSocket: FakeSocket });
  axios.defaults.adapter = async (config: InternalAxiosRequestConfig) => {
    const path = (config.url ?? '').slice(env.apiPath.length);
    await held[path];
    if (!(path in replies)) throw new Error('Network Error');
    return { status: 200, statusText: '', headers: {}, config, data: replies[path] };
  };
  held = {};
  replies = {
    'clinic/get-all-clinic-list?doctor_id=me': {
      clinc_list: [],
      clinic_list: [clinic('a'), clinic('b')],
    },
    'clinic/get-all-clinic-list-staff?staff_id=desk': { clinc_list: [clinic('a'), clinic('b')] },
    'clinic/get-clinic-doctors?clinic_id=a': { doctor_list: doctors('1', '2', '3') },
    'clinic/get-clinic-doctors?clinic_id=b': { doctor_list: doctors('7', '8') },
    'api/v1/a/check_patient_uhid': { statusCode: 200 },
    'api/v1/b/check_patient_uhid': { statusCode: 200 },
    'staff/get-complete-staff-info': {
      statusCode: 200,
      all_related_doctors: doctors('12', '31', '40'),
    },
  };
  AppStore.dispatch({ type: RESET_CLINIC_REDUCER });
  await persistentStore.clear();
});

afterAll(() => unsubscribeWebSocket(true));

const ownPracticeOnly = { clinic: '', all: [], selected: [] };

test.each([
  [
    'the same clinic and doctors',
    ['me', 'a', '3', '1'],
    { clinic: 'a', all: ['1', '2', '3'], selected: ['1', '3'] },
  ],
  [
    'all doctors when the chosen ones have left',
    ['me', 'b', '3'],
    { clinic: 'b', all: ['7', '8'], selected: ['7', '8'] },
  ],
  ['the own practice after a clinic has gone', ['me', 'gone', '1'], ownPracticeOnly],
  ['the own practice after another user', ['other', 'a', '1'], ownPracticeOnly],
])('a doctor gets back %s', async (_what, [user, id, ...chosen], expected) => {
  await storeSelection(user, id, ...chosen);
  await checkAndValidatePreviousUser(false, { user_id: 'me' });
  expect(context()).toEqual(expected);
});

test('staff get back their doctors, in the order chosen', async () => {
  AppStore.dispatch({ type: SET_IS_STAFF, payload: true });
  await store('StaffSelectedDoctorAccount', doctors('31', '99', '12'));
  await checkAndValidatePreviousUser(true, { user_id: 'me', staff_id: 'desk' });
  expect(context()).toEqual({ clinic: '', all: ['12', '31', '40'], selected: ['31', '12'] });
  expect(channels).toEqual(['doctor-31', 'doctor-12']);
});

test('staff who work for clinics only get their first clinic', async () => {
  await storeSelection('other', 'gone', '1');
  await checkAndValidatePreviousUser(true, { staff_id: 'desk' }, true);
  expect(context()).toEqual({ clinic: 'a', all: ['1', '2', '3'], selected: ['1', '2', '3'] });
});

test('without an answer the own practice serves, and the choice returns with the network', async () => {
  await storeSelection('me', 'a', '2');
  const list = replies['clinic/get-all-clinic-list?doctor_id=me'];
  delete replies['clinic/get-all-clinic-list?doctor_id=me'];
  await checkAndValidatePreviousUser(false, { user_id: 'me' });
  expect(context()).toEqual(ownPracticeOnly);

  replies['clinic/get-all-clinic-list?doctor_id=me'] = list;
  await checkAndValidatePreviousUser(false, { user_id: 'me' });
  expect(context()).toEqual({ clinic: 'a', all: ['1', '2', '3'], selected: ['2'] });
});

const all = (clinic_id: string, ...ids: string[]) => ({
  clinic: clinic_id,
  all: ids,
  selected: ids,
});

test.each([
  ['a doctor', false, clinic('b'), all('b', '7', '8'), ['clinic-b']],
  [
    'a consultant',
    false,
    { ...clinic('b'), doctor_role_name: 'consultant' },
    all('b'),
    ['clinic-b'],
  ],
  ['a doctor whose clinic has no answer', false, clinic('down'), all('down'), ['clinic-down']],
  ['a doctor back home', false, ownPractice, all(''), ['doctor-me']],
  ['staff', true, clinic('b'), all('b', '7', '8'), ['clinic-b']],
  [
    'staff outside a clinic',
    true,
    ownPractice,
    all('', '12', '31', '40'),
    ['doctor-12', 'doctor-31', 'doctor-40'],
  ],
])('%s chooses a clinic', async (_who, isStaff, chosen, expected, followed) => {
  AppStore.dispatch({ type: SET_IS_STAFF, payload: isStaff });
  setUserData({ user_id: 'me', staff_id: isStaff ? 'desk' : undefined });
  calendarActions('2030-01-15', new Date()).forEach(AppStore.dispatch);
  const close = jest.fn();
  await chooseClinic(chosen, close);
  expect(close).toHaveBeenCalledTimes(1);
  expect(context()).toEqual(expected);
  expect(channels).toEqual(followed);
  const { DoctorApptReducer, PhysicalConsultReducer } = AppStore.getState();
  const days = [DoctorApptReducer.selectedDate, PhysicalConsultReducer.selectedDate];
  expect(days.map(dateFormat as any)).toEqual([dateFormat(), dateFormat()]);
});

test.each([
  ['an answer that fails', 500, true],
  ['the answer that there are none', 404, false],
])('staff without doctors after %s', async (_what, statusCode, loadFailed) => {
  replies['staff/get-complete-staff-info'] = { statusCode };
  AppStore.dispatch({ type: SET_IS_STAFF, payload: true });
  setUserData({ user_id: 'me', staff_id: 'desk' });
  for (const settle of [
    () => chooseClinic(ownPractice, () => {}),
    () => checkAndValidatePreviousUser(true, { staff_id: 'desk' }),
  ]) {
    AppStore.dispatch({ type: RESET_APPOINTMENTS });
    await chooseClinic(clinic('b'), () => {});
    await settle();
    expect(context()).toEqual(ownPracticeOnly);
    expect(AppStore.getState().DoctorApptReducer.loadFailed).toBe(loadFailed);
  }
});

test('what was chosen is there after a restart', async () => {
  await checkAndValidatePreviousUser(false, { user_id: 'me' });
  await chooseClinic(clinic('b'), () => {});
  AppStore.dispatch({ type: SET_SELECTED_DOCTOR, payload: doctors('8') });
  AppStore.dispatch({ type: RESET_CLINIC_REDUCER });
  await checkAndValidatePreviousUser(false, { user_id: 'me' });
  expect(context()).toEqual({ clinic: 'b', all: ['7', '8'], selected: ['8'] });
});

describe('staff who left a clinic or the own practice', () => {
  const start = (staff_id: string, ...forClinicsOnly: boolean[]) => {
    AppStore.dispatch({ type: RESET_CLINIC_REDUCER });
    AppStore.dispatch({ type: SET_IS_STAFF, payload: true });
    setUserData({ user_id: 'me', staff_id });
    return checkAndValidatePreviousUser(true, { user_id: 'me', staff_id }, ...forClinicsOnly);
  };

  test.each([
    ['b', ['7', '8'], ['7', '8', '9']],
    ['b', ['8'], ['8']],
    ['', ['12', '31', '40'], ['12', '31', '40', '50']],
    ['', ['31'], ['31']],
  ])('"%s" with %j find %j once somebody has joined', async (id, chosen, found) => {
    await start('desk');
    await chooseClinic(clinic(id), () => {});
    actForDoctors(doctors(...chosen));
    replies['clinic/get-clinic-doctors?clinic_id=b'] = { doctor_list: doctors('7', '8', '9') };
    replies['staff/get-complete-staff-info'] = {
      statusCode: 200,
      all_related_doctors: doctors('12', '31', '40', '50'),
    };
    for (const _restart of [1, 2]) {
      await start('desk');
      expect(context()).toMatchObject({ clinic: id, selected: found });
    }
  });

  test('hide nobody from the next one at that phone', async () => {
    await start('desk');
    await chooseClinic(clinic('b'), () => {});
    actForDoctors(doctors('8'));
    replies['clinic/get-all-clinic-list-staff?staff_id=next'] = { clinc_list: [clinic('b')] };
    await start('next', true);
    expect(context()).toEqual(all('b', '7', '8'));
  });
});

describe('of two changes the newer one stands', () => {
  let release: () => void;
  beforeEach(() => {
    held['clinic/get-clinic-doctors?clinic_id=a'] = new Promise((resolve) => {
      release = resolve;
    });
  });

  test('a clinic never gets the doctors of the one chosen before', async () => {
    const first = chooseClinic(clinic('a'), () => {});
    await chooseClinic(clinic('b'), () => {});
    release();
    await first;
    expect(context()).toEqual({ clinic: 'b', all: ['7', '8'], selected: ['7', '8'] });
  });

  test('a second start restores what the first was restoring', async () => {
    await storeSelection('me', 'a', '2');
    const first = checkAndValidatePreviousUser(false, { user_id: 'me' });
    await new Promise((resolve) => setTimeout(resolve, 50));
    const second = checkAndValidatePreviousUser(false, { user_id: 'me' });
    await new Promise((resolve) => setTimeout(resolve, 50));
    release();
    await Promise.all([first, second]);
    expect(context()).toEqual({ clinic: 'a', all: ['1', '2', '3'], selected: ['2'] });
  });

  test('nothing is settled after a logout', async () => {
    await storeSelection('me', 'a', '2');
    const start = checkAndValidatePreviousUser(false, { user_id: 'me' });
    await new Promise((resolve) => setTimeout(resolve, 50));
    AppStore.dispatch({ type: RESET_CLINIC_REDUCER });
    release();
    await start;
    expect(context()).toEqual(ownPracticeOnly);
  });
});
