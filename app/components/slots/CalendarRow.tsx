import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { deferred } from '@/core/navigation/deferred';
import { palette } from '@/core/theme';
import { getFormattedDateForBookAppointment } from '@/core/time/dates';
import { toMoment } from '@/core/time/india';
import { Pressable } from '@/platform/pressable';
import type { CalendarSheetProps } from './CalendarSheet';

const CalendarSheet = deferred(() => import('./CalendarSheet'), 'CalendarSheet');

interface Props extends Omit<CalendarSheetProps, 'onClose'> {
  /** The day is fixed. */
  disabled?: boolean;
}

/** The line above a strip of days: it names the chosen day, and opens the month. */
export function CalendarRow({ onPick, disabled, ...sheet }: Props) {
  const [showCalendarPicker, setShowCalendarPicker] = useState(false);
  const day = getFormattedDateForBookAppointment(toMoment(sheet.currentDate));
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Calendar, ${day}`}
        disabled={disabled}
        style={styles.row}
        onPress={() => setShowCalendarPicker(true)}
      >
        <Text variant="secondary" style={styles.title}>
          Calendar
        </Text>
        <Text variant="strong" style={styles.day}>
          {day}
        </Text>
        <Icon name="calendar-month-outline" size={22} />
      </Pressable>
      {showCalendarPicker && (
        <CalendarSheet
          {...sheet}
          onClose={() => setShowCalendarPicker(false)}
          onPick={(picked) => {
            setShowCalendarPicker(false);
            onPick(picked);
          }}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
  day: { color: palette.navyTwo },
});
