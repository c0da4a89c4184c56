import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { CodeField } from '@/components/form/CodeField';
import { MobileNumberTF } from '@/components/form/MobileNumberTF';
import { CODE_DIGITS } from '@/components/form/typedCode';
import { NavigationHeader } from '@/components/headers/NavigationHeader';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import type { TextInput } from '@/components/TextInput';
import { AppEventBus } from '@/core/eventBus';
import type { ScreenProps } from '@/core/navigation/navigate';
import { kLogout } from '@/core/session/logout';
import { PHONE_DIGITS } from '@/core/text';
import { palette, typography } from '@/core/theme';
import { guestFailure } from './guestFailure';
import { Notice } from './parts/Notice';
import { ResendLink } from './parts/ResendLink';
import { SentTo } from './parts/SentTo';
import { useGuestLogin } from './useGuestLogin';

const leave = () => AppEventBus.emit(kLogout, true);

/** Lets the invited third participant into a consultation. */
export function ReceiverLogin({ navigation }: ScreenProps<'ReceiverLogin'>) {
  const codeField = useRef<TextInput>(null);
  const guest = useGuestLogin(navigation, () => codeField.current?.focus());
  const { isCodeStep, phone, code, attemptsLeft } = guest;
  const isOver = attemptsLeft <= 0;
  const cannotSubmit = isCodeStep
    ? code.length < CODE_DIGITS && !guest.isVerified
    : phone.length < PHONE_DIGITS;
  /** The keyboard's own key goes on, too. */
  const onSubmit = cannotSubmit ? undefined : guest.performClickAction;

  return (
    <>
      <Screen variant="scroll" backgroundColor={palette.white}>
        <NavigationHeader
          title="Online Consultation"
          hideCounter
          isNotShowInfo
          hideBack={!isCodeStep}
          goBack={guest.backToPhone}
          style={styles.header}
        />
        <View style={styles.page}>
          <Text accessibilityRole="header" style={styles.title}>
            Verify Phone Number
          </Text>
          <Text style={styles.text}>
            {isCodeStep
              ? 'Enter the 6 - digit verification code sent to'
              : 'To access the consultation, please authenticate your mobile number via OTP'}
          </Text>
          {isCodeStep ? (
            <>
              <SentTo phone={phone} onEdit={guest.backToPhone} />
              <CodeField
                ref={codeField}
                look="lines"
                value={code}
                onChangeText={guest.setCode}
                onSubmit={onSubmit}
              />
              <ResendLink secondsLeft={guest.secondsLeft} onResend={guest.resendOTP} />
            </>
          ) : (
            <MobileNumberTF
              value={phone}
              valueChanged={guest.setPhone}
              hint="Enter Phone Number"
              otherInputProps={{ otherTextInputProps: { onSubmitEditing: onSubmit } }}
            />
          )}
          <Button
            title={isCodeStep ? 'Submit OTP' : 'Send OTP'}
            disabled={cannotSubmit}
            style={styles.button}
            onPress={guest.performClickAction}
          />
        </View>
      </Screen>
      <Notice
        isShown={guest.hasFailed}
        {...guestFailure(attemptsLeft)}
        button="Try Again"
        onPress={guest.tryAgain}
        cancel={isOver ? 'Cancel' : undefined}
        onCancel={isOver ? leave : undefined}
      />
    </>
  );
}

const styles = StyleSheet.create({
  header: { borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  page: { width: '100%', maxWidth: 480, alignSelf: 'center', padding: 24 },
  title: { fontFamily: typography.secondary, fontSize: 20 },
  text: { marginTop: 6, marginBottom: 16, color: palette.brownishGrey },
  button: { alignSelf: 'center', minWidth: 200, marginTop: 24 },
});
