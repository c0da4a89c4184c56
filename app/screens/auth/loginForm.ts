import { CODE_DIGITS } from '@/components/form/typedCode';
import { USER_TYPE } from '@/core/constants';
import { isPhoneText, PHONE_DIGITS } from '@/core/text';
import type { LoginRole, LoginSide } from './findRole';

export const MIN_PASSWORD = 6;
/** Logins by code that a pharmacist may try with one code. */
export const MAX_PRESSES = 16;

export const TOO_SHORT = 'Password should be atleast 6 characters.';

export interface LoginForm {
  mode: 'password' | 'otp';
  phone: string;
  /** For a pharmacist without one, the first password. */
  password: string;
  code: string;
  role: LoginRole | typeof USER_TYPE.NONE;
  /** A code has gone to this number. */
  isCodeSent: boolean;
  hasPhoneError: boolean;
  /** Says in the phone error that nobody has the number. */
  isUnregistered: boolean;
  hasPasswordError: boolean;
  isCodeWrong: boolean;
  needsPassword: boolean;
  /** Logins by code, plus one. */
  presses: number;
}

export const emptyLoginForm: LoginForm = {
  mode: 'password',
  phone: '',
  password: '',
  code: '',
  role: USER_TYPE.NONE,
  isCodeSent: false,
  hasPhoneError: false,
  isUnregistered: false,
  hasPasswordError: false,
  isCodeWrong: false,
  needsPassword: false,
  presses: 1,
};

/** Another number: what was found out about the last one no longer counts. */
export function typePhone(form: LoginForm, phone: string): LoginForm {
  if (!isPhoneText(phone)) return form;
  return {
    ...form,
    phone,
    role: USER_TYPE.NONE,
    isCodeSent: false,
    hasPhoneError: false,
    isUnregistered: false,
  };
}

export function choosePassword(form: LoginForm): LoginForm {
  return { ...form, mode: 'password', isCodeSent: false, code: '', isCodeWrong: false };
}

export function chooseCode(form: LoginForm, side: LoginSide): LoginForm {
  return {
    ...form,
    mode: 'otp',
    role: side === 'pharmacist' ? USER_TYPE.PHARMACIST : form.role,
    password: '',
    hasPasswordError: false,
  };
}

/** A new code is being asked for. */
export function askForCode(form: LoginForm, side: LoginSide): LoginForm {
  return {
    ...form,
    role: side === 'pharmacist' ? USER_TYPE.PHARMACIST : form.role,
    presses: isPressedOut(form, side) ? 1 : form.presses,
    hasPhoneError: false,
    code: '',
    isCodeWrong: false,
  };
}

/** Whoever comes back to a wrong code types it anew. */
export function enterCode<Form extends { code: string; isCodeWrong: boolean }>(form: Form): Form {
  return form.isCodeWrong ? { ...form, code: '', isCodeWrong: false } : form;
}

/** Only a new code lets this pharmacist go on. */
export function isPressedOut({ mode, presses }: LoginForm, side: LoginSide): boolean {
  return side === 'pharmacist' && mode === 'otp' && presses > MAX_PRESSES;
}

export function canContinue(form: LoginForm, side: LoginSide): boolean {
  const { mode, phone, code, password, needsPassword } = form;
  if (phone.length < PHONE_DIGITS || isPressedOut(form, side)) return false;
  if (mode === 'otp' && code.length < CODE_DIGITS) return false;
  return password.length >= MIN_PASSWORD || !(mode === 'password' || needsPassword);
}

export function phoneErrorText(
  { isUnregistered }: Pick<LoginForm, 'isUnregistered'>,
  side: LoginSide,
  salesPhoneNumber: string,
): string {
  if (!isUnregistered) return 'Please enter valid phone number';
  if (side === 'pharmacist') {
    return `No Pharmacist Registered Kindly get in touch with our Sales representative on ${salesPhoneNumber}`;
  }
  const whose = side === 'patient' ? 'Patient' : 'Doctor’s';
  return `You are not registered on Noverra. Kindly create a new ${whose} account`;
}

export const passwordErrorText = (password: string): string =>
  password ? 'Incorrect password entered' : TOO_SHORT;
