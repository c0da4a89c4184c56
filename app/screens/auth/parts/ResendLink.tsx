/*
 * Shows the time left and the resend link as one pressable text; the countdown itself is run by
 * the caller.
 */
import { StyleSheet } from 'react-native';
import { TouchableText } from '@/components/views';
import { palette, typography } from '@/core/theme';
import { convertTime } from '@/core/time/times';

interface Props {
  secondsLeft: number;
  onResend: () => void;
  isDisabled?: boolean;
}

/** "00:42  Resend OTP", which can be pressed once the time is up. */
export function ResendLink({ secondsLeft, onResend, isDisabled = false }: Props) {
  // Either reason is enough: at 0 seconds the link still stays grey and dead while isDisabled is
  // set.
  const disabled = secondsLeft > 0 || isDisabled;
  return (
    <TouchableText
      text={`${convertTime(secondsLeft)} \u00a0 Resend OTP`}
      containerStyle={styles.place}
      textStyle={disabled ? styles.waiting : styles.ready}
      touchableProps={{ disabled, accessibilityLabel: 'Resend OTP' }}
      onPress={onResend}
    />
  );
}

const styles = StyleSheet.create({
  place: { alignSelf: 'flex-end', marginVertical: 16 },
  waiting: { color: palette.brownishGrey },
  ready: { fontFamily: typography.secondary, color: palette.primary },
});
