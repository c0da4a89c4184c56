import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { valueAfterEquals } from '@/core/links/classify';
import { linkToRedirect, resetLink } from '@/core/links/pendingLink';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import { useCountdown } from '@/core/time/useCountdown';
import { useOneAtATime } from '@/core/useOneAtATime';
import { receiverSendOtp, receiverVerifyLogin } from '@/services/accounts';
import { getAppointmentById } from '@/services/booking';
import { GUEST_ATTEMPTS } from './guestFailure';
import { keepGuestSession } from './loginSession';
import { wirePhone } from './phone';
import { useSmsCode } from './useSmsCode';

const quiet = { say: false } as const;
const busy = { loader: 'busy', say: false } as const;

/** How the guest of a consultation proves the number that was invited. */
export function useGuestLogin(navigation: AppNavigation, focusCode: () => void) {
  // The link serves once: what opens the application later is another matter.
  const [appointment_id] = useState(() => valueAfterEquals(linkToRedirect));
  useEffect(resetLink, []);

  const [isCodeStep, setIsCodeStep] = useState(false);
  const [phone, setPhone] = useState('');
  const [code, setCode] = useState('');
  const [attemptsLeft, setAttemptsLeft] = useState(GUEST_ATTEMPTS);
  const [hasFailed, setHasFailed] = useState(false);
  const [receiver_id, setReceiverId] = useState('');
  /** It has served: what is left to do after it needs no other. */
  const [acceptedCode, setAcceptedCode] = useState('');
  const once = useOneAtATime();
  const countdown = useCountdown();
  const sms = useSmsCode(setCode);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the code waits for the next SMS
  useEffect(sms.start, [code]);

  const restartCountdown = () => {
    setCode('');
    countdown.restart();
  };

  function backToPhone() {
    countdown.reset();
    setCode('');
    setAcceptedCode('');
    setAttemptsLeft(GUEST_ATTEMPTS);
    setIsCodeStep(false);
  }

  async function sendOTP(isFirst: boolean) {
    const answer = await ask(
      () =>
        receiverSendOtp({
          channel_id: 'receiver-login',
          receiver_phone_no: wirePhone(phone),
        }),
      isFirst ? busy : quiet,
    );
    if (!answer.ok) {
      showSnackBar(answer.message, palette.red2);
      // No code is on its way: the number is asked for again.
      if (isFirst) backToPhone();
      return;
    }
    restartCountdown();
    setReceiverId(answer.reply.receiver_id);
    showSnackBar('OTP has been sent Successfully', palette.successColor);
    setTimeout(focusCode, 1000);
  }

  async function verify() {
    if (acceptedCode && (code === acceptedCode || code === '')) return join();
    const answer = await ask(
      () =>
        receiverVerifyLogin({
          OTP: code,
          appointment_id,
          receiver_id,
          receiver_phone_no: wirePhone(phone),
        }),
      busy,
    );
    if (!answer.reply) return showSnackBar(answer.message, palette.red2);
    if (!answer.ok) {
      setAttemptsLeft((left) => left - 1);
      setHasFailed(true);
      return;
    }
    setAcceptedCode(code);
    await keepGuestSession(answer.reply.user);
    await join();
  }

  async function join() {
    const answer = await ask(() => getAppointmentById({ appointment_id }), busy);
    if (!answer.ok) return showSnackBar(answer.message, palette.red2);
    const [appointment] = answer.reply.data ?? [];
    if (!appointment) return showSnackBar('Something went wrong', palette.red2);
    openRoute(navigation, 'callScreen', { appointment, isReceiver: true, isVideoCall: true });
  }

  async function performClickAction() {
    Keyboard.dismiss();
    await once(async () => {
      if (isCodeStep) return verify();
      setIsCodeStep(true);
      await sendOTP(true);
    });
  }

  return {
    isCodeStep,
    phone,
    setPhone,
    code,
    setCode,
    attemptsLeft,
    hasFailed,
    isVerified: acceptedCode !== '',
    secondsLeft: countdown.seconds,
    performClickAction,
    backToPhone,
    resendOTP: () => {
      restartCountdown();
      void sendOTP(false);
    },
    tryAgain: () => {
      setHasFailed(false);
      if (attemptsLeft > 0) restartCountdown();
      else backToPhone();
    },
  };
}
