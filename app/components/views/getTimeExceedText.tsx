import { Text } from '@/components/Text';
import { typography } from '@/core/theme';
import { getTime, month_names_short, readServerDateTime } from '@/core/time/times';

interface Appointment {
  appointment_type?: string;
  appointment_start_date_time: string;
}

const MINUTE = 60_000;
/** From the wire's UTC to India time, and then the twelve hours that a link stays open. */
const OPEN_FOR = (5 * 60 + 30 + 12 * 60) * MINUTE;

/** Says how long the link of a consultation can still be used. */
export function getTimeExceedText(appointment: Appointment) {
  if (appointment.appointment_type?.toLowerCase() === 'in-clinic') {
    return 'Please raise an invoice if consultation has happened successfully or mark no show.';
  }
  const start = readServerDateTime(appointment.appointment_start_date_time);
  const end = new Date(start.getTime() + OPEN_FOR);
  const clock = end.toISOString().slice(11, 16);
  const deadline = `${month_names_short[end.getUTCMonth()]} ${end.getUTCDate()}, ${end.getUTCFullYear()} ${getTime(clock)}`;
  return (
    <Text>
      {'The Appointment link will be active till '}
      <Text style={{ fontFamily: typography.secondary }}>{deadline}</Text>. It will automatically
      get cancelled and refunded in case consultation does not happen.
    </Text>
  );
}
