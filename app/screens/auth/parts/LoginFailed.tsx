/*
 * Holds the submit button of the code screen and the notice for a wrong code. A code arrives from
 * the button or through the ref, and both take the same path: it is either checked here first or
 * handed straight to navigateTo. The clock, the typed code and the loading layer belong to the
 * parent and are changed through its callbacks.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { Keyboard } from 'react-native';
import { CODE_DIGITS } from '@/components/form/typedCode';
import { AppEventBus } from '@/core/eventBus';
import type { AppNavigation } from '@/core/navigation/navigate';
import { loginCheck, type Verified } from '../loginCheck';
import type { OlderStepParams } from '../params';
import { wrongCodeText } from '../wrongCodeText';
import { Notice } from './Notice';
import { SubmitButton } from './SubmitButton';

export interface LoginFailedHandle {
  /** Submits a code that has just been read. */
  navigationFlowAfterDetectingOtp: (code: string) => void;
}

interface Props {
  ref?: Ref<LoginFailedHandle>;
  otpValue: string;
  phone: string;
  /** Those of the code screen. */
  params: OlderStepParams;
  countDownRetry: number;
  /** The code screen has had a wrong answer of its own. */
  newDoctorRetry: boolean;
  navigation: AppNavigation;
  /** The routing after an accepted code; without one, the code screen checks it itself. */
  navigateTo: (code: string, verified?: Verified) => Promise<void>;
  disableTime: () => void;
  clearOtp: () => void;
  textInputClear: () => void;
  newDoctorRetryAttempt: () => void;
  setIsLoading: (isLoading: boolean) => void;
  clearClockCall: () => void;
}

/** Submits the code, and says how many attempts a wrong one leaves. */
export function LoginFailed(props: Props) {
  const { ref, params, phone, countDownRetry, navigation, navigateTo, setIsLoading } = props;
  const [wrongVisible, setWrongVisible] = useState(false);
  // With no attempts left the button is disabled, a code that comes through the ref is ignored,
  // and closing the notice leaves the screen.
  const isOver = countDownRetry <= 0;

  /** The layer stays until the next screen is there: a code serves once. */
  async function whileLoading(work: Promise<void>) {
    // The work has already started when it is passed in. A rejection is swallowed here, so the
    // layer is taken away after a failure too.
    Keyboard.dismiss();
    setIsLoading(true);
    await work.catch(() => {});
    setIsLoading(false);
  }

  async function check(code: string) {
    // Three outcomes are handled: a wrong code opens the notice, a verified one goes on through
    // navigateTo, and 'next' pushes its own route after the clock is cleared.
    const result = await loginCheck({ navigation }, params, phone, code);
    if (result.kind === 'wrong') setWrongVisible(true);
    if (result.kind === 'verified') await navigateTo(code, result.verified);
    if (result.kind === 'next') {
      props.clearClockCall();
      navigation.push(result.route, result.params);
      props.clearOtp();
    }
  }

  function navigationFlowAfterDetectingOtp(code: string) {
    if (isOver) return;
    const { screenType, partialDoctorAlreadySet, newDoctor, isStaffLogin } = params;
    const isKnown = screenType === 'patient' || screenType === 'doctor';
    // One of these marks is enough for the code to be checked here before any routing; without
    // them navigateTo gets the code unchecked.
    const isChecked = isKnown || partialDoctorAlreadySet || newDoctor || isStaffLogin;
    void whileLoading(isChecked ? check(code) : navigateTo(code));
    // Runs as soon as the work is under way, without waiting for the answer.
    props.disableTime();
  }

  // There is no dependency list, so the handle is renewed with each render and sees the current
  // params and attempts.
  useImperativeHandle(ref, () => ({ navigationFlowAfterDetectingOtp }));

  function closeDialog() {
    setWrongVisible(false);
    props.textInputClear();
    props.newDoctorRetryAttempt();
    // While attempts remain the user stays to try again. Otherwise onboarding returns to the
    // bottom of the stack, and other logins go back one screen after the event is sent.
    if (!isOver) return;
    if (params.isFromDoctorOnboard) return navigation.popToTop();
    AppEventBus.emit('clearoutField');
    navigation.goBack();
  }

  return (
    <>
      <SubmitButton
        title="Submit OTP"
        disabled={props.otpValue.length !== CODE_DIGITS || isOver}
        onPress={() => navigationFlowAfterDetectingOtp(props.otpValue)}
      />
      <Notice
        isShown={wrongVisible || props.newDoctorRetry}
        title="Login Failed!"
        text={wrongCodeText(countDownRetry)}
        button={isOver ? 'Back to login' : 'Try Again'}
        onPress={closeDialog}
        onBack={() => setWrongVisible(false)}
      />
    </>
  );
}
