import { useEffect } from 'react';
import { Snackbar } from '@/core/notices/snackbar';
import { useBusEvent } from '@/core/store/hooks';
import { palette, typography } from '@/core/theme';
import { useCountdown } from '@/core/time/useCountdown';
import { resendCase, sendCode } from './olderRequests';
import type { OlderStepParams } from './params';
import { codeOf } from './request';

/** Another code for a step of the older way in. Its countdown runs from the start. */
export function useResend(
  params: OlderStepParams,
  phone: string,
  setIsLoading: (isLoading: boolean) => void,
) {
  const { seconds, restart, stop } = useCountdown();
  useEffect(restart, [restart]);
  useBusEvent('ResetTimer', restart);

  async function onResendOTP() {
    const { role, saysMessage } = resendCase(params);
    setIsLoading(true);
    const reply = await sendCode(role, phone).catch(() => null);
    setIsLoading(false);
    if (reply) {
      response(codeOf(reply), saysMessage ? reply.message : undefined);
      restart();
    } else if (saysMessage) {
      response(0);
    }
  }

  return { countDown: seconds, onResendOTP, clearClockCall: stop };
}

function response(statusCode: number, message?: string): void {
  const isSent = statusCode === 200;
  Snackbar.show({
    text: isSent ? 'OTP has been sent successfully' : message || 'Failed to Send Otp',
    backgroundColor: isSent ? palette.successColor : palette.lightRed,
    fontFamily: typography.secondary,
    duration: 5000,
  });
}
