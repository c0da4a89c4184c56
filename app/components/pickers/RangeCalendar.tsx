import { ScrollView, StyleSheet } from 'react-native';
import { FilterButtons } from '@/components/filters/FilterButtons';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { addDays, practiceToday } from '@/core/time/india';
import { MonthCalendar } from './MonthCalendar';
import { type DayRange, getMarkedDates } from './period';

const LAST_DAY = 179;

const end = {
  startingDay: true,
  endingDay: true,
  color: palette.primary,
  textColor: palette.white,
};
const between = { color: '#F7F8FC', textColor: palette.primary };

/** Each end is a closed mark of its own. */
function marksOf(range: DayRange) {
  const days = Object.keys(getMarkedDates(range));
  return Object.fromEntries(
    days.map((day) => [day, day === range.start || day === range.end ? end : between]),
  );
}

interface Props {
  marked: DayRange;
  onPickDay: (day: string) => void;
  onCancel: () => void;
  onSelect: () => void;
}

/** Takes the place of a filter's panes while days are picked. */
export function RangeCalendar({ marked, onPickDay, onCancel, onSelect }: Props) {
  return (
    <>
      <Text variant="title" accessibilityRole="header" text="Date Range" />
      <ScrollView style={styles.month}>
        <MonthCalendar
          maxDate={addDays(practiceToday(), LAST_DAY)}
          markingType="period"
          markedDates={marksOf(marked)}
          onDayPress={({ dateString }) => onPickDay(dateString)}
        />
      </ScrollView>
      <FilterButtons
        quiet={{ title: 'Cancel', onPress: onCancel }}
        main={{ title: 'Select', onPress: onSelect, disabled: marked.start === '' }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  month: { flexGrow: 0, marginTop: 8 },
});
