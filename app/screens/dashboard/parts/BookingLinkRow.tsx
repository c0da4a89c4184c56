import { StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Text } from '@/components/Text';
import type { DoctorProfileInfo } from '@/core/records/doctorProfile';
import { camelCaseName } from '@/core/text';
import { typography } from '@/core/theme';
import { shareText } from '@/platform/share';
import { bookingLinkText } from '../bookingLink';

/** Shares the public page on which patients book this doctor. */
export function BookingLinkRow({ profile }: { profile: DoctorProfileInfo }) {
  const share = () =>
    shareText(bookingLinkText(camelCaseName(profile).name, profile.short_url_slug)).catch(() => {});
  return (
    <Card style={styles.row}>
      <Text style={styles.text}>Share Consultation Booking Link with Patients</Text>
      <Button
        variant="secondary"
        title="Share URL"
        icon="share-variant-outline"
        style={styles.button}
        textStyle={styles.label}
        onPress={share}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 16, paddingBottom: 16 },
  text: { flex: 1, fontFamily: typography.secondary },
  button: { height: 44 },
  label: { fontSize: 15 },
});
