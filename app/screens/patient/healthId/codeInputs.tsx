import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { convertTime } from '@/core/time/times';
import { useCountdown } from '@/core/time/useCountdown';
import { Pressable } from '@/platform/pressable';
import { SplitInputField, type SplitInputProps } from './SplitInputField';

export const OTP_DIGITS = 6;
const RESEND_SECONDS = 120;

function CheckedInput({ error, ...input }: SplitInputProps & { error: string }) {
  return (
    <View>
      <SplitInputField {...input} inputFieldStyle={error !== '' && styles.wrong} />
      {error !== '' && (
        <Text
          variant="caption"
          accessibilityRole="alert"
          accessibilityLiveRegion="polite"
          style={styles.error}
        >
          {error}
        </Text>
      )}
    </View>
  );
}

export const AadharCardInput = (props: {
  error: string;
  onChangeInputText: (text: string) => void;
}) => (
  <CheckedInput
    label="Aadhaar number"
    numberOfinputFields={3}
    inputTextLength={4}
    placeholder="****"
    {...props}
  />
);

interface OtpProps {
  otpError: string;
  onChangeInputText: (text: string) => void;
  resendOTP: () => void;
}

/** The boxes of a one-time code, and the wait until another may be asked for. */
export function OtpTimerResendView({ otpError, onChangeInputText, resendOTP }: OtpProps) {
  const { seconds, restart } = useCountdown(RESEND_SECONDS);
  const isWaiting = seconds > 0;
  useEffect(restart, [restart]);

  return (
    <View>
      <CheckedInput
        label="OTP"
        numberOfinputFields={OTP_DIGITS}
        error={otpError}
        onChangeInputText={onChangeInputText}
      />
      <View style={styles.timer}>
        <Icon name="timer-outline" size={18} />
        <Text style={styles.time}>{convertTime(seconds)}</Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Resend OTP"
          disabled={isWaiting}
          hitSlop={12}
          onPress={() => {
            resendOTP();
            restart();
          }}
        >
          <Text variant="strong" style={isWaiting ? styles.resting : styles.ready}>
            Resend OTP
          </Text>
        </Pressable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  wrong: { borderColor: palette.red2, color: palette.red2 },
  error: { marginTop: 4, color: palette.red2 },
  timer: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 12 },
  time: { flex: 1 },
  resting: { color: palette.warmGrey5 },
  ready: { color: palette.primary },
});
