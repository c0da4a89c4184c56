import { useEffect, useMemo, useRef, useState } from 'react';
import type { DateStripHandle } from '@/components/slots/DateSelectorStrip';
import { put } from '@/core/store/put';
import { addDays, daysBetween, daysLater, practiceToday, toMoment } from '@/core/time/india';
import { getNextDays } from '@/core/time/slots';
import { useNewDay } from '@/core/time/useNewDay';
import { useOnChange } from '@/core/useOnChange';
import {
  SET_COMPLETE_DATE,
  SET_IS_DATE_SELECTED_FROM_DASHBOARD,
  SET_SELECTED_DATE,
  SET_SELECTED_DATE_INDEX,
  SET_SELECTED_DATE_INDEX_DASHBOARD,
} from '../slice';

/** Days of the strip, and how far the calendar reaches. A customised time may lie a year ahead. */
const listed = { strip: 181, calendar: 179 };
const customised = { strip: 366, calendar: 364 };

/** The day that is booked: one value, which the strip, the calendar and the slice all follow. */
export function useBookingDay(firstDay: string, isCustomised: boolean) {
  const [today, setToday] = useState(practiceToday);
  // `anchor` is the day that was last jumped to; `turn` counts the user's choices.
  const [{ day, anchor, turn }, setChoice] = useState({ day: firstDay, anchor: firstDay, turn: 0 });
  useNewDay(() => {
    const newDay = practiceToday();
    setToday(newDay);
    setChoice((last) => (last.day < newDay ? { ...last, day: newDay, anchor: newDay } : last));
  });
  const reach = isCustomised ? customised : listed;
  const isBeyond = (date: string) => daysBetween(today, date) >= reach.strip;
  const farStart = anchor <= day && daysBetween(anchor, day) < reach.calendar ? anchor : day;
  const start = isBeyond(day) ? farStart : today;
  const length = start === today ? reach.strip : reach.calendar;
  const days = useMemo(() => getNextDays(length, toMoment(start)), [length, start]);
  const selectedDay = daysBetween(start, day);

  const ref = useRef<DateStripHandle>(null);
  const [jump, setJump] = useState<object>();
  const shown = useRef(selectedDay);
  shown.current = selectedDay;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a jump and another strip are what moves it
  useEffect(() => ref.current?.scrollToIndex({ index: shown.current }), [jump, start]);

  useOnChange([day, selectedDay, turn], () => {
    const now = new Date();
    put(SET_SELECTED_DATE, daysLater(now, daysBetween(now, day)));
    put(SET_COMPLETE_DATE, day);
    put(SET_SELECTED_DATE_INDEX, selectedDay);
    put(SET_SELECTED_DATE_INDEX_DASHBOARD, selectedDay);
    put(SET_IS_DATE_SELECTED_FROM_DASHBOARD, turn === 0);
  });

  return {
    day,
    turn,
    maxDate: addDays(today, reach.calendar),
    stripProps: {
      ref,
      days,
      selectedDay,
      onSelectDate: (index: number) =>
        setChoice({ day: days[index].completeDate, anchor: start, turn: turn + 1 }),
    },
    jumpTo(date: string) {
      setChoice({ day: date, anchor: date, turn: turn + 1 });
      setJump({});
    },
  };
}

export type BookingDay = ReturnType<typeof useBookingDay>;
