import { useState } from 'react';
import { Keyboard } from 'react-native';
import type { AppNavigation } from '@/core/navigation/navigate';
import { ask } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { isPhoneText, isValidPhoneNumberTenDigit, isWholeNumber } from '@/core/text';
import { palette } from '@/core/theme';
import {
  abhaAddAddress,
  abhaAddressSuggestion,
  abhaLinkMobile,
  abhaLinkMobileVerify,
} from '@/services/booking';
import type { AbhaMobileVerifyReply } from '../records';
import { OTP_DIGITS } from './codeInputs';
import { send } from './send';
import { useHealthCard } from './useHealthCard';

interface State {
  mobile: string;
  isMobileWrong: boolean;
  /** Stays on in the address step. */
  isOtpSent: boolean;
  otp: string;
  otpError: string;
  /** There once the mobile number is verified. */
  verified?: AbhaMobileVerifyReply;
  /** Whether the patient has an address already. */
  choice?: 'Yes' | 'No';
  address: string;
  isAddressWrong: boolean;
}

const noOtp = { isOtpSent: false, otp: '', otpError: '' };
const noAddress = { address: '', isAddressWrong: false };

/** Completes a new health ID: its mobile number, then its address. */
export function useLinking(navigation: AppNavigation, txnid: string) {
  const [state, setState] = useState<State>({
    mobile: '',
    isMobileWrong: false,
    ...noOtp,
    ...noAddress,
  });
  const set = (change: Partial<State>) => setState((before) => ({ ...before, ...change }));
  const card = useHealthCard({ tone: palette.red2, saysNoAnswer: true });
  const { mobile, isOtpSent, otp, verified, choice, address } = state;
  const patient_id = verified?.patient_id;

  const suggested = useLoaded<string[]>(
    [patient_id],
    async (need) =>
      (await need(() => abhaAddressSuggestion({ patient_id, txnid }))).abhaAddressList ?? [],
    { when: verified !== undefined },
  );

  async function hitAbhaLinkMobile(isResend = false): Promise<void> {
    const body = { mobile_number: mobile, txnid, ...(isResend && { isResend }) };
    const { ok, reply } = await send(() => abhaLinkMobile(body));
    if (reply) set({ isMobileWrong: !ok, isOtpSent: ok });
  }

  async function hitAbhaLinkMobileVerify(): Promise<void> {
    const { ok, reply } = await send(() => abhaLinkMobileVerify({ otp, txnid }));
    if (!reply) return;
    if (!ok) return set({ otpError: 'OTP verification failed' });
    set({ otpError: '', verified: { patient_id: reply.patient_id, accounts: reply.accounts } });
  }

  async function hitAbhaAddAddress(): Promise<void> {
    const body = { abha_address: address, txnid, patient_id };
    const { ok } = await ask(() => abhaAddAddress(body), { loader: 'bouncing', say: false });
    set({ isAddressWrong: !ok });
    if (ok) card.offer({ txnid, patient_id });
  }

  const isStepFilled = isOtpSent ? otp.length === OTP_DIGITS : isValidPhoneNumberTenDigit(mobile);
  return {
    ...state,
    card,
    suggestions: suggested.face === 'ready' ? suggested.data : [],
    mayGoOn: verified ? address !== '' : isStepFilled,
    typeMobile(text: string) {
      if (!isPhoneText(text)) return;
      set({ mobile: text, isMobileWrong: false, ...noOtp });
      if (isWholeNumber(text)) Keyboard.dismiss();
    },
    typeOtp: (text: string) => set({ otp: text, otpError: '' }),
    resend: () => hitAbhaLinkMobile(true),
    handleSelection(next: State['choice']) {
      if (next !== choice) set({ choice: next, ...noAddress });
    },
    handlePressAbhaAddress: (text: string) => set({ address: text, isAddressWrong: false }),
    verifyContinueBttnPress() {
      Keyboard.dismiss();
      if (verified) void hitAbhaAddAddress();
      else void (isOtpSent ? hitAbhaLinkMobileVerify() : hitAbhaLinkMobile());
    },
    goBack() {
      if (isOtpSent) set(noOtp);
      else if (verified) set({ verified: undefined, choice: undefined, ...noAddress });
      else navigation.goBack();
    },
  };
}

export type Linking = ReturnType<typeof useLinking>;
