import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import type { BookingTimeSlot } from '@/core/time/slots';
import { Pressable } from '@/platform/pressable';
import { FIRST_SLOTS, isBooked, isSameSlot, isWalkIn } from './slotGrid';

interface Props<Slot extends BookingTimeSlot> {
  /** Another list folds the grid again: hand over the same one while it stays the same. */
  allSlots: Slot[] | undefined;
  selectedSlot: Partial<BookingTimeSlot> | null | undefined;
  setSelectedSlot: (slot: Slot) => void;
  hideHelpText?: boolean;
}

/** The free slots of one part of a day. */
export function TimeSlotsView<Slot extends BookingTimeSlot>({
  allSlots,
  selectedSlot,
  setSelectedSlot,
  hideHelpText = false,
}: Props<Slot>) {
  const { isTablet } = useWindowSize();
  const [unfolded, setUnfolded] = useState<Slot[]>();
  if (unfolded && unfolded !== allSlots) setUnfolded(undefined);
  const slots = allSlots ?? [];
  const free = slots.filter((slot) => !isBooked(slot));
  const width = isTablet ? '33.33%' : '50%';

  return (
    <View style={styles.view}>
      {!hideHelpText && (
        <Text variant="secondary" accessibilityRole="header">
          {slots.length > 0 ? 'Pick A Slot' : 'No slot found'}
        </Text>
      )}
      {slots.length > 0 && free.length === 0 && <Text variant="caption">All slots are booked</Text>}
      <View accessibilityRole="radiogroup" accessibilityLabel="Slots" style={styles.grid}>
        {(unfolded ? free : free.slice(0, FIRST_SLOTS)).map((slot) => (
          <View key={`${slot.id} ${isWalkIn(slot)}`} style={[styles.cell, { width }]}>
            <SlotChip
              slot={slot}
              isSelected={isSameSlot(slot, selectedSlot)}
              onPress={() => setSelectedSlot(slot)}
            />
          </View>
        ))}
      </View>
      {!unfolded && free.length > FIRST_SLOTS && (
        <Button
          variant="secondary"
          title="Show More"
          style={styles.more}
          onPress={() => setUnfolded(allSlots)}
        />
      )}
    </View>
  );
}

/** On a narrow phone the line ends between the times, never within one. */
const whole = (times: string) => times.replaceAll(/ (?=[AP]M)/g, '\u00a0');

interface SlotChipProps {
  slot: BookingTimeSlot;
  isSelected: boolean;
  onPress: () => void;
}

function SlotChip({ slot, isSelected, onPress }: SlotChipProps) {
  const isWalking = isWalkIn(slot);
  const times = isWalking ? slot.start_time : `${slot.start_time} - ${slot.end_time}`;
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={isWalking ? `Walk-in ${times}` : times}
      aria-checked={isSelected}
      style={({ pressed }) => [styles.chip, isSelected && styles.chosen, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Text variant="secondary" style={isSelected ? styles.chosenText : styles.text}>
        {isWalking && (
          <>
            <Text variant="badge" style={styles.badge}>
              {' W '}
            </Text>
            {'   '}
          </>
        )}
        {whole(times)}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  view: { gap: 12 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -4 },
  cell: { padding: 4 },
  chip: {
    // As high as its neighbour with two lines.
    flexGrow: 1,
    minHeight: 44,
    padding: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.primary,
    backgroundColor: palette.white,
  },
  chosen: { borderColor: palette.indicator, backgroundColor: palette.indicator },
  pressed: { opacity: 0.7 },
  text: { color: palette.primary, textAlign: 'center' },
  chosenText: { color: palette.white, textAlign: 'center' },
  badge: { borderRadius: 4, color: palette.white, backgroundColor: palette.navyTwo },
  more: { alignSelf: 'center', height: 36, paddingHorizontal: 24 },
});
