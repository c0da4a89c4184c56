import type { Page } from '@playwright/test';
import type { Tour } from '../app/core/root/tour';
import type { UserRecord } from '../app/core/session/userData';
import type { TestDevice } from '../app/platform/testDevice.types';

declare global {
  interface Window {
    noverraTour: Tour;
    noverraDevice: TestDevice;
  }
}

export type Role = 'doctor' | 'onboarding' | 'staff' | 'patient' | 'pharmacist';

/** Numbers of the seeded practice; the backend prints who they are. */
export const people = {
  doctor: ['doctor', '9876500001'],
  busyDoctor: ['doctor', '9876500002'],
  onboardingDoctor: ['onboarding', '9876500006'],
  hospitalDoctor: ['doctor', '9876510000'],
  staff: ['staff', '9876500011'],
  clinicStaff: ['staff', '9876500012'],
  doctorStaff: ['staff', '9876500013'],
  patient: ['patient', '9845023817'],
  pharmacist: ['pharmacist', '9876500021'],
} as const satisfies Record<string, readonly [Role, string]>;

export type Person = keyof typeof people;

/** The day's count stands only when the home knows its clinic and doctors. */
const DAY_COUNT = /^Total Appts \d/;

/** What is read out on a role's home once that has loaded. */
export const homeShows = (person: Person): RegExp =>
  ({
    doctor: DAY_COUNT,
    staff: DAY_COUNT,
    onboarding: /^Webinars \(\d/,
    patient: /^View Details$/,
    pharmacist: /^Logout$/,
  })[people[person][0]];

const logins: Record<Role, { path: string; channel_id: string }> = {
  doctor: { path: 'main/auth/login-rev2', channel_id: 'doctor-login' },
  onboarding: { path: 'main/doctor/webinar-login', channel_id: '' },
  staff: { path: 'main/auth/staff-login-rev1', channel_id: 'staff-login' },
  patient: { path: 'main/auth/login-rev2', channel_id: 'patient-login' },
  pharmacist: { path: 'pharmacy/pharmacies/api/v1/pharmacist-login', channel_id: '' },
};

/** The request with which a person logs in. */
export function loginOf(person: Person) {
  const [role, phone] = people[person];
  const { path, channel_id } = logins[role];
  return {
    path: `/api/${path}`,
    headers: { authorization: '0'.repeat(56) },
    data: { phone_no: `+91${phone}`, password: 'namaste', channel_id, user_type: role },
  };
}

/** The record that the application keeps of the reply. A staff login acts for a doctor. */
export function sessionOf(person: Person, reply: Record<string, any>): UserRecord {
  const { user, statusCode, message, ...record } = reply;
  if (statusCode !== 200) throw new Error(`${person} can't sign in: ${message}`);
  if (people[person][0] !== 'staff') return user ?? record;
  return { ...user, user_id: user.doctor_id, full_name: '' };
}

/** Opens the application with a stored session, as a user finds it who signed in yesterday. */
export async function openAs(page: Page, url: string, person: Person | null): Promise<void> {
  await page.goto(url);
  if ((await start(page)) === 'Login') await untilWiped(page);
  if (!person) return;
  const { path, ...request } = loginOf(person);
  const reply = await page.request.post(`${url}${path}`, request);
  await page.evaluate(
    async ([session, isOnboarding]) => {
      await window.noverraTour.signIn(session);
      localStorage.setItem('persistent/isFromDoctorOnboard', String(isOnboarding));
    },
    [sessionOf(person, await reply.json()), people[person][0] === 'onboarding'] as const,
  );
  await startAgain(page);
}

/** "Login" wipes the device when it opens, and then asks for this: a session stored before is lost. */
async function untilWiped(page: Page): Promise<void> {
  await page.waitForFunction(() =>
    performance
      .getEntriesByType('resource')
      .some(({ name }) => name.includes('get-customer-support-details')),
  );
}

/** Closes the application and opens it again, with what the device has stored. */
export async function startAgain(page: Page): Promise<void> {
  await page.reload();
  await start(page);
}

/** Waits until the splash screen has led somewhere. */
async function start(page: Page): Promise<string> {
  const route = await page.waitForFunction(() => {
    const name = window.noverraTour?.currentRoute();
    return name !== 'SplashScreen' && name;
  });
  return (await route.jsonValue()) as string;
}
