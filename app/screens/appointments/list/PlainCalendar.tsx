import { MonthCalendar } from '@/components/pickers/MonthCalendar';
import { useAppSelector } from '@/core/store/hooks';
import { dateFormat } from '@/core/time/dates';
import { addDays, practiceToday } from '@/core/time/india';

const LAST_DAY = 179;

/** The calendars of the list open on its day, and reach as far as bookings do. */
export function useListCalendar() {
  const selectedDate = useAppSelector((state) => state.DoctorApptReducer.selectedDate);
  return { current: dateFormat(selectedDate), maxDate: addDays(practiceToday(), LAST_DAY) };
}

/** A month of days, opening on that of the list. */
export function PlainCalendar({ onPickDay }: { onPickDay: (day: string) => void }) {
  return (
    <MonthCalendar {...useListCalendar()} onDayPress={({ dateString }) => onPickDay(dateString)} />
  );
}
