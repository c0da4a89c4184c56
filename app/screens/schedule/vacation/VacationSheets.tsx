import { StyleSheet } from 'react-native';
import { FilterButtons } from '@/components/filters/FilterButtons';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { MonthCalendar } from '@/components/pickers/MonthCalendar';
import { type DayRange, getMarkedDates } from '@/components/pickers/period';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { getFormattedDateLocalDDMMMYYYY } from '@/core/time/dates';
import { practiceToday } from '@/core/time/india';
import { lastVacationDay } from './vacationForm';

interface ViewProps {
  days: DayRange;
  onClose: () => void;
}

interface PickProps extends ViewProps {
  onPressDay: (day: string) => void;
  onCancel: () => void;
  onSave: () => void;
}

export function PickDaysSheet({ days, onPressDay, onCancel, onSave, onClose }: PickProps) {
  const today = practiceToday();
  return (
    <DynamicCrossModal
      hideNotch
      accessibilityLabel="Days of the vacation"
      onClose={onClose}
      footer={
        <FilterButtons
          quiet={{ title: 'Cancel', onPress: onCancel }}
          main={{ title: 'Save', onPress: onSave }}
        />
      }
    >
      <MonthCalendar
        minDate={today}
        maxDate={lastVacationDay(today)}
        markingType="period"
        markedDates={getMarkedDates(days)}
        disableAllTouchEventsForDisabledDays
        onDayPress={({ dateString }) => onPressDay(dateString)}
      />
    </DynamicCrossModal>
  );
}

/** A planned vacation, and what patients are told of it. */
export function ViewCalendarSheet({ days, onClose }: ViewProps) {
  return (
    <DynamicCrossModal hideNotch scrolls onClose={onClose} onRequestClose={onClose}>
      <Text variant="title" accessibilityRole="header" text="View Calendar" />
      <MonthCalendar
        current={days.start}
        minDate={practiceToday()}
        markingType="period"
        markedDates={getMarkedDates(days)}
        disableMonthChange
        disableAllTouchEventsForDisabledDays
      />
      <Text variant="caption" style={styles.caption}>
        Message shown to patients in Doctor’s link
      </Text>
      <Text style={styles.notice}>
        {'Doctor is not available for consultation during the period: '}
        <Text variant="bold" text={getFormattedDateLocalDDMMMYYYY(days.start)} />
        {' to '}
        <Text variant="bold" text={getFormattedDateLocalDDMMMYYYY(days.end)} />
        {'. Please select any other day.'}
      </Text>
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  caption: { marginTop: 12, marginBottom: 4 },
  notice: { padding: 12, borderRadius: 8, backgroundColor: palette.vacationPink },
});
