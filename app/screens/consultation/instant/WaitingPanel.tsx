import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { staffAccessPermissions } from '@/core/session/permissions';
import { palette } from '@/core/theme';

const controls = [
  'microphone-off',
  'phone-hangup-outline',
  'video-off-outline',
  'camera-off-outline',
] as const;

/** Stands where the call will be. */
export function WaitingPanel({ openEducation }: { openEducation: () => void }) {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.panel}>
        <View style={styles.middle}>
          <Text style={styles.text}>
            The duration of consult will be 15 mins. Patient might take some time to make payment
            and join the consultation, please{' '}
            <Text variant="bold" style={styles.text}>
              DO NOT CLICK BACK BUTTON
            </Text>
          </Text>
        </View>
        <View aria-hidden style={styles.controls}>
          {controls.map((icon) => (
            <View key={icon} style={styles.control}>
              <Icon name={icon} color={palette.silverTwo} />
            </View>
          ))}
        </View>
      </View>
      {staffAccessPermissions.upload_manual_prescriptions_allow && (
        <Button
          variant="secondary"
          icon="book-open-variant-outline"
          title="View Patient Education"
          onPress={openEducation}
        />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: 12, paddingHorizontal: 16, paddingBottom: 12 },
  panel: { flexGrow: 1, gap: 16, padding: 20, borderRadius: 12, backgroundColor: palette.navyTwo },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  text: { maxWidth: 420, color: palette.white, textAlign: 'center' },
  controls: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  control: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: palette.semiTransparent,
  },
});
