/*
 * Takes the typed code, lets the patient ask for another, and hands the checking to EmailVerifyOtp
 * through callbacks. The code, the remaining attempts and the loading flag are kept here, because
 * the input, the resend link and the verify part share them. Success leads to the patient's home,
 * and the way back empties the address field of the screen before.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { CodeField } from '@/components/form/CodeField';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { typography } from '@/core/theme';
import { useCountdown } from '@/core/time/useCountdown';
import { emailVerify } from '@/services/accounts';
import { landOnPatientHome } from './loginSession';
import { bookingOf } from './olderLogin';
import { sayCodeSent, sayFailure } from './olderMessages';
import { EmailVerifyOtp } from './parts/EmailVerifyOtp';
import { OlderPage } from './parts/OlderPage';
import { ResendLink } from './parts/ResendLink';
import { codeOf } from './request';

/**
 * The count starts here and drops by one with each takeAttempt call. At 0 the resend link is
 * disabled as well.
 */
const ATTEMPTS = 5;

/** Takes the code that went to a patient's e-mail address. */
export function EmailVerify({ navigation, route: { params } }: ScreenProps<'EmailOtp'>) {
  const { login_email, patient_id, screenType, clearoutField } = params;
  const [value, setValue] = useState('');
  const [countDownRetry, setCountDownRetry] = useState(ATTEMPTS);
  const [isLoading, setIsLoading] = useState(false);
  const { seconds: countDown, restart } = useCountdown();
  // Starts the countdown on opening. restart has to stay the same function between renders, or
  // this effect would begin the countdown anew each time.
  useEffect(restart, [restart]);

  async function onResendOTP() {
    setIsLoading(true);
    // Starts the wait at the press, so the link is held back while the request runs.
    restart();
    const reply = await emailVerify({ login_email, patient_id }).catch(() => null);
    setIsLoading(false);
    if (!reply) return;
    // Starts it over once a reply is in, so the full wait counts from the answer and not from the
    // press.
    restart();
    // The message comes half a second after loading ends, so the two don't overlap.
    setTimeout(() => {
      if (codeOf(reply) === 200) sayCodeSent();
      else sayFailure('Failed to Send Otp');
    }, 500);
  }

  return (
    <OlderPage
      title={screenType === 'doctor' ? 'Doctor Login' : 'Patient Login'}
      goBack={() => navigation.goBack()}
      heading="Verify Email Id"
      text="Enter the 6 - digit verification code sent to"
      isLoading={isLoading}
    >
      <Text style={styles.address}>{login_email}</Text>
      <CodeField look="linesButNext" value={value} onChangeText={setValue} autoFocus />
      <ResendLink
        secondsLeft={countDown}
        isDisabled={countDownRetry === 0}
        onResend={onResendOTP}
      />
      <EmailVerifyOtp
        code={value}
        attemptsLeft={countDownRetry}
        login_email={login_email}
        patient_id={patient_id}
        clearCode={() => setValue('')}
        takeAttempt={() => setCountDownRetry((left) => left - 1)}
        setIsLoading={setIsLoading}
        openHome={() => landOnPatientHome(navigation, bookingOf(params))}
        backToEmail={() => {
          // Optional, as the route may come without it. It runs before goBack so that the field is
          // already empty when that screen shows.
          clearoutField?.();
          navigation.goBack();
        }}
      />
    </OlderPage>
  );
}

const styles = StyleSheet.create({
  address: { marginTop: -8, marginBottom: 20, fontFamily: typography.tertiary, fontSize: 16 },
});
