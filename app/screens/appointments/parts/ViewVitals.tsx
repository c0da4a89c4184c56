import { useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Fact } from '@/components/Fact';
import { FailedView } from '@/components/lists/FailedView';
import { Text } from '@/components/Text';
import { type Answer, ask } from '@/core/requests/ask';
import { palette, typography } from '@/core/theme';
import { getVitals } from '@/services/prescription';
import { vitalsItems } from '../vitalsItems';

interface Props {
  appointmentId?: string | number;
  bottomDraweCollapsed: () => void;
}

/** The vitals of one appointment, to be read. Content for a bottom sheet. */
export function ViewVitals({ appointmentId, bottomDraweCollapsed }: Props) {
  const [answer, setAnswer] = useState<Answer>();
  useEffect(() => {
    let isShown = true;
    ask(() => getVitals({ appointment_id: appointmentId }), { say: false }).then((next) => {
      if (isShown) setAnswer(next);
    });
    return () => {
      isShown = false;
    };
  }, [appointmentId]);

  return (
    <ScrollView style={styles.sheet}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close Vitals"
        hitSlop={15}
        style={styles.bar}
        onPressIn={bottomDraweCollapsed}
        onPress={bottomDraweCollapsed}
      />
      <Text accessibilityRole="header" style={styles.title}>
        View Vitals
      </Text>
      {answer ? (
        <Vitals answer={answer} />
      ) : (
        <ActivityIndicator
          size="large"
          color={palette.primary}
          accessibilityLabel="Loading"
          style={styles.space}
        />
      )}
    </ScrollView>
  );
}

function Vitals({ answer }: { answer: Answer }) {
  if (!answer.ok) return <FailedView title="Vitals could not be loaded" text={answer.message} />;
  const items = vitalsItems(answer.reply.data?.[0] ?? {});
  if (items.length === 0) return <Text style={styles.none}>No Vitals Added</Text>;
  return (
    <View style={styles.items}>
      {items.map(({ label, value }) => (
        <Fact key={label} caption={label} value={value} style={styles.item} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flexGrow: 0 },
  bar: {
    width: 30,
    height: 4,
    marginBottom: 16,
    alignSelf: 'center',
    borderRadius: 2,
    backgroundColor: palette.warmGrey10,
  },
  title: { fontSize: 20, fontFamily: typography.secondary },
  space: { marginTop: 60 },
  none: { marginTop: 60, fontSize: 15, textAlign: 'center' },
  items: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16, marginTop: 20 },
  item: { width: '50%' },
});
