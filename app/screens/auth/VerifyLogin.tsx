import { useEffect, useRef, useState } from 'react';
import { CodeField } from '@/components/form/CodeField';
import { useBackButton } from '@/components/useBackButton';
import type { ScreenProps } from '@/core/navigation/navigate';
import { useBusEvent } from '@/core/store/hooks';
import type { OlderStepParams } from './params';
import { LoginFailed, type LoginFailedHandle } from './parts/LoginFailed';
import { OlderPage } from './parts/OlderPage';
import { OrSeparator } from './parts/OrSeparator';
import { ResendLink } from './parts/ResendLink';
import { SentTo } from './parts/SentTo';
import { routeVerified, verifyFirstCode } from './routeVerified';
import { useResend } from './useResend';
import { useSmsCode } from './useSmsCode';

const ATTEMPTS = 5;
const STAFF_ATTEMPTS = 15;
const CLEARING_MS = 2000;

/** The code step of the older way in. */
export function VerifyLogin({ navigation, route: { params } }: ScreenProps<'VerifyPhone'>) {
  const phone: string = params.phoneNumberForResend ?? '';
  const attempts = params.isStaffLogin ? STAFF_ATTEMPTS : ATTEMPTS;
  const [value, setValue] = useState('');
  const [countDownRetry, setCountDownRetry] = useState(attempts);
  const [newDoctorRetry, setNewDoctorRetry] = useState(false);
  const [isLoading, setIsLoading] = useState(false);
  const submission = useRef<LoginFailedHandle>(null);
  const { countDown, onResendOTP, clearClockCall } = useResend(params, phone, setIsLoading);
  const sms = useSmsCode((code) => {
    setValue(code);
    submission.current?.navigationFlowAfterDetectingOtp(code);
  });
  const startListening = () => {
    if (!params.passwordReset) sms.start();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(startListening, []);
  useBusEvent('startListening', startListening);
  useBusEvent('removeOtpLitener', sms.stop);
  useBackButton(() => {
    if (!navigation.isFocused()) return false;
    _goBack();
    return true;
  });

  /** The password screen, from which a login by code has been chosen, is left too. */
  function _goBack() {
    if (params.otpLoginCheck) navigation.pop(2);
    else navigation.goBack();
  }

  const clearOtp = () => {
    setTimeout(() => setValue(''), CLEARING_MS);
  };

  function startOver() {
    clearClockCall();
    setCountDownRetry(attempts);
  }

  return (
    <OlderPage
      title={getTitle(params)}
      goBack={_goBack}
      heading={params.passwordReset ? 'Verify Number' : 'Enter OTP'}
      text="Enter the 6 - digit verification code sent to"
      isLoading={isLoading}
    >
      <SentTo phone={phone} onEdit={_goBack} />
      <CodeField look="linesButNext" value={value} onChangeText={setValue} autoFocus />
      <ResendLink secondsLeft={countDown} isDisabled={countDownRetry <= 0} onResend={onResendOTP} />
      <LoginFailed
        ref={submission}
        otpValue={value}
        phone={phone}
        params={params}
        countDownRetry={countDownRetry}
        newDoctorRetry={newDoctorRetry}
        navigation={navigation}
        navigateTo={async (code, verified) => {
          if (verified) {
            startOver();
            clearOtp();
            return routeVerified({ navigation, params }, phone, code, verified);
          }
          clearClockCall();
          const answer = await verifyFirstCode({ navigation, params }, phone, code);
          if (answer === 'wrong') setNewDoctorRetry(true);
          if (answer === 'accepted') {
            startOver();
            clearOtp();
          }
        }}
        disableTime={() => setCountDownRetry((left) => left - 1)}
        clearOtp={clearOtp}
        textInputClear={() => setValue('')}
        newDoctorRetryAttempt={() => setNewDoctorRetry(false)}
        setIsLoading={setIsLoading}
        clearClockCall={clearClockCall}
      />
      {!params.newDoctor && (
        <OrSeparator link="Login with Password" onPress={() => navigation.goBack()} />
      )}
    </OlderPage>
  );
}

function getTitle(params: OlderStepParams): string {
  if (params.newDoctor) return 'Register';
  if (params.passwordReset) return 'Reset Password';
  const { screenType, partialDoctorAlreadySet, setPasswordPartialDoctor } = params;
  const isDoctor = screenType === 'doctor' || partialDoctorAlreadySet || setPasswordPartialDoctor;
  return isDoctor ? 'Doctor Login' : 'Patient Login';
}
