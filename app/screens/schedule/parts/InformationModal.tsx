import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { twoDigits } from '@/core/time/times';

const BADGE = 34;

const steps = [
  'Select Consultation type',
  'Select duration and enter the fees',
  'For follow up consultation, specify the validity in days',
  'Click on Save and Continue',
];

/** How the wizard is used. */
export function InformationModal({ isCalendar = false }: { isCalendar?: boolean }) {
  if (isCalendar) {
    return (
      <Text variant="input">
        Once you have set your availability for the week, please confirm your Regular/Follow up
        slots for each day
      </Text>
    );
  }
  return (
    <View style={styles.steps}>
      <View style={styles.line} />
      {steps.map(renderItems)}
    </View>
  );
}

const renderItems = (step: string, index: number) => (
  <View key={step} style={styles.step}>
    <View style={styles.badge}>
      <Text variant="strong" style={styles.number} text={twoDigits(index + 1)} />
    </View>
    <Text variant="input" style={styles.text} text={step} />
  </View>
);

const styles = StyleSheet.create({
  steps: { gap: 30 },
  line: {
    position: 'absolute',
    top: BADGE / 2,
    bottom: BADGE / 2,
    left: BADGE / 2 - 0.5,
    width: 1,
    backgroundColor: palette.warmGrey3,
  },
  step: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  badge: {
    width: BADGE,
    height: BADGE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BADGE / 2,
    backgroundColor: palette.indicator,
  },
  number: { color: palette.white },
  text: { flex: 1 },
});
