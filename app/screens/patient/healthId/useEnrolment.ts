import { useState } from 'react';
import { Keyboard } from 'react-native';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { enrollAadhaarVerifyOtp, enrollUserAadhaar } from '@/services/booking';
import type { AbhaData } from '../records';
import { OTP_DIGITS } from './codeInputs';
import { enrolmentError, isValidAadhaar, maskedMobile, verificationError } from './rules';
import { send } from './send';
import { useHealthCard } from './useHealthCard';

const start = {
  isOtpStep: false,
  aadhaar: '',
  aadhaarError: '',
  otp: '',
  otpError: '',
  allowsSetUp: false,
  allowsLinking: false,
  mobile: '',
  txnid: '',
};

/** From the Aadhaar number to its one-time code. */
export function useEnrolment(navigation: AppNavigation) {
  const [state, setState] = useState(start);
  const set = (change: Partial<typeof start>) => setState((before) => ({ ...before, ...change }));
  const card = useHealthCard({ tone: palette.darkGrey, saysNoAnswer: false });
  const { isOtpStep, aadhaar, otp, txnid, allowsSetUp, allowsLinking } = state;

  async function hitEnrollAadhaar(isResend = false): Promise<void> {
    const body = { aadhar_number: aadhaar, ...(isResend && { isResend }) };
    const { ok, reply, message } = await send(() => enrollUserAadhaar(body));
    if (!reply) return;
    if (!isResend) set({ allowsLinking: false });
    if (!ok)
      return set({ [isResend ? 'otpError' : 'aadhaarError']: enrolmentError(reply, isResend) });
    const mobile = maskedMobile(message) ?? state.mobile;
    set({ aadhaarError: '', txnid: reply.txnId ?? '', isOtpStep: true, mobile });
  }

  async function hitVerifyAadharOTP(): Promise<void> {
    const { ok, reply } = await send(() => enrollAadhaarVerifyOtp({ otp, txnid }));
    if (!reply) return;
    if (!ok) return set({ otpError: verificationError(reply) });
    const abhaData: AbhaData = { ...reply, txnId: reply.txnId || txnid };
    set({ txnid: abhaData.txnId });
    if (abhaData.isNew === true) openRoute(navigation, 'LinkMobileABHAScreen', { abhaData });
    else card.offer({ txnid: reply.txnId || txnid, patient_id: abhaData.patient_master_id });
  }

  return {
    ...state,
    card,
    isAgreed: isOtpStep ? allowsLinking : allowsSetUp,
    mayGoOn: isOtpStep
      ? allowsLinking && otp.length === OTP_DIGITS
      : allowsSetUp && aadhaar.length === 12,
    agree: (isAgreed: boolean) => set({ [isOtpStep ? 'allowsLinking' : 'allowsSetUp']: isAgreed }),
    typeAadhaar: (text: string) =>
      set({ aadhaar: text, aadhaarError: '', txnid: '', otp: '', otpError: '' }),
    typeOtp: (text: string) => set({ otp: text, otpError: '' }),
    resend: () => hitEnrollAadhaar(true),
    onPressCreateABHA() {
      if (!isValidAadhaar(aadhaar)) return set({ aadhaarError: 'Enter valid Aadhaar Number' });
      Keyboard.dismiss();
      void (isOtpStep ? hitVerifyAadharOTP() : hitEnrollAadhaar());
    },
    goBack: () => (isOtpStep ? setState({ ...start, allowsSetUp }) : navigation.goBack()),
  };
}
