import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Checkbox } from '@/components/form/Checkbox';
import { CheckMark } from '@/components/form/CheckMark';
import { DayTimeSelector } from '@/components/slots/DayTimeSelector';
import { isBooked } from '@/components/slots/slotGrid';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { type BookingTimeSlot, resetSelectedTimeSlots, type SlotGroups } from '@/core/time/slots';
import { Pressable } from '@/platform/pressable';
import { selectionOf } from './daySlots';

interface Props {
  slots: SlotGroups;
  onChange: (slots: SlotGroups) => void;
}

/** The slots of one day, a part of the day at a time. Checked means open for booking. */
export function SlotChecks({ slots, onChange }: Props) {
  const [selectedDayTime, setSelectedDayTime] = useState(0);
  const selectDayTime = resetSelectedTimeSlots(slots);
  const part = selectDayTime[selectedDayTime]?.id;
  if (!part) return <NoSlots />;

  const selection = selectionOf(slots[part]);
  /** One slot, or all of the part on show. */
  const check = (isSelected: boolean, only?: BookingTimeSlot) =>
    onChange({
      ...slots,
      [part]: slots[part].map((slot) => (!only || slot === only ? { ...slot, isSelected } : slot)),
    });

  return (
    <View style={styles.column}>
      <DayTimeSelector
        dayTime={selectDayTime}
        selectedDayTime={selectedDayTime}
        setSelectedDayTime={setSelectedDayTime}
      />
      <View>
        <Text variant="secondary" text="Manage Your Slots" />
        <Text variant="caption">
          You can uncheck time slots for which you are unavailable. Your patients will not be able
          to book appointments for these time slots.
        </Text>
      </View>
      <View>
        <SelectAll selection={selection} onPress={() => check(selection !== true)} />
        <View style={styles.grid}>
          {slots[part].map((slot) => (
            <Checkbox
              key={slot.id}
              multiline
              value={Boolean(slot.isSelected)}
              text={`${slot.start_time} - ${slot.end_time}`}
              style={styles.slot}
              textStyle={[
                styles.times,
                !slot.isSelected && styles.closed,
                isBooked(slot) && styles.booked,
              ]}
              onToggle={(isSelected) => check(isSelected, slot)}
            />
          ))}
        </View>
      </View>
    </View>
  );
}

export const NoSlots = () => <Text style={styles.none} text="No slots found" />;

function SelectAll({ selection, onPress }: { selection: boolean | 'mixed'; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel="Select all"
      aria-checked={selection}
      style={styles.all}
      onPress={onPress}
    >
      <CheckMark value={selection} />
      <Text variant="strong" text="Select all" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12, marginTop: 12 },
  none: { paddingVertical: 40, textAlign: 'center', color: palette.brownishGrey },
  all: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: 12, marginBottom: 8 },
  slot: {
    width: '48%',
    maxWidth: 176,
    minHeight: 56,
    paddingLeft: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.warmGrey3,
  },
  // The end of a slot stands under its start.
  times: { maxWidth: 92, fontFamily: typography.secondary },
  closed: { color: palette.warmGrey5 },
  booked: { fontFamily: typography.semibold, color: palette.indicator },
});
