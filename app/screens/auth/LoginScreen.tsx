/*
 * Draws the login for the side named by the route and lets useLogin hold the form and carry out
 * the actions. The mode picks password or code, and the fields, the resend row and the button
 * appear as the form moves on. Other hooks handle an expired or dropped link, the patient's theme
 * and the request to focus the phone number. Two refs let code outside the inputs reach them.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CodeField } from '@/components/form/CodeField';
import { AlertModal } from '@/components/modals/AlertModal';
import { SystemModal } from '@/components/modals/SystemModal';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import type { SideViewInputHandle } from '@/components/views';
import { EVENT_LISTENER_CONSTANTS } from '@/core/constants';
import type { ScreenProps } from '@/core/navigation/navigate';
import { clearStorage } from '@/core/storage';
import { useBusEvent, useDispatch } from '@/core/store/hooks';
import { THEME_MODE_LIGHT } from '@/core/store/themeSlice';
import { palette, typography } from '@/core/theme';
import { env } from '@/services/settings';
import type { LoginSide } from './findRole';
import { canContinue, isPressedOut, passwordErrorText, phoneErrorText } from './loginForm';
import type { LoginRoute } from './params';
import { BookFromLink } from './parts/BookFromLink';
import { ContinueRow } from './parts/ContinueRow';
import { CreateAbha } from './parts/CreateAbha';
import { CreateAccount } from './parts/CreateAccount';
import { column } from './parts/column';
import { LinkExpiredAlert } from './parts/LinkExpiredAlert';
import { LoginBanner } from './parts/LoginBanner';
import { ModeTabs } from './parts/ModeTabs';
import { PasswordField } from './parts/PasswordField';
import { PhoneField } from './parts/PhoneField';
import { RequiredLabel } from './parts/RequiredLabel';
import { ResendRow } from './parts/ResendRow';
import { sideOf } from './sideOf';
import { useDroppedLink } from './useDroppedLink';
import { useInstantLink } from './useInstantLink';
import { useLogin } from './useLogin';

/** The login of doctors and staff, of patients, and of pharmacists: one route each. */
export function LoginScreen(props: ScreenProps<LoginRoute>) {
  const { navigation, route } = props;
  // Decides which extras are drawn: account creation for all but pharmacists, and booking from a
  // link for patients only.
  const side = sideOf(route.params);
  const phoneField = useRef<SideViewInputHandle>(null);
  // Handed both to useLogin and to the field below, so the hook can reach the input that is
  // mounted at that moment.
  const passwordField = useRef<SideViewInputHandle>(null);
  const login = useLogin(props, side, passwordField);
  const link = useInstantLink(side === 'patient');
  const { form } = login;
  // False means login by password; this one flag separates the two layouts below.
  const isByCode = form.mode === 'otp';
  // Shared by the button and by the submit handlers of both inputs, so the keyboard can't send a
  // form that the button would refuse.
  const isReady = canContinue(form, side);

  useDroppedLink(navigation);
  useLightTheme(side);
  useBusEvent(EVENT_LISTENER_CONSTANTS.LOGIN_PHONENUMBER_FOCUS, () => {
    // It comes a moment after the screen: a number that is there by then has led on to the password.
    if (form.phone === '') phoneField.current?.focusInput();
  });
  // While somebody logs in, nothing cached of the last user may come back.
  useEffect(clearStorage);

  // Made once and placed in one of two spots: under the phone number when logging in by password,
  // or under the code when a password has yet to be set. One spot needs isByCode false and the
  // other needs it true, so there is never more than one field on the ref.
  const password = (
    <PasswordField
      ref={passwordField}
      value={form.password}
      onChangeText={login.changePassword}
      error={form.hasPasswordError ? passwordErrorText(form.password) : ''}
      isNew={form.needsPassword}
      onSubmit={isReady ? login.continueBttnPressed : undefined}
      onKeyPress={login.keepFocus}
    />
  );

  // In otp mode before a code is sent, only the phone field with its send action shows, and there
  // is no button to go on. Once the code is sent, the code field, the resend row and the button
  // appear. In password mode the password and the button are there from the start, together with
  // the link for a forgotten password. When needsPassword is set, a heading takes the place of the
  // tabs, so the mode can't be switched halfway.
  return (
    <>
      <Screen variant="scroll" backgroundColor={palette.white}>
        <LoginBanner side={side} onBack={() => navigation.goBack()} />
        <View style={styles.form}>
          {form.needsPassword ? (
            <Text accessibilityRole="header" style={styles.title}>
              Please Enter the OTP
            </Text>
          ) : (
            <ModeTabs mode={form.mode} onChoose={login.chooseMode} />
          )}
          <View style={styles.gap} />
          <PhoneField
            ref={phoneField}
            value={form.phone}
            onChangeText={login.changePhone}
            error={form.hasPhoneError ? phoneErrorText(form, side, env.salesPhoneNumber) : ''}
            onSend={isByCode ? login.resendOTP : undefined}
            isSent={form.isCodeSent}
          />
          {!isByCode && password}
          {isByCode && form.isCodeSent && (
            <View style={styles.code}>
              <CodeField
                value={form.code}
                onChangeText={login.changeCode}
                onFocus={login.enterCode}
                isWrong={form.isCodeWrong}
                autoFocus
                onSubmit={isReady ? login.continueBttnPressed : undefined}
              />
              <ResendRow
                secondsLeft={login.secondsLeft}
                isWrong={form.isCodeWrong}
                onResend={login.resendOTP}
                isPressedOut={isPressedOut(form, side)}
              />
            </View>
          )}
          {isByCode && form.needsPassword && (
            <>
              <RequiredLabel text="Set password for easier access" />
              {password}
            </>
          )}
          {(!isByCode || form.isCodeSent) && (
            <ContinueRow
              isDisabled={!isReady}
              onContinue={login.continueBttnPressed}
              onForgotPassword={isByCode ? undefined : () => login.openPasswordScreen({})}
            />
          )}
          {side !== 'pharmacist' && (
            <CreateAccount onPress={() => login.openPasswordScreen({ isCreateAccount: true })} />
          )}
        </View>
        {side === 'patient' && env.environment === 'QA' && <CreateAbha navigation={navigation} />}
        {side === 'patient' && <BookFromLink navigation={navigation} />}
      </Screen>
      <SystemModal visible={link.isExpired} animationType="fade">
        <AlertModal
          isNotCancellable
          accessibilityLabel="Link Expired"
          child={<LinkExpiredAlert okayBttnPressed={link.close} />}
        />
      </SystemModal>
    </>
  );
}

/** Patients see the light theme, whatever a doctor had chosen on this device. */
function useLightTheme(side: LoginSide): void {
  // Dispatches on opening and again if the side changes. For doctors and pharmacists nothing is
  // dispatched, so the theme they had stays.
  const dispatch = useDispatch();
  useEffect(() => {
    if (side === 'patient') dispatch({ type: THEME_MODE_LIGHT });
  }, [dispatch, side]);
}

/**
 * The paddings follow the spread and so override any that column brings.
 */
const styles = StyleSheet.create({
  form: { ...column, paddingTop: 16, paddingBottom: 24 },
  title: { marginVertical: 10, fontFamily: typography.secondary, fontSize: 17 },
  gap: { height: 12 },
  code: { marginTop: 20 },
});
