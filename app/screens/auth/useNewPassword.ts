import { useState } from 'react';
import { Keyboard } from 'react-native';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { isPhoneText, isWholeNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { useCountdown } from '@/core/time/useCountdown';
import { findAccount } from './findAccount';
import type { Finding, LoginRole } from './findRole';
import { enter, type LoginReply, logIn } from './logIn';
import { enterCode, MAX_PRESSES } from './loginForm';
import {
  isConfirmed,
  isPressedOut,
  type NewPasswordForm,
  type PhoneError,
  type Purpose,
  passwordErrors,
} from './newPassword';
import { isWholePhone, wirePhone } from './phone';
import { readAnswer } from './readAnswer';
import { codeOf, sayRefusal } from './request';
import { useSmsCode } from './useSmsCode';
import { useWhileBusy } from './whileBusy';

interface State extends NewPasswordForm {
  role: LoginRole | '';
  /** The code has gone out: it and the password are asked for. */
  isCodeSent: boolean;
  phoneError: PhoneError;
  isCodeWrong: boolean;
  errors: { password: string; confirmation: string };
}

const noErrors = { password: '', confirmation: '' };

/** What the screen of first and forgotten passwords holds and does. */
export function useNewPassword(
  { navigation, route: { params = {} } }: ScreenProps<'LoginForgetPasswordScreen'>,
  purpose: Purpose,
) {
  const [state, setState] = useState<State>(() => ({
    phone: params.phoneNumber ?? '',
    code: '',
    password: '',
    confirmation: '',
    presses: 1,
    role: '',
    isCodeSent: false,
    phoneError: '',
    isCodeWrong: false,
    errors: noErrors,
  }));
  const patch = (changes: Partial<State>) => setState((now) => ({ ...now, ...changes }));
  const whileBusy = useWhileBusy();
  const countdown = useCountdown();
  const sms = useSmsCode((code) => patch({ code, isCodeWrong: false }));
  const { phone, code, password, role, presses } = state;

  function changePhone(text: string) {
    if (isWholeNumber(text)) Keyboard.dismiss();
    if (!isPhoneText(text)) return;
    patch({ phone: text, phoneError: '', isCodeSent: false, role: '' });
  }

  function take(finding: Finding) {
    switch (finding.kind) {
      case 'found':
        return patch({ role: finding.role, isCodeSent: true });
      case 'exists':
      case 'unregistered':
      case 'invalid':
        return patch({ phoneError: finding.kind, isCodeSent: false });
      case 'refused':
        return sayRefusal(finding.reply);
    }
  }

  async function resendOTP() {
    Keyboard.dismiss();
    countdown.stop();
    if (!isWholePhone(phone)) return patch({ phoneError: 'invalid' });
    await whileBusy(async () => {
      sms.start();
      patch({
        presses: isPressedOut(purpose, presses) ? 1 : presses,
        phoneError: '',
        isCodeWrong: false,
        code: '',
        password: '',
        confirmation: '',
        errors: noErrors,
      });
      countdown.restart();
      take(await findAccount(purpose.side, purpose.isNewAccount, wirePhone(phone)));
    });
  }

  async function accept(as: LoginRole, reply: LoginReply) {
    if (as !== 'partial') return enter(as, { navigation, params }, reply);
    if (purpose.isNewAccount) {
      openRoute(navigation, 'DoctorOnboardingFormScreen', {
        otpValue: code,
        phoneNumber: phone,
        password,
      });
      return;
    }
    // The number has proved itself, but nobody is registered with it: not every backend says so before.
    if (!reply.user?.id_token) {
      return showSnackBar(
        'You are not registered on Noverra. Kindly create a new Doctor’s account',
        palette.NVRDarkRed,
      );
    }
    await enter(as, { navigation, params }, reply);
  }

  async function prove(as: LoginRole) {
    const proof = { user_otp: code, new_password: password };
    const reply = await logIn(as, wirePhone(phone), proof, false);
    if (!reply) return;
    switch (readAnswer(as, 'reset', codeOf(reply))) {
      case 'accepted':
        return accept(as, reply);
      case 'wrong':
        return patch({ isCodeWrong: true });
      case 'unregistered':
        return patch({ phoneError: 'unregistered' });
      case 'refused':
        return sayRefusal(reply);
    }
  }

  async function continueBttnPressed() {
    Keyboard.dismiss();
    const pressed = presses + 1;
    const errors = passwordErrors(state);
    patch({
      presses: pressed,
      errors,
      isCodeWrong: pressed < MAX_PRESSES && state.isCodeWrong,
    });
    if (errors.password || errors.confirmation) return;
    if (!role) return showSnackBar('Something went wrong', palette.NVRDarkRed);
    await whileBusy(() => prove(role));
  }

  return {
    state,
    secondsLeft: countdown.seconds,
    changePhone,
    changeCode: (text: string) => patch({ code: text, isCodeWrong: false }),
    enterCode: () => setState(enterCode),
    changePassword: (text: string) =>
      patch({
        password: text,
        errors: noErrors,
        ...(!isConfirmed(purpose) && { confirmation: text }),
      }),
    changeConfirmation: (text: string) => patch({ confirmation: text, errors: noErrors }),
    resendOTP,
    continueBttnPressed,
  };
}
