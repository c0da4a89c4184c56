import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DashedLine } from '@/components/DashedLine';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useBusEvent } from '@/core/store/hooks';
import { camalize } from '@/core/text';
import { palette, typography } from '@/core/theme';
import { EveryMinute } from '@/core/time/clock';
import { Pressable } from '@/platform/pressable';
import { isInClinic } from '../cardModel/labels';
import { timeline } from '../cardModel/timeline';
import type { AppointmentCardModel, TimelineEntry } from '../cardModel/types';
import { useStateOf } from './useStateOf';

/** The stages that the appointment went through, folded away until they are asked for. */
export const CardTimeline = memo(function CardTimeline({ card }: { card: AppointmentCardModel }) {
  const [isOpen, setIsOpen] = useStateOf(card.appointment_id, false);
  return (
    <View style={isOpen ? styles.openBox : styles.box}>
      <DashedLine />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Action Timestamps"
        aria-expanded={isOpen}
        style={({ pressed }) => [styles.heading, pressed && styles.pressed]}
        onPress={() => setIsOpen(!isOpen)}
      >
        <Text style={styles.title}>Action Timestamps</Text>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} color={palette.brownishGrey} />
      </Pressable>
      {isOpen && <Entries card={card} />}
    </View>
  );
});

/** Who is checked in goes on waiting, also while nothing else changes. */
function Entries({ card }: { card: AppointmentCardModel }) {
  const [now, setNow] = useState(Date.now);
  useBusEvent(EveryMinute, () => setNow(Date.now()));
  const { appointment_status: status, actionTimeStamp } = card;
  const entries =
    status === 'checked in' ? timeline(card, status, isInClinic(card), now) : actionTimeStamp;
  return entries.map((entry) => <Entry key={entry.name} {...entry} />);
}

function Entry({ name, time, by, nameColor, timeColor }: TimelineEntry) {
  return (
    <View style={styles.entry}>
      <Text style={[styles.name, nameColor ? { color: nameColor } : undefined]}>{name}</Text>
      <View style={styles.event}>
        <Text style={[styles.time, timeColor ? { color: timeColor } : undefined]}>{time}</Text>
        {by ? (
          <Text numberOfLines={1} style={styles.by}>
            by {camalize(by)}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // The action bar below keeps a distance of its own.
  box: { marginTop: 10, marginBottom: -12 },
  openBox: { marginTop: 10, marginBottom: -6 },
  heading: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  pressed: { opacity: 0.6 },
  title: { fontSize: 15, fontFamily: typography.secondary },
  entry: { flexDirection: 'row', alignItems: 'center', paddingVertical: 2, gap: 12 },
  // A time of another day names that: who it was then stands below.
  event: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  name: { width: 94, color: palette.brownishGrey },
  time: { fontFamily: typography.secondary },
  by: { flexShrink: 1, color: palette.brownishGrey },
});
