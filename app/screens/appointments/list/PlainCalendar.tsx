import { MonthCalendar } from '@/components/pickers/MonthCalendar';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { dateFormat } from '@/core/time/dates';
import { addDays, practiceToday } from '@/core/time/india';
import type { DayRange } from './report';

const LAST_DAY = 179;

interface Props {
  onPickDay: (day: string) => void;
  /** Marked from its start to its end. */
  range?: DayRange;
}

/** A month of days, opening on that of the list. */
export function PlainCalendar({ onPickDay, range }: Props) {
  const selectedDate = useAppSelector((state) => state.DoctorApptReducer.selectedDate);
  return (
    <MonthCalendar
      current={dateFormat(selectedDate)}
      maxDate={addDays(practiceToday(), LAST_DAY)}
      markingType="period"
      markedDates={range?.start ? getMarkedDates(range) : undefined}
      onDayPress={({ dateString }) => onPickDay(dateString)}
    />
  );
}

export function getMarkedDates({ start, end }: DayRange) {
  const marks: Record<string, object> = {};
  for (let day = start; day <= end; day = addDays(day, 1)) {
    const isStart = day === start;
    const isEnd = day === end;
    marks[day] =
      isStart || isEnd
        ? {
            startingDay: isStart,
            endingDay: isEnd,
            color: palette.primary,
            textColor: palette.white,
          }
        : { color: palette.selectedFilterBG, textColor: palette.primary };
  }
  return marks;
}
