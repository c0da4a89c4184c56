export type HalfDay = 'AM' | 'PM';

/** A time of day as its boxes hold it. */
export interface TypedTime {
  hour: string;
  minute: string;
  half: HalfDay;
}

/** What an hour (limit 13) or minute (limit 60) field holds after a change; nothing if it is refused. */
export function acceptedDigits(text: string, limit: 13 | 60): string | undefined {
  return /^\d*$/.test(text) && Number(text) < limit ? text.slice(-2) : undefined;
}

/** A typed time as HH:mm of 24 hours. */
export function fullDayTime(hour: string, minute: string, half: HalfDay): string {
  const hours = (Number(hour) % 12) + (half === 'PM' ? 12 : 0);
  return `${String(hours).padStart(2, '0')}:${minute.padStart(2, '0')}`;
}
