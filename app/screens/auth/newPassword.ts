import { CODE_DIGITS } from '@/components/form/typedCode';
import { PHONE_DIGITS } from '@/core/text';
import type { LoginSide } from './findRole';
import {
  phoneErrorText as loginPhoneError,
  MAX_PRESSES,
  MIN_PASSWORD,
  TOO_SHORT,
} from './loginForm';

/** A first password comes with a new account, a new one after the old was forgotten. */
export interface Purpose {
  side: LoginSide;
  isNewAccount: boolean;
}

export interface NewPasswordForm {
  phone: string;
  code: string;
  password: string;
  confirmation: string;
  /** Presses of "Continue", plus one. */
  presses: number;
}

export function wording({ side, isNewAccount }: Purpose): { heading: string; label: string } {
  const easier = 'Set password for easier access';
  if (isNewAccount) {
    const heading = side === 'patient' ? 'Register Patient Account' : 'Create An Account';
    return { heading, label: easier };
  }
  if (side === 'patient') return { heading: 'Forget Password', label: easier };
  return { heading: 'Reset Password', label: 'Set a new password' };
}

/** A new doctor types the password once. */
export const isConfirmed = ({ side, isNewAccount }: Purpose): boolean =>
  !(side === 'doctor' && isNewAccount);

/** Only a new code lets this pharmacist go on. */
export const isPressedOut = ({ side }: Purpose, presses: number): boolean =>
  side === 'pharmacist' && presses > MAX_PRESSES;

export function canContinue(purpose: Purpose, form: NewPasswordForm): boolean {
  if (form.phone.length < PHONE_DIGITS || form.code.length < CODE_DIGITS || !form.password) {
    return false;
  }
  const needsConfirmation = !purpose.isNewAccount && purpose.side !== 'patient';
  if (needsConfirmation && !form.confirmation) return false;
  return !isPressedOut(purpose, form.presses);
}

export function passwordErrors({ password, confirmation }: NewPasswordForm) {
  const repeated = confirmation.length < MIN_PASSWORD ? TOO_SHORT : '';
  return {
    password: password.length < MIN_PASSWORD ? TOO_SHORT : '',
    confirmation:
      password === confirmation ? repeated : 'New Password and Confirm Password should be same.',
  };
}

/** Why no code was sent to a number. */
export type PhoneError = '' | 'exists' | 'unregistered' | 'invalid';

export function phoneErrorText(
  { side }: Purpose,
  error: PhoneError,
  salesPhoneNumber: string,
): string {
  if (error === '') return '';
  if (error === 'exists') return 'Account Already Exists';
  return loginPhoneError({ isUnregistered: error === 'unregistered' }, side, salesPhoneNumber);
}
