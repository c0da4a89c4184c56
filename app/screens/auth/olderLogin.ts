import { resetTo } from '@/core/navigation/navigate';
import { pause } from '@/core/pause';
import type { UserRecord } from '@/core/session/userData';
import { getClinicList } from '@/services/practice';
import { initializeNotification } from './initializeNotification';
import { letCallLocalAnalytics } from './loginAnalytics';
import {
  followConsultationLink,
  keepOnboardingSession,
  keepSession,
  keepStaffSession,
  type LoginScreenLike,
  landOnOnboardingHome,
  landOnPractice,
} from './loginSession';
import type { BookingInProgress } from './params';

/**
 * The older way in lands half a second after the answer, once its overlay has gone, and offers patients
 * to verify an e-mail address. It keeps no booking to resume: its first step has done that.
 */
const LANDING_DELAY_MS = 500;

export async function landAsStaff(screen: LoginScreenLike, user: UserRecord): Promise<void> {
  const record = await keepStaffSession(user);
  void letCallLocalAnalytics(record.user_id);
  void initializeNotification(record.user_id, false);
  await pause(LANDING_DELAY_MS);
  await landOnPractice(screen, record);
}

export async function landAsDoctor(screen: LoginScreenLike, user: UserRecord): Promise<void> {
  void initializeNotification(user.user_id, false);
  await keepSession(user);
  void letCallLocalAnalytics(user.user_id);
  await pause(LANDING_DELAY_MS);
  await landOnPractice(screen, user);
}

/** The home opens once the clinic list has answered, whatever it holds. */
export async function landAsOnboardingDoctor(
  screen: LoginScreenLike,
  user: UserRecord,
): Promise<void> {
  await keepOnboardingSession(user);
  await getClinicList(user.user_id, false);
  landOnOnboardingHome(screen);
}

export async function landAsPatient(
  screen: LoginScreenLike,
  user: UserRecord,
  params: BookingInProgress,
): Promise<void> {
  await keepSession(user);
  if (await followConsultationLink(screen)) return;
  void initializeNotification(user.user_id, true);
  await pause(LANDING_DELAY_MS);
  resetTo(screen.navigation, 'EmailInput', {
    doNotNavigate: true,
    user_id: user.user_id,
    ...bookingOf(params),
  });
}

/** A booking begun before the login, handed on from step to step. */
export function bookingOf(params: BookingInProgress): BookingInProgress {
  const { patientDetail, selectedTime, selectedDay, consultationType, procedureName } = params;
  return { patientDetail, selectedTime, selectedDay, consultationType, procedureName };
}
