import { landAfterClinicList } from '@/core/session/landing';
import { setUserData, UserData } from '@/core/session/userData';
import { getItem, persistentStore } from '@/core/storage';
import { AppStore } from '@/core/store/store';
import { SET_SELECTED_DATE_DASHBOARD } from '@/screens/appointments/slice';
import type { Person } from '../../../../tests/signIn';
import { testPractice } from '../../../../tests/testPractice';
import { RESET_CLINIC_REDUCER } from '../slice';
import { fetchActiveCardDetails } from './activeCard';
import { Home, type HomeState } from './Home';
import { openHome } from './open';
import { reloadProfile } from './profile';
import { fetchMarkDelayProcedure } from './vacation';

const ANANYA = { user_id: '2001', user_type: 'doctor', full_name: 'Dr. Ananya Iyer' };
const CLINICS = 'GET clinic/get-all-clinic-list';
const PROFILE = 'POST doctor/get-doctor-profile';

const { practice, signedInAs, hold } = testPractice();
const navigation = { navigate: jest.fn() } as never;
const clinic = () => AppStore.getState().ClinicModuleReducer;
const callsOf = (operation: string) =>
  practice.journal.calls.filter((call) => call.operation === operation).length;

/** Waits until the home knows what a test is about. */
async function until(home: Home, isReady: (state: HomeState) => boolean): Promise<HomeState> {
  while (!isReady(home.read())) await new Promise((next) => setTimeout(next, 5));
  return home.read();
}

/** As after a start: the session is stored, and the home is the first to read it. */
async function open(person: Person) {
  await signedInAs(person);
  setUserData({});
  AppStore.dispatch({ type: RESET_CLINIC_REDUCER });
  const home = new Home(navigation);
  openHome(home);
  return home;
}

beforeAll(() => {
  Object.assign(globalThis, {
    WebSocket: class {
      close = () => {};
    },
  });
});

it('adds the profile to the user, at once the next time, and keeps it up to date', async () => {
  const home = await open('doctor');
  const { doctorProfileInfo } = await until(home, ({ context }) => context === 'known');
  expect(doctorProfileInfo).toMatchObject({ first_name: 'Ananya', is_partial_doctor: 'False' });
  expect(await persistentStore.getItem('isFromDoctorOnboard')).toBe('false');
  while (!UserData.prescription) await new Promise((next) => setTimeout(next, 5));
  expect(UserData).toMatchObject({ ...ANANYA, profile: { specialization: 'General Physician' } });

  // Changed on another device.
  practice.records.doctors.get(ANANYA.user_id)!.first_name = 'Anu';
  const profile = hold(PROFILE);
  setUserData({});
  const next = await open('doctor');
  await until(next, ({ context }) => context === 'known');
  expect(next.read().doctorProfileInfo.first_name).toBe('Ananya');
  expect(UserData.prescription).toBeDefined();
  profile.release();
  await until(next, (state) => state.doctorProfileInfo.first_name === 'Anu');
  expect(UserData.profile?.first_name).toBe('Anu');

  practice.records.doctors.get(ANANYA.user_id)!.first_name = 'Ananya';
  await reloadProfile(next);
  expect(next.read().doctorProfileInfo.first_name).toBe('Ananya');
});

it('opens the whole practice to a doctor whose onboarding has ended since the last start', async () => {
  await until(await open('onboardingDoctor'), (state) => state.isFromDoctorOnboard);
  while (!getItem('doctor_profile_info')) await new Promise((next) => setTimeout(next, 5));
  practice.records.doctors.get(UserData.user_id)!.is_partial = false;

  setUserData({});
  const next = new Home(navigation, true);
  openHome(next);
  await until(next, (state) => !state.isFromDoctorOnboard);
  expect(UserData.isPartial).toBe(false);
  expect(await persistentStore.getItem('isFromDoctorOnboard')).toBe('false');
});

it.each([
  ['goes on with the clinics that the landing was told', undefined, 0],
  ['asks for the clinics itself when the landing was refused', { statusCode: 500 }, 1],
])('%s, and the next home asks anew', async (_name, refusal, calls) => {
  await signedInAs('doctor');
  if (refusal) practice.faults.add({ operation: CLINICS, reply: refusal, times: 1 });
  await landAfterClinicList(ANANYA.user_id, false, () => {});

  for (const expected of [calls, 1]) {
    practice.journal.clear();
    AppStore.dispatch({ type: RESET_CLINIC_REDUCER });
    const home = new Home(navigation);
    openHome(home);
    await until(home, ({ context }) => context === 'known');
    expect(clinic().isSingleClinic).toBe(false);
    expect(callsOf(CLINICS)).toBe(expected);
  }
});

it('takes staff without a doctor of their own to their clinic', async () => {
  await until(await open('clinicStaff'), ({ context }) => context === 'known');
  expect(clinic()).toMatchObject({
    isStaff: true,
    staff_doctor_association: true,
    selectedClinic: { clinic_name: 'Sanjeevani Clinic' },
  });
  expect(clinic().selectedDoctors.length).toBeGreaterThan(1);
});

it('says so when it cannot find out whose appointments to show', async () => {
  practice.faults.add({ operation: 'POST staff/get-complete-staff-info', drop: true });
  const home = await open('clinicStaff');
  await until(home, ({ context }) => context === 'failed');
  expect(clinic().allHospitals).toEqual([]);
});

it('drops what arrives after a logout', async () => {
  practice.faults.add({ operation: PROFILE, delay: 60 });
  const home = await open('doctor');
  await until(home, ({ user }) => user !== undefined);
  setUserData({});
  while (callsOf(PROFILE) === 0) await new Promise((next) => setTimeout(next, 5));
  await new Promise((next) => setTimeout(next, 30));
  expect(UserData).toEqual({});
  expect(home.read().doctorProfileInfo).toEqual({});
});

it('knows the doctor’s vacation, on the local day also before dawn', async () => {
  const home = await open('doctor');
  await until(home, ({ context }) => context === 'known');
  const day = new Date();
  day.setDate(day.getDate() + 3);
  practice.records.vacations.add({
    id: '1',
    doctor_id: ANANYA.user_id,
    clinic_id: '',
    start_date: day.toLocaleDateString('en-CA'),
    end_date: day.toLocaleDateString('en-CA'),
  });
  day.setHours(3, 0);
  AppStore.dispatch({ type: SET_SELECTED_DATE_DASHBOARD, payload: day } as any);
  await fetchMarkDelayProcedure(home);
  expect(home.read().isOnVacation).toBe(true);
  await fetchMarkDelayProcedure(home, { selectedDate: new Date() });
  expect(home.read().isOnVacation).toBe(false);
});

it('shows the running consultation, asked for once', async () => {
  const home = await open('doctor');
  await until(home, ({ activeCardDetails }) => activeCardDetails.id !== undefined);
  practice.journal.clear();
  for (let time = 0; time < 3; time += 1) fetchActiveCardDetails(home);
  const inside = practice.records.appointments.find(
    ({ doctor_id, clinic_id, status }) =>
      doctor_id === ANANYA.user_id && clinic_id === '' && status === 'in progress',
  )!;
  expect(home.read().activeCardDetails.id).toBe(inside.id);
  inside.status = 'completed';
  await until(home, ({ activeCardDetails }) => activeCardDetails.id !== inside.id);
  expect(callsOf('POST doctor/get-active-card-details-rev1')).toBe(1);
});
