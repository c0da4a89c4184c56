import { ASYNC_STORAGE_CONSTANTS } from '@/core/constants';
import {
  isForPhysicalConsultation,
  isFromInstantConsultationLink,
  isFromPhysicalOnlineConsult,
} from '@/core/links/consultationLink';
import { dropLink } from '@/core/links/dropLink';
import { dropOthersNotice } from '@/core/links/launchUrl';
import {
  hitGetPhysicalApptmntById,
  navigateToDoctorProfile,
  navigationToConfirmBooking,
} from '@/core/links/linkFunctions';
import { type AppNavigation, resetBelow, resetTo } from '@/core/navigation/navigate';
import { navugateToDoctorDashboardAfterDoctorLogin } from '@/core/session/landing';
import { setStaffAccessPermissions } from '@/core/session/permissions';
import { recallPush } from '@/core/session/pushChoice';
import { saveSession } from '@/core/session/session';
import { setUserData, type UserRecord } from '@/core/session/userData';
import { writeJson } from '@/core/storage';
import { setAuthHeader } from '@/services/headers';
import { initializeNotification } from './initializeNotification';
import { letCallLocalAnalytics } from './loginAnalytics';
import type { BookingInProgress } from './params';
import { linkCheck } from './useInstantLink';

const HOME = 'MultipleDoctorAccountDashboardScreen';

/** The screen that has logged somebody in. */
export interface LoginScreenLike {
  navigation: AppNavigation;
  params?: BookingInProgress;
}

/** The next request carries the token; the next screen finds the record. */
export async function keepSession(user: UserRecord): Promise<void> {
  dropOthersNotice(user);
  setAuthHeader(user.authorization_token || user.id_token || '');
  recallPush(user).catch(() => {});
  await saveSession(user);
}

const keepOnboardingFlag = (isOnboarding: boolean) =>
  writeJson(ASYNC_STORAGE_CONSTANTS.IS_FROM_DOCTOR_ONBOARD, isOnboarding);

/** A staff login acts for a doctor: the stored record has that doctor's id, and no name. */
export async function keepStaffSession(user: UserRecord): Promise<UserRecord> {
  const record = { ...user, user_id: user.doctor_id, full_name: '' };
  await keepSession(record);
  setStaffAccessPermissions(user.permission);
  return record;
}

export async function keepOnboardingSession(user: UserRecord): Promise<void> {
  await keepSession(user);
  await keepOnboardingFlag(true);
}

/** Opens the home of a doctor or staff member who has just logged in. */
export async function landOnPractice(
  screen: LoginScreenLike,
  user: UserRecord,
  isOnboarding = false,
): Promise<void> {
  await keepOnboardingFlag(isOnboarding);
  await navugateToDoctorDashboardAfterDoctorLogin(screen, isOnboarding, user);
}

export function landOnOnboardingHome({ navigation }: LoginScreenLike): void {
  resetTo(navigation, HOME, { isFromDoctorOnboard: true });
}

/** Opens what the patient has followed a link for; false when there is no such link. */
export async function followConsultationLink(screen: LoginScreenLike): Promise<boolean> {
  if (isFromInstantConsultationLink) await linkCheck;
  const isFollowing =
    isFromInstantConsultationLink || isFromPhysicalOnlineConsult || isForPhysicalConsultation;
  if (!isFollowing) return false;
  const leaveLink = watchReturn(screen);
  if (isFromInstantConsultationLink) await navigateToDoctorProfile(screen);
  else if (isFromPhysicalOnlineConsult) await hitGetPhysicalApptmntById(screen);
  else navigationToConfirmBooking(screen);
  // The link led nowhere, and the user has been told why.
  if (screen.navigation.isFocused()) leaveLink();
  return true;
}

/**
 * The booking of a link opens above the login. Who comes back from there has left it: the link is
 * dropped, and a patient who is signed in belongs at home.
 */
function watchReturn({ navigation }: LoginScreenLike): () => void {
  const leaveLink = () => {
    stop();
    dropLink();
    resetTo(navigation, 'PatientDashboardScreen', { doNotNavigate: true });
  };
  const stop = navigation.addListener('focus', leaveLink);
  return leaveLink;
}

// What follows a successful login of each role, up to its home.

export async function enterAsDoctor(screen: LoginScreenLike, user: UserRecord): Promise<void> {
  void initializeNotification(user.user_id, false);
  await keepSession(user);
  void letCallLocalAnalytics(user.user_id);
  await landOnPractice(screen, user);
}

export async function enterAsStaff(screen: LoginScreenLike, user: UserRecord): Promise<void> {
  const record = await keepStaffSession(user);
  void letCallLocalAnalytics();
  void initializeNotification(record.user_id, false);
  await landOnPractice(screen, record);
}

/** A doctor whose onboarding is unfinished, or who has just registered. */
export async function enterAsOnboardingDoctor(
  screen: LoginScreenLike,
  user: UserRecord,
): Promise<void> {
  void initializeNotification(user.user_id, false);
  await keepOnboardingSession(user);
  landOnOnboardingHome(screen);
}

/** The patient's home resumes a booking that was begun before the login. */
export async function enterAsPatient(screen: LoginScreenLike, user: UserRecord): Promise<void> {
  const { navigation, params = {} } = screen;
  await keepBookingToResume(params);
  void initializeNotification(user.user_id, true);
  await keepSession(user);
  if (await followConsultationLink(screen)) return;
  landOnPatientHome(navigation, params);
}

/**
 * The login's screens go. The doctor's page on which a slot was chosen stays above the home: the
 * booking's steps return to it for another slot.
 */
export function landOnPatientHome(navigation: AppNavigation, params: BookingInProgress): void {
  if (params.patientDetail === 'patientDetail') {
    resetBelow(navigation, 'DoctorProfile', 'PatientDashboardScreen', params);
  } else {
    resetTo(navigation, 'PatientDashboardScreen', { doNotNavigate: true });
  }
}

export async function keepBookingToResume(params: BookingInProgress): Promise<void> {
  const { idFromBookAppointment, doctorProfile, clinic_id } = params;
  if (idFromBookAppointment) await writeJson('isFromBooking', idFromBookAppointment);
  const profile = { ...doctorProfile, ...(clinic_id !== undefined && { clinic_id }) };
  await writeJson('doctorProfile', profile);
}

/** The reply is the pharmacist's record. */
export async function enterAsPharmacist(
  { navigation }: LoginScreenLike,
  reply: UserRecord,
): Promise<void> {
  await keepSession(reply);
  resetTo(navigation, 'PharmacistDashboard', {
    doNotNavigate: true,
    userType: 'pharmacist',
    pharmacistId: reply.user_id,
  });
}

/** The guest of one consultation. */
export async function keepGuestSession(user: UserRecord): Promise<void> {
  const { authorization_token: _token, ...record } = user;
  setUserData(record);
  await keepSession(user);
}
