import { StyleSheet } from 'react-native';
import { GripSheet } from '@/components/modals/GripSheet';
import { MonthCalendar } from '@/components/pickers/MonthCalendar';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { practiceToday } from '@/core/time/india';

export interface CalendarSheetProps {
  /** All days as YYYY-MM-DD. */
  currentDate: string;
  /** Today when absent. */
  minDate?: string;
  maxDate: string;
  /** A line at the foot of the month. */
  note?: string;
  onPick: (day: string) => void;
  onClose: () => void;
}

/** The month from which a day of the strip is picked: today and later. */
export function CalendarSheet(props: CalendarSheetProps) {
  const { currentDate, minDate, maxDate, note, onPick, onClose } = props;
  return (
    <GripSheet accessibilityLabel="Calendar" onClose={onClose}>
      <MonthCalendar
        current={currentDate}
        minDate={minDate ?? practiceToday()}
        maxDate={maxDate}
        markedDates={{ [currentDate]: { selected: true } }}
        disableAllTouchEventsForDisabledDays
        onDayPress={({ dateString }) => onPick(dateString)}
      />
      {note ? (
        <Text variant="strong" style={styles.note}>
          {note}
        </Text>
      ) : null}
    </GripSheet>
  );
}

const styles = StyleSheet.create({
  note: {
    marginTop: 8,
    padding: 12,
    borderRadius: 8,
    textAlign: 'center',
    backgroundColor: palette.lightPrimary1,
  },
});
