import { StyleSheet, View } from 'react-native';
import { CodeField } from '@/components/form/CodeField';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { convertTime } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import type { StaffForm } from './useStaffForm';

/** Where the code that went to the new staff member's phone is typed. */
export function CodeView({ form }: { form: StaffForm }) {
  const { otpText, setOtpText, countDown, mayResend, resend } = form;
  return (
    <View style={styles.view}>
      <Text variant="secondary" accessibilityRole="header" text="Verify Staff Mobile No" />
      <Text style={styles.hint} text="Please enter the OTP sent to the number above" />
      <CodeField value={otpText} onChangeText={setOtpText} />
      <View style={styles.row}>
        <Text role="timer" style={countDown === 0 && styles.grey} text={convertTime(countDown)} />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Resend OTP"
          disabled={!mayResend}
          style={styles.resend}
          onPress={resend}
        >
          <Text variant="strong" style={mayResend ? styles.ready : styles.grey} text="Resend OTP" />
        </Pressable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  view: { width: '100%', maxWidth: 380, gap: 4 },
  hint: { marginBottom: 8, color: palette.brownishGrey },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 12 },
  resend: { height: 44, justifyContent: 'center' },
  ready: { color: palette.primary },
  grey: { color: palette.warmGrey5 },
});
