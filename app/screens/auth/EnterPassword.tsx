/*
 * Logs a user in with a password for the number in the route, or sends a code and moves on to the
 * code or new-password screen. The role worked out on the first render steers the request, the
 * landing, and how failures are told. Both paths run inside one wrapper that closes the keyboard
 * and holds the loading state until the work settles.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { TouchableText } from '@/components/views';
import { AppEventBus } from '@/core/eventBus';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { pause } from '@/core/pause';
import { palette } from '@/core/theme';
import type { ReplyOf } from '@/services/request';
import { initializeNotification } from './initializeNotification';
import { MIN_PASSWORD } from './loginForm';
import { landAsDoctor, landAsOnboardingDoctor, landAsPatient, landAsStaff } from './olderLogin';
import { sayCodeSent, sayFailure } from './olderMessages';
import { olderLogin, olderRole, sendCode } from './olderRequests';
import { Notice } from './parts/Notice';
import { OlderPage } from './parts/OlderPage';
import { OrSeparator } from './parts/OrSeparator';
import { OutlinedPassword } from './parts/OutlinedPassword';
import { SentTo } from './parts/SentTo';
import { codeOf } from './request';

/** The password step of the older way in. */
export function EnterPassword({ navigation, route: { params } }: ScreenProps<'EnterPassword'>) {
  const { phoneNumber } = params;
  // The initializer runs once, so the role stays fixed for the life of the screen even if the
  // parameters change.
  const [userType] = useState(() => olderRole(params));
  const [passwordText, setPasswordText] = useState('');
  const [passwordNotValid, setPasswordNotValid] = useState(false);
  const [errPopup, setErrPopup] = useState(false);
  const [isLoading, setIsLoading] = useState(false);

  // Uses finally, so loading ends after a failure too; the rejection itself still goes on to the
  // caller.
  async function whileLoading(work: () => Promise<unknown>) {
    Keyboard.dismiss();
    setIsLoading(true);
    await work().finally(() => setIsLoading(false));
  }

  // Three roles have a landing of their own, and whatever is left falls through to the onboarding
  // one.
  async function accept({ user }: ReplyOf<typeof olderLogin>) {
    const screen = { navigation };
    if (userType === 'staff') return landAsStaff(screen, user);
    if (userType === 'doctor') return landAsDoctor(screen, user);
    if (userType === 'patient') return landAsPatient(screen, user, params);
    // Not awaited, so the landing doesn't wait for notifications to be set up.
    void initializeNotification(user.user_id, false);
    await landAsOnboardingDoctor(screen, user).catch(() => {});
  }

  async function login() {
    // A password of exactly MIN_PASSWORD characters passes; one character fewer shows the error
    // and sends nothing.
    if (passwordText.length < MIN_PASSWORD) return setPasswordNotValid(true);
    await whileLoading(async () => {
      const reply = await olderLogin(userType, phoneNumber, { password: passwordText }).catch(
        () => null,
      );
      if (!reply) {
        // Doctors and patients get the snack bar; for the other roles only the loading state ends.
        const isToldOf = userType === 'doctor' || userType === 'patient';
        if (isToldOf) showSnackBar('Unable To Log In', palette.lightRed);
        return;
      }
      // Returning the promise keeps the loading state up until the landing has finished.
      if (codeOf(reply) === 200) return accept(reply);
      // For a partialDoctor any status but 200 opens the popup, for the others only 510 does.
      if (userType === 'partialDoctor' || codeOf(reply) === 510) setErrPopup(true);
    });
  }

  // passwordReset alone picks the route. params is spread last, so a screenType or userType that
  // is already in the route wins over the one set here.
  function openNext(purpose: { passwordReset: boolean; otpLoginCheck: boolean }) {
    navigation.push(purpose.passwordReset ? 'SetPassword' : 'VerifyPhone', {
      screenType: userType === 'partialDoctor' ? 'doctor' : userType,
      phoneNumberForResend: phoneNumber,
      userType,
      ...purpose,
      ...params,
    });
  }

  async function sendOtp(purpose: { passwordReset: boolean; otpLoginCheck: boolean }) {
    // Practice staff and doctors go on only with a code; the others may ask for another one there.
    const needsCode = userType === 'doctor' || userType === 'staff';
    const sending = whileLoading(async () => {
      try {
        const isSent = codeOf(await sendCode(userType, phoneNumber)) === 200;
        // The extra second falls inside whileLoading, so the spinner stays up until the next
        // screen opens.
        if (isSent && needsCode) await pause(1000);
        // With a refused code a patient still moves on, while a doctor stays here and sees the
        // failure message.
        if (isSent || !needsCode) openNext(purpose);
        if (isSent) return sayCodeSent();
        setTimeout(() => sayFailure('Failed to Send Otp'), 500);
      } catch (failure) {
        if (needsCode) sayFailure(failure);
      }
    });
    // The work has already begun but isn't awaited yet, so the timer is reset while the code is
    // being sent and not after the reply.
    AppEventBus.emit('ResetTimer');
    await sending;
  }

  return (
    <>
      <OlderPage
        title={userType === 'patient' ? 'Patient Login' : 'Doctor Login'}
        goBack={() => navigation.goBack()}
        heading="Enter Password"
        text="Enter your password to login to your account"
        isLoading={isLoading}
      >
        <SentTo phone={phoneNumber} onEdit={() => navigation.goBack()} />
        <OutlinedPassword
          title="Enter Password"
          value={passwordText}
          isTooShort={passwordNotValid}
          onSubmit={login}
          onChangeText={(text) => {
            setPasswordText(text);
            setPasswordNotValid(false);
          }}
        />
        <TouchableText
          text="Forgot Password?"
          containerStyle={styles.forgot}
          textStyle={styles.link}
          onPress={() => sendOtp({ passwordReset: true, otpLoginCheck: false })}
        />
        <Button title="Login" onPress={login} />
        <OrSeparator
          link="Login with OTP"
          onPress={() => sendOtp({ passwordReset: false, otpLoginCheck: true })}
        />
      </OlderPage>
      <Notice
        isShown={errPopup}
        title="Incorrect Password"
        text={'Try again or click forgot password to \n reset it'}
        button="Okay"
        onPress={() => setErrPopup(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  forgot: { alignSelf: 'flex-end', marginTop: 8, marginBottom: 20 },
  link: { color: palette.navyTwo },
});
