import { ActivityIndicator, StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useBackButton } from '@/components/useBackButton';
import { palette } from '@/core/theme';
import { SupportNumber } from '../parts/SupportNumber';

/** Shown while the backend confirms a payment. */
export function Processing({ onHome }: { onHome: () => void }) {
  // The steps below belong to a booking that has been paid for.
  useBackButton(() => {
    onHome();
    return true;
  });
  return (
    <Screen variant="scroll" backgroundColor={palette.white} style={styles.page}>
      <ActivityIndicator size="large" color={palette.primary} />
      <Text variant="title" accessibilityRole="header" style={styles.text}>
        Processing Your Booking..
      </Text>
      <Text style={styles.text}>
        Your booking is under process. You will receive an email confirmation and SMS as your
        booking is confirmed. Please wait for some time.
      </Text>
      <Text style={[styles.text, styles.help]}>
        Got Questions? Our customer support team is eager to help you. Please reach out to them at
      </Text>
      <SupportNumber />
      <Button variant="secondary" title="Back to Home" style={styles.button} onPress={onHome} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  text: { maxWidth: 420, textAlign: 'center' },
  help: { marginTop: 16, color: palette.brownishGrey },
  button: { width: '100%', maxWidth: 420, marginTop: 16 },
});
