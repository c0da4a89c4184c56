/*
 * Shows the seconds left, a resend link and up to two error lines under a code field. It keeps no
 * state: the caller counts down and decides which errors show.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { TouchableText } from '@/components/views';
import { palette, typography } from '@/core/theme';
import { twoDigits } from '@/core/time/times';

interface Props {
  secondsLeft: number;
  /**
   * Independent of isPressedOut: one puts "Incorrect OTP" beside the seconds, the other a line
   * below the row, and both can show at once.
   */
  isWrong: boolean;
  onResend: () => void;
  /** Only a new code helps now. */
  isPressedOut: boolean;
}

/** Under the code: how long until another can be sent, and whether this one was wrong. */
export function ResendRow({ secondsLeft, isWrong, onResend, isPressedOut }: Props) {
  // One test drives both the colour and the press: at 1 second the link is grey and disabled, at 0
  // it is navy and can be pressed, whatever the error flags say.
  const isWaiting = secondsLeft > 0;
  return (
    <>
      <View style={styles.row}>
        <View style={styles.left}>
          <Icon name="timer-outline" size={20} />
          <Text
            accessibilityLabel={`${secondsLeft} seconds until a new OTP can be sent`}
            style={styles.seconds}
          >
            {twoDigits(secondsLeft)}
          </Text>
          {isWrong && (
            <Text accessibilityRole="alert" accessibilityLiveRegion="polite" style={styles.error}>
              Incorrect OTP
            </Text>
          )}
        </View>
        <TouchableText
          text="Resend OTP"
          textStyle={isWaiting ? styles.waiting : styles.ready}
          touchableProps={{ disabled: isWaiting }}
          onPress={onResend}
        />
      </View>
      {isPressedOut && (
        <Text accessibilityRole="alert" accessibilityLiveRegion="polite" style={styles.error}>
          Kindly click on resend OTP to login again
        </Text>
      )}
    </>
  );
}

/**
 * The seconds have a minimum width so that the error beside them hardly shifts as the digits
 * change.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 12,
    marginBottom: 4,
  },
  left: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  seconds: { minWidth: 20, fontFamily: typography.secondary },
  error: { color: palette.red2 },
  waiting: { color: palette.brownishGrey },
  ready: { fontFamily: typography.secondary, color: palette.navyTwo },
});
