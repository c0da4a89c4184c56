/*
 * Lays out a form that grows in steps: first the phone number, then, once a code is sent, the
 * code, the password and the button to go on. State and actions come from useNewPassword, while
 * the wording, the errors and the readiness are worked out from that state and a purpose read from
 * the route. The same purpose goes to the hook and to the helpers, so what is shown and what is
 * done agree.
 */
import { StyleSheet, View } from 'react-native';
import { Divider } from '@/components/Divider';
import { CodeField } from '@/components/form/CodeField';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { palette, typography } from '@/core/theme';
import { env } from '@/services/settings';
import {
  canContinue,
  isConfirmed,
  isPressedOut,
  type Purpose,
  phoneErrorText,
  wording,
} from './newPassword';
import { ContinueRow } from './parts/ContinueRow';
import { column } from './parts/column';
import { LoginBanner } from './parts/LoginBanner';
import { PasswordField } from './parts/PasswordField';
import { PhoneField } from './parts/PhoneField';
import { RequiredLabel } from './parts/RequiredLabel';
import { ResendRow } from './parts/ResendRow';
import { sideOf } from './sideOf';
import { useNewPassword } from './useNewPassword';

/** A code proves the number, and a password is set: the first one, or a new one. */
export function LoginForgetPasswordScreen(props: ScreenProps<'LoginForgetPasswordScreen'>) {
  const { navigation, route } = props;
  // Without route parameters isNewAccount is false, so the screen then resets a password instead
  // of creating an account.
  const purpose: Purpose = {
    side: sideOf(route.params),
    isNewAccount: Boolean(route.params?.isCreateAccount),
  };
  const screen = useNewPassword(props, purpose);
  const { state } = screen;
  const { heading, label } = wording(purpose);
  // One test decides both the disabled state of the button and whether the keyboard may submit.
  const isReady = canContinue(purpose, state);
  // Undefined while something is lacking, so the keyboard's submit key can't get round the
  // disabled button.
  const submit = isReady ? screen.continueBttnPressed : undefined;

  // Sending the first code and sending another both use resendOTP. The submit handler belongs to
  // the last field on show: for a purpose with confirmation that is the confirmation field, and
  // the password field gets none, so nobody submits before repeating the password.
  return (
    <Screen variant="scroll" backgroundColor={palette.white}>
      <LoginBanner side={purpose.side} onBack={() => navigation.goBack()} />
      <View style={styles.form}>
        <Text accessibilityRole="header" style={styles.heading}>
          {heading}
        </Text>
        <PhoneField
          value={state.phone}
          onChangeText={screen.changePhone}
          error={phoneErrorText(purpose, state.phoneError, env.salesPhoneNumber)}
          onSend={screen.resendOTP}
          isSent={state.isCodeSent}
        />
        {state.isCodeSent && (
          <>
            <View style={styles.code}>
              <CodeField
                value={state.code}
                onChangeText={screen.changeCode}
                onFocus={screen.enterCode}
                isWrong={state.isCodeWrong}
                autoFocus
              />
              <ResendRow
                secondsLeft={screen.secondsLeft}
                isWrong={state.isCodeWrong}
                onResend={screen.resendOTP}
                isPressedOut={isPressedOut(purpose, state.presses)}
              />
            </View>
            <Divider style={styles.divider} />
            <RequiredLabel text={label} />
            <PasswordField
              value={state.password}
              onChangeText={screen.changePassword}
              error={state.errors.password}
              label={label}
              isNew
              onSubmit={isConfirmed(purpose) ? undefined : submit}
            />
            {isConfirmed(purpose) && (
              <>
                <RequiredLabel text="Confirm password" />
                <PasswordField
                  value={state.confirmation}
                  onChangeText={screen.changeConfirmation}
                  error={state.errors.confirmation}
                  label="Confirm password"
                  isNew
                  onSubmit={submit}
                />
              </>
            )}
            <ContinueRow isDisabled={!isReady} onContinue={screen.continueBttnPressed} />
          </>
        )}
      </View>
    </Screen>
  );
}

/**
 * The paddings come after the spread, so they win over any that column sets.
 */
const styles = StyleSheet.create({
  form: { ...column, paddingTop: 20, paddingBottom: 32 },
  heading: { fontFamily: typography.secondary, fontSize: 20 },
  code: { marginTop: 20 },
  divider: { marginTop: 12 },
});
