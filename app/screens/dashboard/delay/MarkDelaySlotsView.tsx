import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { RadioMark } from '@/components/form/RadioMark';
import { TimeFields } from '@/components/form/TimeFields';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useReducedMotion } from '@/core/reducedMotion';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { type EditedSchedule, noErrors, type TimeErrors, type TypedTimes } from './delayTimes';

const TICK_MS = 500;

interface Props {
  /** With what was typed into it, when it is the selected one. */
  schedule: EditedSchedule;
  /** Nothing when it is the only schedule. */
  number?: number;
  isSelected: boolean;
  isLast: boolean;
  errors: TimeErrors;
  onSelect: () => void;
  onEdit: (changes: Partial<TypedTimes>) => void;
}

/** One stretch of the doctor's day. Its times can be changed once it is selected. */
export function MarkDelaySlotsView(props: Props) {
  const { schedule, number, isSelected, isLast, onSelect, onEdit } = props;
  const errors = isSelected ? props.errors : noErrors;
  return (
    <View style={[styles.row, !isLast && styles.line]}>
      {number !== undefined && (
        <Pressable
          accessibilityRole="radio"
          accessibilityLabel={`Slot ${number}`}
          aria-checked={isSelected}
          hitSlop={12}
          onPress={() => !isSelected && onSelect()}
        >
          <RadioMark isSelected={isSelected} />
        </Pressable>
      )}
      <View style={styles.times}>
        <View>
          <View style={styles.heading}>
            <Text style={styles.label}>Slot Start Time</Text>
            {String(schedule.status) === '1' && <DelayTick />}
          </View>
          <TimeFields
            label="Slot Start Time"
            hour={schedule.startHr}
            minute={schedule.startMin}
            half={schedule.startAMPM}
            error={errors.start}
            isEditable={isSelected}
            onChange={({ hour, minute, half }) =>
              onEdit(given({ startHr: hour, startMin: minute, startAMPM: half }))
            }
          />
        </View>
        <View>
          <Text style={styles.label}>Slot End Time</Text>
          <TimeFields
            label="Slot End Time"
            hour={schedule.endHr}
            minute={schedule.endMin}
            half={schedule.endAMPM}
            error={errors.end}
            isEditable={isSelected}
            onChange={({ hour, minute, half }) =>
              onEdit(given({ endHr: hour, endMin: minute, endAMPM: half }))
            }
          />
        </View>
      </View>
    </View>
  );
}

/** Only what was changed. */
const given = (changes: Partial<TypedTimes>): Partial<TypedTimes> =>
  Object.fromEntries(Object.entries(changes).filter(([, value]) => value !== undefined));

/** A delay is marked on this schedule already. */
function DelayTick() {
  const isReduced = useReducedMotion();
  const [left] = useState(() => new Animated.Value(20));
  useEffect(() => {
    const slide = Animated.timing(left, {
      toValue: 0,
      duration: isReduced ? 0 : TICK_MS,
      useNativeDriver: false,
    });
    slide.start();
    return () => slide.stop();
  }, [left, isReduced]);
  return (
    <Animated.View
      accessible
      accessibilityLabel="Delay marked"
      style={{ transform: [{ translateX: left }] }}
    >
      <Icon name="check-circle" size={16} color={palette.green1} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, paddingVertical: 16 },
  line: { borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  times: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 32, rowGap: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { marginBottom: 4, fontSize: 12, color: palette.brownishGrey },
});
