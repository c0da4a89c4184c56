/*
 * Confirms a finished cancellation, with the support number from the settings and a button to
 * close. It does no cancelling itself and trusts its caller to show it only after success. It
 * keeps no state, and `onClose` decides what comes next.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Divider } from '@/components/Divider';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { env } from '@/services/settings';

/**
 * An empty `reason` leaves out both the divider and the line below it, so no bare "Reason :"
 * appears. The text is shown as given, so the caller has to pass the wording and not an index.
 */
export function CancellationDone({ reason, onClose }: { reason: string; onClose: () => void }) {
  return (
    <View style={styles.done}>
      <Icon name="check-circle-outline" size={80} color={palette.successColor} />
      <Text accessibilityRole="header" style={styles.title}>
        Appointment Cancelled Successfully
      </Text>
      <Text style={styles.text}>
        {
          'The patient appointment is cancelled successfully.\nIn case of any query, Please contact\nour team at '
        }
        <Text style={styles.highlighted}>{env.supportPhoneNumber}</Text>
      </Text>
      {reason ? (
        <>
          <Divider style={styles.line} />
          <Text style={styles.text}>{`Reason : ${reason}`}</Text>
        </>
      ) : null}
      <Button title="Okay" style={styles.button} onPress={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  done: { alignItems: 'center', paddingTop: 8, paddingBottom: 10 },
  title: { marginTop: 15, fontSize: 20, fontFamily: typography.secondary, textAlign: 'center' },
  text: { marginTop: 12, textAlign: 'center' },
  highlighted: { color: palette.indicator, fontFamily: typography.secondary },
  line: { marginTop: 16 },
  button: { width: '100%', marginTop: 24 },
});
