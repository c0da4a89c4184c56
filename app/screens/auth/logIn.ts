import type { UserRecord } from '@/core/session/userData';
import {
  doctorLoginVerify,
  doctorWebinarLogin,
  patientLoginVerify,
  pharmacistLogin,
  staffLogin,
} from '@/services/accounts';
import type { ServiceReply } from '@/services/request';
import type { LoginRole } from './findRole';
import {
  enterAsDoctor,
  enterAsOnboardingDoctor,
  enterAsPatient,
  enterAsPharmacist,
  enterAsStaff,
  type LoginScreenLike,
} from './loginSession';
import { request } from './request';

/** What proves the user: a password, or a code, which can bring a new password. */
export type Proof = { password: string } | { user_otp: string; new_password?: string };

/** Who has logged in. A refusal names nobody, and a pharmacist's reply is the record itself. */
export type LoginReply = ServiceReply & { user?: UserRecord };

type Login = (phone_no: string, proof: Proof, stay_login: 'false' | false) => Promise<LoginReply>;

const source = 'app';

const hitDoctorLogin: Login = (phone_no, proof) => {
  const who = { channel_id: 'doctor-login', phone_no, user_type: 'doctor' };
  return doctorLoginVerify({ ...who, source, ...proof });
};

const hitStaffLogin: Login = (phone_no, proof) =>
  staffLogin({ phone_no, user_type: 'staff', ...proof });

const hitPartialDoctorLogin: Login = (phone_no, proof) =>
  doctorWebinarLogin({ phone_no, ...proof });

const hitPatientLogin: Login = (phone_no, proof) => {
  const who = { channel_id: 'patient-login', phone_no, user_type: 'patient' };
  const origin = 'password' in proof ? { source } : {};
  return patientLoginVerify({ ...who, ...origin, ...proof });
};

const hitPharmacistLogin: Login = (phone_no, proof, stay_login) =>
  pharmacistLogin({ phone_no, source, stay_login, ...proof });

const logins: Record<LoginRole, Login> = {
  doctor: hitDoctorLogin,
  staff: hitStaffLogin,
  partial: hitPartialDoctorLogin,
  patient: hitPatientLogin,
  pharmacist: hitPharmacistLogin,
};

/** Sends the proof of a role's login. */
export function logIn(
  role: LoginRole,
  phone_no: string,
  proof: Proof,
  stay_login: 'false' | false = 'false',
): Promise<LoginReply | null> {
  return request(() => logins[role](phone_no, proof, stay_login));
}

const entrances = {
  doctor: enterAsDoctor,
  staff: enterAsStaff,
  partial: enterAsOnboardingDoctor,
  patient: enterAsPatient,
};

/** Makes an accepted login the session, and opens the home of its role. */
export function enter(role: LoginRole, screen: LoginScreenLike, reply: LoginReply): Promise<void> {
  if (role === 'pharmacist') return enterAsPharmacist(screen, reply as UserRecord);
  return entrances[role](screen, reply.user!);
}
