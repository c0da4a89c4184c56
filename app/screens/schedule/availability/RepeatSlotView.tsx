import { StyleSheet, View } from 'react-native';
import { Checkbox } from '@/components/form/Checkbox';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { weekDays } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import { WEEK } from './ranges';

interface Props {
  selected: number[];
  disabled: number[];
  onToggleDay: (selected: number[]) => void;
  onToggleAll: (selected: number[]) => void;
}

/** The weekdays on which a range repeats. */
export function RepeatSlotView({ selected, disabled, onToggleDay, onToggleAll }: Props) {
  const { isTablet } = useWindowSize();
  const toggle = (day: number) =>
    onToggleDay(WEEK.filter((each) => selected.includes(each) !== (each === day)));
  const isShort = disabled.length > 0;
  return (
    <View style={styles.column}>
      <Text variant="secondary" text="Repeat Slot" />
      <View style={styles.days}>
        {WEEK.map((day) => {
          const isSelected = selected.includes(day);
          const isDisabled = disabled.includes(day);
          return (
            <Pressable
              key={day}
              accessibilityRole="checkbox"
              accessibilityLabel={weekDays[day]}
              aria-checked={isSelected}
              disabled={isDisabled}
              style={[
                styles.day,
                { width: isTablet ? 80 : 42 },
                isSelected && styles.chosen,
                isDisabled && styles.faint,
              ]}
              onPress={() => toggle(day)}
            >
              <Text variant="action" style={isSelected && styles.chosenText} text={weekDays[day]} />
            </Pressable>
          );
        })}
      </View>
      <Checkbox
        text="Copy slot to all days"
        value={selected.length === WEEK.length}
        style={[styles.all, isShort && styles.faint]}
        onToggle={isShort ? undefined : (all) => onToggleAll(all ? WEEK : [])}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  days: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 2 },
  day: {
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 21,
    backgroundColor: palette.inactiveFilter,
  },
  chosen: { backgroundColor: palette.primary },
  chosenText: { color: palette.white },
  faint: { opacity: 0.5 },
  all: { alignSelf: 'flex-start', height: 32 },
});
