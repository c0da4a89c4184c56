import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { CodeField } from '@/components/form/CodeField';
import { CODE_DIGITS } from '@/components/form/typedCode';
import { Text } from '@/components/Text';
import { TouchableText } from '@/components/views';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import type { ReplyOf } from '@/services/request';
import { initializeNotification } from './initializeNotification';
import { MIN_PASSWORD } from './loginForm';
import { landAsDoctor, landAsOnboardingDoctor, landAsPatient, landAsStaff } from './olderLogin';
import { olderLogin, olderRole } from './olderRequests';
import type { OlderStepParams } from './params';
import { Notice } from './parts/Notice';
import { OlderPage } from './parts/OlderPage';
import { OutlinedPassword } from './parts/OutlinedPassword';
import { ResendLink } from './parts/ResendLink';
import { SentTo } from './parts/SentTo';
import { SubmitButton } from './parts/SubmitButton';
import { codeOf } from './request';
import { useResend } from './useResend';
import { useSmsCode } from './useSmsCode';

/** The older way in ends here for whoever has no password, or has forgotten it. */
export function SetPassword({ navigation, route: { params } }: ScreenProps<'SetPassword'>) {
  const phone = params.phoneNumber;
  const [value, setValue] = useState('');
  const [passwordText, setPasswordText] = useState('');
  const [passwordNotValid, setPasswordNotValid] = useState(false);
  const [isLoading, setIsLoading] = useState(false);
  const [errMsg, setErrMsg] = useState('');
  const [isValidAlert, setIsValidAlert] = useState(true);
  const { countDown, onResendOTP } = useResend(params, phone, setIsLoading);
  const sms = useSmsCode(setValue);
  useEffect(sms.start, []);
  const isComplete = value.length === CODE_DIGITS;
  const role = olderRole(params);

  async function accept({ user }: ReplyOf<typeof olderLogin>) {
    const screen = { navigation };
    if (role === 'staff') return landAsStaff(screen, user);
    if (role === 'doctor') return landAsDoctor(screen, user);
    if (role === 'patient') return landAsPatient(screen, user, params);
    if (params.newDoctor) {
      const proof = { otpValue: value, phoneNumber: phone, password: passwordText };
      return navigation.push('DoctorOnboardingFormScreen', proof);
    }
    void initializeNotification(user.user_id, false);
    await landAsOnboardingDoctor(screen, user);
  }

  async function login(isSkipped: boolean) {
    Keyboard.dismiss();
    setIsLoading(true);
    const password = isSkipped ? {} : { new_password: passwordText };
    const reply = await olderLogin(role, phone, { user_otp: value, ...password }).catch(() => null);
    if (reply && codeOf(reply) === 200) await accept(reply).catch(() => {});
    setIsLoading(false);
    if (!reply) {
      const isToldOf = role === 'doctor' || role === 'patient';
      if (isToldOf) showSnackBar('Unable To Log In', palette.lightRed);
    } else if ([510, 513].includes(codeOf(reply))) {
      setErrMsg(reply.message ?? '');
      setIsValidAlert(false);
    }
  }

  function submit() {
    if (passwordText.length < MIN_PASSWORD) setPasswordNotValid(true);
    else void login(false);
  }

  const closeDialog = () => {
    setIsValidAlert(true);
    Keyboard.dismiss();
  };
  const _goBack = () => (params.passwordReset ? navigation.pop(2) : navigation.goBack());

  return (
    <>
      <OlderPage
        title={getTitle(params)}
        goBack={_goBack}
        heading="Enter OTP"
        text="Enter the 6 - digit verification code sent to"
        isLoading={isLoading}
      >
        <SentTo phone={phone} onEdit={_goBack} />
        <CodeField look="linesButNext" value={value} onChangeText={setValue} />
        <ResendLink secondsLeft={countDown} onResend={onResendOTP} />
        <Text style={styles.hint}>
          Set password for easier access (minimum 6 characters required)
        </Text>
        <OutlinedPassword
          title="Set Password"
          value={passwordText}
          isTooShort={passwordNotValid}
          onSubmit={isComplete ? submit : undefined}
          onChangeText={(text) => {
            setPasswordText(text);
            setPasswordNotValid(false);
          }}
        />
        <SubmitButton title="Submit" disabled={!isComplete} onPress={submit} />
        {params.userType === 'patient' && !params.passwordReset && (
          <TouchableText
            text="Skip Password for Now"
            containerStyle={styles.skip}
            textStyle={isComplete ? styles.link : styles.waiting}
            touchableProps={{ disabled: !isComplete }}
            onPress={() => login(true)}
          />
        )}
      </OlderPage>
      <Notice
        isShown={!isValidAlert}
        title="Login Failed!"
        text={errMsg}
        button={errMsg.includes('remaining') ? 'Try Again' : 'Close'}
        onPress={closeDialog}
        onBack={closeDialog}
      />
    </>
  );
}

function getTitle({ newDoctor, passwordReset }: OlderStepParams): string {
  if (newDoctor) return 'Register';
  return passwordReset ? 'Reset Password' : 'Set Password';
}

const styles = StyleSheet.create({
  hint: { marginBottom: 12 },
  skip: { alignSelf: 'center', marginTop: 24 },
  link: { color: palette.primary },
  waiting: { color: palette.brownishGrey },
});
