import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { type JourneyEntry, journeySteps } from './journey';

interface Props {
  journey: readonly JourneyEntry[];
  isLoading: boolean;
}

const MARKS = Array.from({ length: 10 }, (_, index) => index);

/** Everything that happened to the appointment, oldest first. */
export function JourneyView({ journey, isLoading }: Props) {
  if (journey.length === 0) {
    return isLoading ? (
      <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />
    ) : null;
  }
  const steps = journeySteps(journey);
  const isLine = steps.length > 2;
  return (
    <View>
      <Text accessibilityRole="header" style={styles.heading}>
        APPOINTMENT JOURNEY
      </Text>
      {steps.map((step, index) => (
        <View key={index} style={styles.step}>
          <View style={[styles.dot, step.isShared && styles.sharedDot]} />
          {isLine && steps[index + 1]?.time && (
            <View style={styles.connector}>
              {MARKS.map((mark) => (
                <View key={mark} style={styles.mark} />
              ))}
            </View>
          )}
          <Text style={styles.time}>{step.time}</Text>
          <Text>
            {step.action} <Text style={styles.by}>{step.by}</Text>
          </Text>
          {step.to ? <Slot name="To" time={step.to} /> : null}
          {step.from ? <Slot name="From" time={step.from} /> : null}
          {index === 0 && steps.length > 1 && (
            <View style={[styles.divider, !isLine && styles.wholeDivider]} />
          )}
        </View>
      ))}
    </View>
  );
}

const Slot = ({ name, time }: { name: string; time: string }) => (
  <Text style={styles.by}>
    {name} <Text style={styles.slot}>{time}</Text>
  </Text>
);

const ROOM = 20;

const styles = StyleSheet.create({
  heading: { marginBottom: 8, fontSize: 15, fontFamily: typography.secondary },
  step: { paddingLeft: ROOM, paddingBottom: 16 },
  dot: {
    position: 'absolute',
    top: 6,
    left: 0,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: palette.warmGrey12,
  },
  sharedDot: { backgroundColor: palette.primary },
  connector: {
    position: 'absolute',
    top: 18,
    bottom: -2,
    left: 3.25,
    justifyContent: 'space-between',
  },
  mark: { width: 1.5, height: 2.5, backgroundColor: palette.warmGrey12 },
  time: { fontFamily: typography.secondary },
  by: { color: palette.brownishGrey },
  slot: { color: palette.black },
  divider: { height: 1, marginTop: 16, backgroundColor: palette.whiteTwo },
  wholeDivider: { marginLeft: -ROOM },
});
