import { Calendar, type CalendarProps } from 'react-native-calendars';
import { Icon } from '@/components/Icon';
import { palette, typography } from '@/core/theme';

const theme: CalendarProps['theme'] = {
  todayTextColor: palette.navyTwo,
  dayTextColor: palette.black,
  monthTextColor: palette.black,
  textSectionTitleColor: palette.brownishGrey,
  textDisabledColor: palette.warmGrey12,
  selectedDayBackgroundColor: palette.primary,
  selectedDayTextColor: palette.white,
  textDayFontFamily: typography.primary,
  textMonthFontFamily: typography.secondary,
  textDayHeaderFontFamily: typography.primary,
  textDayFontSize: 15,
  textMonthFontSize: 17,
  textDayHeaderFontSize: 12,
};

/** A month to pick days from, in the application's colours. */
export function MonthCalendar(props: CalendarProps) {
  return (
    <Calendar
      renderArrow={(direction) => <Icon name={`chevron-${direction}`} />}
      {...props}
      theme={{ ...theme, ...props.theme }}
    />
  );
}
