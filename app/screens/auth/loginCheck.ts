import type { UserRecord } from '@/core/session/userData';
import { doctorLoginVerify, doctorWebinarLogin, staffLogin } from '@/services/accounts';
import { env } from '@/services/settings';
import { letCallLocalAnalytics } from './loginAnalytics';
import { keepSession, keepStaffSession, type LoginScreenLike } from './loginSession';
import { landAsOnboardingDoctor } from './olderLogin';
import type { OnboardingProof } from './onboardingForm';
import type { OlderStepParams } from './params';
import { wirePhone } from './phone';
import { codeOf } from './request';

/** An accepted code, for the routing of the older code screen. */
export interface Verified {
  user: UserRecord;
  isOnboarding: boolean;
  /** The login is stored; otherwise a password is to be set first. */
  isLoginDone: boolean;
}

type NextRoute = 'SetPassword' | 'DoctorOnboardingFormScreen';

export type Check =
  | { kind: 'verified'; verified: Verified }
  | { kind: 'next'; route: NextRoute; params: OlderStepParams & OnboardingProof }
  | { kind: 'wrong' }
  /** Landed already, or nothing to say. */
  | { kind: 'nothing' };

const wrong: Check = { kind: 'wrong' };
const nothing: Check = { kind: 'nothing' };

/** Has the backend check a code, in the way that fits whose number it is. Rejects without an answer. */
export async function loginCheck(
  screen: LoginScreenLike,
  params: OlderStepParams,
  phone: string,
  user_otp: string,
): Promise<Check> {
  const proof = { phone_no: wirePhone(phone), user_otp };
  const { passwordStatus, passwordReset, onBoardAppId } = params;

  if (params.partialDoctorAlreadySet || params.newDoctor) {
    const reply = await doctorWebinarLogin(proof);
    if (codeOf(reply) === 510) return wrong;
    if (codeOf(reply) !== 200) return nothing;
    return afterOnboardingCode(screen, params, phone, user_otp, reply.user);
  }

  if (params.screenType !== 'doctor') {
    const reply = await doctorLoginVerify({ ...proof, user_type: 'patient' });
    if (codeOf(reply) !== 200) return wrong;
    if (!passwordReset) await keepSession(reply.user);
    return verified(reply.user, !passwordReset);
  }

  if (params.isStaffLogin) {
    const reply = await staffLogin({ ...proof, user_type: 'staff' });
    if (codeOf(reply) !== 200) return wrong;
    const record = await keepStaffSession(reply.user);
    void letCallLocalAnalytics(record.user_id);
    return verified(record, true);
  }

  if (!onBoardAppId) {
    const reply = await doctorLoginVerify({ ...proof, user_type: 'doctor' });
    if (codeOf(reply) !== 200) return wrong;
    const isLoginDone = !passwordReset && !passwordStatus;
    if (isLoginDone) {
      await keepSession(reply.user);
      void letCallLocalAnalytics(reply.user.user_id);
    }
    return verified(reply.user, isLoginDone);
  }

  const reply = await doctorWebinarLogin({
    'authorizer-principal-id': { user_type: '1' },
    onboard_app_id: onBoardAppId,
    ...proof,
  }).catch(() => null);
  if (!reply || codeOf(reply) !== 200) return wrong;
  await keepSession(reply.user);
  return verified(reply.user, true, true);
}

const verified = (user: UserRecord, isLoginDone: boolean, isOnboarding = false): Check => ({
  kind: 'verified',
  verified: { user, isLoginDone, isOnboarding },
});

async function afterOnboardingCode(
  screen: LoginScreenLike,
  params: OlderStepParams,
  phoneNumber: string,
  otpValue: string,
  user: UserRecord,
): Promise<Check> {
  const { passwordReset, partialDoctorAlreadySet, newDoctor } = params;
  if (passwordReset) {
    const next = { otpValue, passwordReset, phoneNumber, partialDoctorAlreadySet };
    return { kind: 'next', route: 'SetPassword', params: next };
  }
  if (newDoctor) return registrationOf(phoneNumber, otpValue);
  await landAsOnboardingDoctor(screen, user);
  return nothing;
}

/** Who registers by code alone gets the deployment's first password; without one the doctor chooses it. */
function registrationOf(phoneNumber: string, otpValue: string): Check {
  const password = env.newDoctorInitialPassword;
  if (!password) {
    const next = { newDoctor: true, phoneNumber, screenType: 'partialDoctor' };
    return { kind: 'next', route: 'SetPassword', params: next };
  }
  const next = { newDoctor: true, otpValue, phoneNumber, password };
  return { kind: 'next', route: 'DoctorOnboardingFormScreen', params: next };
}
