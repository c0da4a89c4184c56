import { Snackbar } from '@/core/notices/snackbar';
import { resetStaffAccessPermissions, setStaffAccessPermissions } from '@/core/session/permissions';
import { clearSession, saveSession } from '@/core/session/session';
import { actingUserId, setUserData, type UserRecord } from '@/core/session/userData';
import { clearStorage, persistentStore } from '@/core/storage';
import { SESSION_ENDED } from '@/core/store/sessionEnd';
import { AppStore } from '@/core/store/store';
import { type ClinicRecord, ownPractice } from '@/screens/dashboard/clinicRecords';
import {
  SET_ALL_AVAILABLE_DOCTORS,
  SET_IS_STAFF,
  SET_SELECTED_CLINIC,
  SET_SELECTED_DOCTOR,
} from '@/screens/dashboard/slice';
import { resetAuthHeader, setAuthHeader } from '@/services/headers';
import { getClinicDoctorsList, getClinicList } from '@/services/practice';
import { env } from '@/services/settings';
import type { Practice } from '../backend/practice';
import { createBackend } from '../backend/server';
import { http } from '../backend/testClient';
import { loginOf, type Person, people, sessionOf } from './signIn';

type Sizes = Parameters<Practice['reset']>[0];

const SMALL: Sizes = { busyDay: 5, largeClinic: 5 };
const PATIENCE_MS = 10_000;

const builtIn = { ...env };
const builtInOrigin = env.url.replace(/\/$/, '');

/** Kept from before any test, so that waiting works while a test's timers stand still. */
const { setTimeout: realTimeout } = globalThis;
const { now: realNow } = Date;

/**
 * The application's store and services against a backend of the test file's own. Each test starts
 * with fresh records, an empty device and nobody signed in.
 *
 *     const { practice, signedInAs, calls } = testPractice();
 *     beforeEach(() => signedInAs('doctor'));
 */
export function testPractice(sizes: Sizes = {}) {
  const backend = createBackend({ port: 0 });
  const { practice } = backend;

  beforeAll(async () => {
    await backend.start();
    pointSettingsAt(backend.url);
  });
  beforeEach(async () => {
    await forgetUser();
    practice.reset({ ...SMALL, ...sizes });
  });
  afterAll(async () => {
    await forgetUser();
    await backend.stop();
  });

  /**
   * Leaves what a login and the home leave: token, stored session, user record, role, and the own
   * practice or the named clinic with all its doctors. The journal is empty afterwards.
   */
  async function signedInAs(person: Person, { clinicId }: { clinicId?: string } = {}) {
    const [role] = people[person];
    const { path, headers, data } = loginOf(person);
    const reply = await http.post(`${backend.url}${path}`, data, { headers });
    const { id_token, ...user } = sessionOf(person, reply.data);
    setAuthHeader(id_token!);
    await saveSession({ ...user, id_token });
    setUserData(user);
    if (role === 'staff') setStaffAccessPermissions(user.permission);
    else resetStaffAccessPermissions();
    dispatch(SET_IS_STAFF, role === 'staff');
    if (clinicId) await selectClinic(user, clinicId);
    else dispatch(SET_SELECTED_CLINIC, ownPractice);
    practice.journal.clear();
    return user;
  }

  /** What the backend was asked, in order: everything, or the operations that begin so. */
  const calls = (operation = '') =>
    practice.journal.calls.filter((call) => call.operation.startsWith(operation));

  /** Keeps the next requests waiting: so many of this operation, or of any. */
  function hold(operation: string | undefined, times = 1) {
    let waiting = 0;
    let release = () => {};
    const released = new Promise<void>((done) => {
      release = done;
    });
    const wait = () => {
      waiting += 1;
      return released;
    };
    practice.faults.add({ operation, times, wait });
    return { reached: () => until(() => waiting === times), release };
  }

  return { backend, practice, signedInAs, calls, hold };
}

export function dispatch(type: string, payload?: unknown): void {
  AppStore.dispatch({ type, payload });
}

/** Waits until something is so, and says what it waited for when it never is. */
export async function until(isSo: () => unknown): Promise<void> {
  const end = realNow() + PATIENCE_MS;
  while (!isSo()) {
    if (realNow() > end) throw new Error(`Waited in vain for ${isSo}`);
    await pause(5);
  }
}

/** Only to show that something does not happen; for all that does there is `until`. */
export const pause = (milliseconds: number) =>
  new Promise<void>((next) => realTimeout(next, milliseconds));

function pointSettingsAt(url: string): void {
  const host = (address: string) => address.replace(/^http/, '');
  for (const [name, value] of Object.entries(builtIn)) {
    if (typeof value !== 'string') continue;
    Object.assign(env, { [name]: value.replace(host(builtInOrigin), host(url)) });
  }
}

async function forgetUser(): Promise<void> {
  dispatch(SESSION_ENDED);
  Snackbar.dismiss();
  resetAuthHeader();
  resetStaffAccessPermissions();
  setUserData({});
  clearStorage();
  await clearSession();
  await persistentStore.clear();
}

async function selectClinic(user: UserRecord, clinicId: string): Promise<void> {
  const reply = await getClinicList(actingUserId(user), Boolean(user.staff_id));
  const clinics: ClinicRecord[] = [...(reply.clinc_list ?? []), ...(reply.clinic_list ?? [])];
  const clinic = clinics.find(({ clinic_id }) => String(clinic_id) === clinicId);
  if (!clinic) throw new Error(`${user.user_name} doesn't work at clinic ${clinicId}`);
  const { doctor_list } = await getClinicDoctorsList(clinicId);
  dispatch(SET_SELECTED_CLINIC, clinic);
  dispatch(SET_ALL_AVAILABLE_DOCTORS, doctor_list);
  dispatch(SET_SELECTED_DOCTOR, doctor_list);
}
