import type { CalendarProps } from 'react-native-calendars';
// The package's front door would bring its agenda, its timeline, moment and a second list along.
import Calendar from 'react-native-calendars/src/calendar';
import { Icon } from '@/components/Icon';
import { palette, typography } from '@/core/theme';
import { deviceTime, indiaMoment, practiceDay, practiceToday } from '@/core/time/india';
import { useSinglePress } from '@/platform/pressable';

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

type Marks = NonNullable<CalendarProps['markedDates']>;

/** The package takes the device's day for today, and never greys that one. */
function withPracticeToday({ markedDates = {}, minDate, maxDate }: CalendarProps) {
  const today = practiceToday();
  const { year, month, day } = deviceTime();
  const deviceDay = practiceDay(indiaMoment(year, month, day));
  if (deviceDay === today) return markedDates;
  const isOutside = (!!minDate && deviceDay < minDate) || (!!maxDate && deviceDay > maxDate);
  return {
    ...markedDates,
    [deviceDay]: { disabled: isOutside, ...markedDates[deviceDay], today: false },
    [today]: { ...markedDates[today], today: true },
  };
}

/** What is read after a chosen day: the package would say that it has no entries. */
const withNames = (marks: Marks): Marks =>
  Object.fromEntries(
    Object.entries(marks).map(([day, mark]) => {
      const isChosen = mark.selected || mark.startingDay || mark.endingDay;
      return [day, isChosen ? { accessibilityLabel: 'selected', ...mark } : mark];
    }),
  );

/** A month to pick days from, in the application's colours. Its today is the practice's. */
export function MonthCalendar(props: CalendarProps) {
  return (
    <Calendar
      renderArrow={(direction) => <Icon name={`chevron-${direction}`} />}
      {...props}
      onDayPress={useSinglePress(props.onDayPress)}
      current={props.current || practiceToday()}
      markedDates={withNames(withPracticeToday(props))}
      theme={{ ...theme, ...props.theme }}
    />
  );
}
