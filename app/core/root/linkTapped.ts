import { isIOS } from '@/core/device';
import {
  classifyLink,
  doctorShortCode,
  lastSegment,
  segment,
  valueAfterEquals,
} from '@/core/links/classify';
import {
  clearConsultationLink,
  instantConsultationId,
  setDctorUrlShortCode,
  setInstantConsultationId,
  setInstantConsultationMeetingId,
  setIsForPhysicalConsultation,
  setIsForViewPatientDetails,
  setIsFromInstantConsultationLink,
  setIsFromPhysicalOnlineConsult,
  setViewPatientDetailsApptId,
} from '@/core/links/consultationLink';
import { dropLink, sayInvalidLink } from '@/core/links/dropLink';
import { navigateToPEMDetails, navigateToWebView } from '@/core/links/linkFunctions';
import {
  classifyPendingLink,
  DeepLinkingTypes,
  type DeepLinkType,
  deepLinkType,
  isAppOpenedFromURL,
  linkToRedirect,
  resetLink,
  setIsAppOpenedFromUrl,
  setLinkToRedirect,
} from '@/core/links/pendingLink';
import { openRoute, resetTo } from '@/core/navigation/navigate';
import { navugateToDoctorDashboardAfterDoctorLogin } from '@/core/session/landing';
import { cleanDataForLogout } from '@/core/session/logout';
import { restoreSession } from '@/core/session/restoreSession';
import { readSession } from '@/core/session/session';
import { endSession } from '@/core/session/sessionGuard';
import type { SplashNavigation } from '@/core/session/splashNavigation';
import type { UserRecord } from '@/core/session/userData';
import { readJson } from '@/core/storage';
import { openUrl } from '@/platform/links';
import { addToDoctorProfileParams } from '@/screens/booking/journey';
import { profileOf } from '@/screens/booking/records';
import { bookAppointmentVerify } from '@/services/booking';
import { setAuthHeader } from '@/services/headers';
import { env } from '@/services/settings';

/** Classifies the pending link, which has passed `mayFollow`, and leads the user to where it is finished. */
export async function linkTapped(splash: SplashNavigation): Promise<void> {
  const link = linkToRedirect;
  setIsAppOpenedFromUrl(false);
  if (link.startsWith(`${env.displayUrl}/displays/`)) return openDisplay(splash, link);
  const { type, waitsForHome } = classifyLink(link, [
    env.doctorContentHost,
    env.doctorContentHostDevelopment,
  ]);
  const { routes } = splash.navigation.getState();
  if (routes.some(({ name, params = {} }) => name === 'callScreen' && !('isOver' in params))) {
    // Nobody leaves a consultation for a link. What its doctor may be explaining opens above it.
    if (type === DeepLinkingTypes.ViewPEM) return navigateToPEMDetails(splash);
    const isPaper = type === DeepLinkingTypes.ViewPrescription || type === DeepLinkingTypes.Invoice;
    return isPaper ? navigateToWebView(splash) : resetLink();
  }
  // The link that was followed before is dropped for this one.
  clearConsultationLink();
  if (isIOS && link.includes('clinic_feedback_questions')) {
    openUrl(link).catch(() => {});
    // An expired session must not open it once more.
    setLinkToRedirect('');
    await navPatientAlreadyLoggedIn(splash);
    return;
  }
  setIsAppOpenedFromUrl(waitsForHome);
  classifyPendingLink(type);
  await navigationCheck(splash, type, link);
}

/** Anybody may see the page of a queue display, so whoever is signed in stays so. */
async function openDisplay(splash: SplashNavigation, link: string): Promise<void> {
  if (splash.navigation.isFocused()) await restoreSession(splash);
  openRoute(splash.navigation, 'InnerWebviewScreen', {
    incomingURL: link,
    incomingTitle: 'Displays',
  });
}

async function navigationCheck(
  splash: SplashNavigation,
  type: DeepLinkType,
  link: string,
): Promise<void> {
  switch (type) {
    case DeepLinkingTypes.PatientFeedback:
      return resetTo(splash.navigation, 'InnerWebviewScreen', {
        incomingURL: link,
        incomingTitle: 'Patient Feedback',
      });
    case DeepLinkingTypes.Invoice:
    case DeepLinkingTypes.ViewPrescription:
      return navPatientAlreadyLoggedIn(splash);
    case DeepLinkingTypes.MedUpdates:
    case DeepLinkingTypes.MedUpdatesDescription:
    case DeepLinkingTypes.ViewWebinar:
    case DeepLinkingTypes.WebinarKnowMore:
      return navAccToAlredayLoggedIn(splash, true);
    case DeepLinkingTypes.Login:
      return navAccToAlredayLoggedIn(splash, link.includes('/doctor/'));
    case DeepLinkingTypes.InstantConsult:
      if (link.includes('meeting_id')) {
        setInstantConsultationMeetingId(valueAfterEquals(link));
        setDctorUrlShortCode(doctorShortCode(link));
      } else {
        setInstantConsultationId(valueAfterEquals(link));
      }
      setIsFromInstantConsultationLink(true);
      return navAccToAlredayLoggedIn(splash, false);
    case DeepLinkingTypes.PhysicalConsult:
      setIsFromPhysicalOnlineConsult(link.includes('online-payment'));
      setIsForPhysicalConsultation(true);
      return navPatientAlreadyLoggedIn(splash);
    case DeepLinkingTypes.ViewPatientDetails:
      setIsForViewPatientDetails(true);
      setViewPatientDetailsApptId(lastSegment(link));
      return navPatientAlreadyLoggedIn(splash);
    case DeepLinkingTypes.ThreeWayConsult:
      await readUser();
      return endSession(() => {
        void cleanDataForLogout();
        splash.proceedLogout('ReceiverLogin');
      });
    default: {
      const hasValue = link.includes('=');
      if (hasValue) {
        setInstantConsultationId(valueAfterEquals(link));
        setIsFromInstantConsultationLink(true);
      } else {
        setIsAppOpenedFromUrl(true);
      }
      return navAccToAlredayLoggedIn(splash, hasValue);
    }
  }
}

/**
 * Who is signed in. Their session counts as begun, also at the start: its end takes the push notices along. A
 * home that opens meanwhile must not take the link: the link's own replaces it.
 */
async function readUser() {
  const waitsForHome = isAppOpenedFromURL;
  setIsAppOpenedFromUrl(false);
  const [user, isOnboarding] = await Promise.all([
    readSession(),
    readJson<boolean>('isFromDoctorOnboard'),
  ]);
  setIsAppOpenedFromUrl(waitsForHome);
  if (user) setAuthHeader(user.id_token ?? '');
  return { user, isOnboarding };
}

/** The session check of links that may lead to the doctor's or the patient's side. */
async function navAccToAlredayLoggedIn(
  splash: SplashNavigation,
  isDoctorSide: boolean,
): Promise<void> {
  const { user, isOnboarding } = await readUser();
  const isPublicDoctorPage =
    deepLinkType === DeepLinkingTypes.DefaultLink && !linkToRedirect.includes('=');
  if (!user?.user_type) {
    if (isDoctorSide) return splash.userLoginScreen('doctor');
    if (isPublicDoctorPage) return openDoctorPage(splash);
    return splash.userLoginScreen('patient');
  }

  const isPatient = user.user_type === 'patient';
  const isOfPractice = user.user_type === 'doctor' || user.user_type === 'staff';
  if (isOnboarding === true) {
    setIsFromInstantConsultationLink(false);
    return openPractice(splash, isOnboarding, user);
  }
  if (isDoctorSide && !isPatient && !isOfPractice) {
    dropLink();
    return restoreSession(splash);
  }
  // The home joins the consultation that a doctor's own link names; staff can't.
  const isOwnConsultation = instantConsultationId !== '' && isOfPractice;
  if (isOwnConsultation && user.user_type === 'staff') setIsFromInstantConsultationLink(false);
  if (isDoctorSide || isOwnConsultation) {
    return isPatient ? splash.userLoginScreen('doctor') : openPractice(splash, isOnboarding, user);
  }
  const opensPatientHome =
    deepLinkType === DeepLinkingTypes.ViewPEM ||
    deepLinkType === DeepLinkingTypes.Login ||
    isPublicDoctorPage;
  if (opensPatientHome && isPatient) return splash.navigateToScreen();
  splash.userLoginScreen('patient');
}

/** Here too the link waits for the new home. */
async function openPractice(
  splash: SplashNavigation,
  isOnboarding: boolean | null,
  user: UserRecord,
): Promise<void> {
  const waitsForHome = isAppOpenedFromURL;
  setIsAppOpenedFromUrl(false);
  await navugateToDoctorDashboardAfterDoctorLogin(splash, isOnboarding, user);
  setIsAppOpenedFromUrl(waitsForHome);
}

/** The session check of links for patients only. */
async function navPatientAlreadyLoggedIn(splash: SplashNavigation): Promise<void> {
  const { user, isOnboarding } = await readUser();
  if (user?.user_type !== 'patient') return splash.patientLogin();
  splash.navigatinToParticular('PatientDashboardScreen', isOnboarding);
}

/** The public page of the doctor whose link was opened by somebody who isn't signed in. */
async function openDoctorPage(splash: SplashNavigation): Promise<void> {
  const reply = await bookAppointmentVerify({
    doctor_url_short_code: segment(linkToRedirect, 5),
  }).catch(() => null);
  if (!reply || Number(reply.statusCode) !== 200) {
    // Said once: the next login must not follow it again.
    dropLink();
    sayInvalidLink();
    return splash.navigateToLogin();
  }
  // Whoever goes back from the page must not find the empty splash screen.
  if (splash.navigation.isFocused()) splash.navigateToLogin();
  const doctorProfile = profileOf(reply);
  addToDoctorProfileParams({ doctorProfile });
  openRoute(splash.navigation, 'DoctorProfile', { doctorProfile, proceedFollowUp: false });
}
