import { type Caller, type Request, refuse, text } from '../operation';
import {
  type Doctor,
  type Login,
  type LoginRole,
  loginId,
  type Patient,
  type Staff,
} from '../records';
import { doctorNames, fullName } from '../views';
import { ownerName } from './patientAccounts';
import { hashed } from './signIn';
import { doctorServedBy } from './staff';

const MIN_PASSWORD = 6;

export const loginFor = ({ records }: Request, role: LoginRole, phone: unknown) =>
  records.logins.get(loginId(role, text(phone)));

/** The texts "1" and "0", as clients of every age read them. */
export const passwordSet = (login?: Login): string => (login?.password ? '1' : '0');

/**
 * A code goes out unless the login will be by password and there is one: whoever has no password yet
 * needs the code next. `login_type` says how the user is about to log in.
 */
export function sendCodeIfNeeded(request: Request, id: string, refusal?: number): void {
  const login = request.records.logins.get(id);
  if (request.body.login_type === 'password' && login?.password) return;
  request.practice.signIn.sendCode(id, id.split(' ')[1], refusal);
}

/**
 * Proves a login by the code or password in the body. A new password, which only a code can bring, is
 * taken over and returned, for a login that is yet to be made.
 */
export function prove(
  request: Request,
  id: string,
  wrong: { password: number; code: number },
): Login['password'] {
  const { body, records, practice } = request;
  const login = records.logins.get(id);
  if (body.user_otp !== undefined) {
    const password = newPassword(body.new_password);
    practice.signIn.checkCode(id, body.user_otp, wrong.code);
    if (login && password) login.password = password;
    return password;
  }
  if (!login) refuse(wrong.password, 'Incorrect password.');
  practice.signIn.checkPassword(login, body.password, wrong.password);
  return null;
}

/** Its hash; nothing when none is wanted. */
export function newPassword(password: unknown): Login['password'] {
  if (password === undefined) return null;
  if (String(password).length < MIN_PASSWORD) {
    refuse(400, 'Password should be atleast 6 characters.');
  }
  return hashed(String(password));
}

/** The signed-in user records. Each holds the token of a session that starts now. */
export function doctorUser(request: Request, doctor: Doctor) {
  const caller: Caller = {
    // Asked each time: who is approved does not sign in anew.
    get role() {
      return doctor.is_partial ? 'partial' : 'doctor';
    },
    id: doctor.id,
    name: fullName(doctor),
  };
  return {
    user_id: doctor.id,
    user_type: 'doctor',
    user_name: doctor.phone_no,
    ...doctorNames(doctor),
    id_token: request.practice.signIn.openSession(caller),
  };
}

export function staffUser(request: Request, person: Staff) {
  const { records, practice } = request;
  const name = fullName(person);
  return {
    user_id: person.id,
    staff_id: person.id,
    doctor_id: doctorServedBy(records, person),
    user_type: 'staff',
    user_name: person.phone_no,
    full_name: name,
    staff_full_name: name,
    first_name: person.first_name,
    permission: person.permission,
    id_token: practice.signIn.openSession({ role: 'staff', id: person.id, name }),
  };
}

export function patientUser({ records, practice }: Request, patient: Patient) {
  const name = ownerName(records, patient.id);
  return {
    user_id: patient.id,
    user_type: 'patient',
    user_name: patient.phone_no,
    full_name: name,
    first_name: name.split(' ')[0],
    login_email: patient.login_email,
    id_token: practice.signIn.openSession({ role: 'patient', id: patient.id, name }),
  };
}
