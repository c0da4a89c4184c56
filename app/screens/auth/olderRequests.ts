import type { UserRecord } from '@/core/session/userData';
import {
  doctorLogin,
  doctorLoginVerify,
  doctorWebinarLogin,
  patientLogin,
  sendOnBoardDoctorOTP,
  staffLogin,
  staffSendOTP,
} from '@/services/accounts';
import type { ReplyWith, ServiceReply } from '@/services/request';
import type { OlderStepParams } from './params';
import { wirePhone } from './phone';

export type OlderRole = 'partialDoctor' | 'staff' | 'doctor' | 'patient';

/** Whose login the parameters of an older screen describe. */
export function olderRole({
  partialDoctorAlreadySet,
  isStaffLogin,
  screenType,
}: Partial<OlderStepParams>) {
  if (partialDoctorAlreadySet) return 'partialDoctor';
  if (isStaffLogin) return 'staff';
  const named: OlderRole[] = ['doctor', 'staff', 'partialDoctor'];
  return named.find((role) => role === screenType) ?? 'patient';
}

/** Logs in with a password, or with a code, which may bring a new password. */
export function olderLogin(
  role: OlderRole,
  phone: string,
  proof: { password: string } | { user_otp: string; new_password?: string },
): Promise<ReplyWith<{ user: UserRecord }>> {
  const body = { phone_no: wirePhone(phone), ...proof };
  switch (role) {
    case 'partialDoctor':
      return doctorWebinarLogin(body);
    case 'staff':
      return staffLogin({ ...body, user_type: 'staff' });
    case 'doctor':
      return doctorLoginVerify({ ...body, channel_id: 'doctor-login', user_type: 'doctor' });
    default:
      return doctorLoginVerify({ ...body, channel_id: 'patient-login', user_type: 'patient' });
  }
}

/** Sends a code for a login, or for a new password. */
export function sendCode(role: OlderRole, phone: string): Promise<ServiceReply> {
  const phone_no = wirePhone(phone);
  switch (role) {
    case 'partialDoctor':
      return sendOnBoardDoctorOTP({ phone_no, channel_id: 'doctor-login' });
    case 'staff':
      return staffSendOTP({ channel_id: 'staff-login', login_type: 'otp', phone_no });
    case 'doctor':
      return doctorLogin({ phone_no, channel_id: 'doctor-login' });
    default:
      return patientLogin({ phone_no, channel_id: 'patient-login' });
  }
}

/**
 * To whom another code is sent, and whether the backend's own message says why none went out. An
 * unfinished onboarding counts before the screen's type.
 */
export function resendCase(params: Partial<OlderStepParams>): {
  role: OlderRole;
  saysMessage: boolean;
} {
  const { screenType, isStaffLogin, onBoardAppId } = params;
  const isOnboarding =
    params.newDoctor || params.setPasswordPartialDoctor || params.partialDoctorAlreadySet;
  if (screenType !== 'doctor' && !isOnboarding) return { role: 'patient', saysMessage: false };
  if (isStaffLogin) return { role: 'staff', saysMessage: true };
  if (onBoardAppId || isOnboarding) return { role: 'partialDoctor', saysMessage: true };
  return { role: 'doctor', saysMessage: false };
}
