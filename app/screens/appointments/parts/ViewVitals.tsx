import { ScrollView, StyleSheet, View } from 'react-native';
import { Fact } from '@/components/Fact';
import { Loaded } from '@/components/lists/Loaded';
import { Text } from '@/components/Text';
import { useLoaded } from '@/core/requests/useLoaded';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { getVitals } from '@/services/prescription';
import { vitalsItems } from '../vitalsItems';

const NONE_SAVED = 511;

interface Props {
  appointmentId?: string | number;
  bottomDraweCollapsed: () => void;
}

/** The vitals of one appointment, to be read. Content for a bottom sheet. */
export function ViewVitals({ appointmentId, bottomDraweCollapsed }: Props) {
  const vitals = useLoaded([appointmentId], async (need) => {
    const body = { appointment_id: appointmentId };
    const reply = await need(() => getVitals(body), { none: [NONE_SAVED] });
    return vitalsItems(reply?.data?.[0] ?? {});
  });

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
      <Text variant="title" accessibilityRole="header">
        View Vitals
      </Text>
      <Loaded load={vitals} failedTitle="Vitals could not be loaded">
        {(items) => <Vitals items={items} />}
      </Loaded>
    </ScrollView>
  );
}

function Vitals({ items }: { items: ReturnType<typeof vitalsItems> }) {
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
  none: { marginTop: 60, fontSize: 15, textAlign: 'center' },
  items: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16, marginTop: 20 },
  item: { width: '50%' },
});
