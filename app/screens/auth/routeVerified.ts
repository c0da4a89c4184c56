import { openRoute } from '@/core/navigation/navigate';
import { doctorWebinarLogin } from '@/services/accounts';
import { initializeNotification } from './initializeNotification';
import type { Verified } from './loginCheck';
import { followConsultationLink, type LoginScreenLike, landOnPractice } from './loginSession';
import { bookingOf } from './olderLogin';
import type { OlderStepParams } from './params';
import { wirePhone } from './phone';
import { codeOf } from './request';

interface CodeScreen extends LoginScreenLike {
  params: OlderStepParams;
}

/** Leads on from an accepted code: to a home, or to the step where a password is set. */
export async function routeVerified(
  screen: CodeScreen,
  phoneNumber: string,
  otpValue: string,
  verified: Verified,
): Promise<void> {
  const { navigation, params } = screen;
  const { user, isLoginDone, isOnboarding } = verified;
  const { passwordStatus, passwordReset } = params;
  const setsPassword = Boolean(passwordStatus || passwordReset);
  const next = { passwordStatus, passwordReset, phoneNumber, ...bookingOf(params) };

  if (params.screenType === 'patient') {
    if (passwordStatus || isLoginDone) void initializeNotification(user.user_id, true);
    const patient = {
      ...next,
      ...(isLoginDone && { user_id: user.user_id }),
      userType: 'patient',
    };
    if (setsPassword) {
      navigation.push('SetPassword', { ...patient, screenType: 'patient' });
    } else if (isLoginDone && !(await followConsultationLink(screen))) {
      openRoute(navigation, 'EmailInput', patient);
    }
    return;
  }
  if (isLoginDone) {
    void initializeNotification(user.user_id, false);
    return landOnPractice(screen, user, isOnboarding);
  }
  if (setsPassword) {
    const { resetPartialDoctorPass } = params;
    const doctor = { userType: 'doctor', screenType: 'doctor', otpValue, resetPartialDoctorPass };
    navigation.push('SetPassword', { ...next, ...doctor });
  }
}

/** The first code of a doctor in onboarding who has no password yet: that is set next. */
export async function verifyFirstCode(
  { navigation }: LoginScreenLike,
  phoneNumber: string,
  user_otp: string,
): Promise<'accepted' | 'wrong' | 'nothing'> {
  const proof = { phone_no: wirePhone(phoneNumber), user_otp };
  const reply = await doctorWebinarLogin(proof).catch(() => null);
  if (!reply || codeOf(reply) !== 200) return reply && codeOf(reply) === 510 ? 'wrong' : 'nothing';
  navigation.push('SetPassword', {
    setPasswordPartialDoctor: true,
    screenType: 'partialDoctor',
    otpValue: user_otp,
    phoneNumber,
  });
  return 'accepted';
}
