import { useEffect, useState } from 'react';
import { type DateValue, toMoment } from '@/core/time/india';

const SECOND = 1000;

const isBefore = (end: DateValue | undefined) =>
  !!end && toMoment(end).getTime() - Date.now() >= SECOND;

/** Whether the end is still to come. The clock is read each time: timers stand still while a phone sleeps. */
export function useEditWindow(end: DateValue | undefined, isWatched: boolean): boolean {
  const [isOpen, setIsOpen] = useState(() => isBefore(end));
  useEffect(() => {
    if (!isWatched || !isOpen) return;
    const timer = setInterval(() => setIsOpen(isBefore(end)), SECOND);
    return () => clearInterval(timer);
  }, [end, isWatched, isOpen]);
  return isOpen;
}
