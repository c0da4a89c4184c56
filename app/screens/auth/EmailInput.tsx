/*
 * Checks an address typed by the patient, asks the server to send a code to it, and opens the code
 * screen when the reply has status 200. Skipping goes straight to the patient's home. Both ways
 * carry along the booking data taken from the route, so a booking that was under way isn't lost
 * here.
 */
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { TouchableText } from '@/components/views';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { pause } from '@/core/pause';
import { isValidEmail } from '@/core/text';
import { palette } from '@/core/theme';
import { emailVerify } from '@/services/accounts';
import { notePatientLogin } from './loginAnalytics';
import { landOnPatientHome } from './loginSession';
import { bookingOf } from './olderLogin';
import { sayCodeSent } from './olderMessages';
import { OlderPage } from './parts/OlderPage';
import { codeOf } from './request';

/** Offers a patient who has logged in to verify an e-mail address. */
export function EmailInput({ navigation, route: { params } }: ScreenProps<'EmailInput'>) {
  // Made a string once, because the login note, the request and the next route all use it.
  const patient_id = String(params.user_id);
  const [emailText, setEmailText] = useState('');
  // While this is set, the input shows the error and its title is blank; the next edit clears it.
  const [emailNotValid, setEmailNotValid] = useState(false);
  const [isLoading, setIsLoading] = useState(false);
  // Runs on opening, and again only if the id changes.
  useEffect(() => void notePatientLogin(patient_id), [patient_id]);

  async function verifyEmail() {
    const login_email = emailText.trim();
    // Leaves before the keyboard closes or loading starts, so the user can correct the address at
    // once.
    if (!isValidEmail(login_email)) return setEmailNotValid(true);
    Keyboard.dismiss();
    setIsLoading(true);
    // A rejection becomes null, so the loading state ends on the next line whatever happened.
    const reply = await emailVerify({ login_email, patient_id }).catch(() => null);
    setIsLoading(false);
    if (!reply) return showSnackBar('Error sending OTP to your email', palette.lightRed);
    if (codeOf(reply) !== 200) return;
    sayCodeSent();
    // Leaves the notice half a second on this screen before the next one is pushed.
    await pause(500);
    openRoute(navigation, 'EmailOtp', {
      screenType: 'patientEmail',
      login_email,
      patient_id,
      ...bookingOf(params),
      // The code screen calls this before it goes back for another address, so the patient finds
      // the field empty.
      clearoutField: () => setEmailText(''),
    });
  }

  const skip = () => landOnPatientHome(navigation, bookingOf(params));

  return (
    <OlderPage
      title="Email Validation"
      heading="Enter Email ID"
      text={'Email verification helps you get an OTP on your\nemail ID'}
      isLoading={isLoading}
    >
      <FloatingTitleTextInputField
        attrName="email"
        title={emailNotValid ? '' : 'Enter Email ID'}
        titleStyle={emailNotValid && styles.noTitle}
        value={emailText}
        updateMasterState={(_, text) => {
          setEmailText(text);
          setEmailNotValid(false);
        }}
        error={emailNotValid ? 'Please enter valid email address.' : ''}
        keyboardType="email-address"
        noAutoFocus
        titleActiveColor={palette.brownishGrey}
        otherTextInputProps={{
          accessibilityLabel: 'Enter Email ID',
          autoCapitalize: 'none',
          autoComplete: 'email',
          onSubmitEditing: verifyEmail,
        }}
      />
      <Button title="Submit" style={styles.button} onPress={verifyEmail} />
      <TouchableText
        text="Skip for Now"
        containerStyle={styles.skip}
        textStyle={styles.link}
        onPress={skip}
      />
    </OlderPage>
  );
}

const styles = StyleSheet.create({
  /** Leaves the border whole. */
  noTitle: { paddingHorizontal: 0 },
  button: { marginTop: 20 },
  skip: { alignSelf: 'center', marginTop: 24 },
  link: { color: palette.navyTwo },
});
