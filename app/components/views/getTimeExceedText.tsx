import { Text } from '@/components/Text';
import { typography } from '@/core/theme';
import { getFormattedDateLocalMMMDDYYYY } from '@/core/time/dates';
import { HOUR } from '@/core/time/india';
import { getTimeSlotFromDate, readServerDateTime } from '@/core/time/times';

interface Appointment {
  appointment_type?: string;
  appointment_start_date_time: string;
}

const OPEN_FOR = 12 * HOUR;

/** Says how long the link of a consultation can still be used. */
export function getTimeExceedText(appointment: Appointment) {
  if (appointment.appointment_type?.toLowerCase() === 'in-clinic') {
    return 'Please raise an invoice if consultation has happened successfully or mark no show.';
  }
  const start = readServerDateTime(appointment.appointment_start_date_time);
  const end = new Date(start.getTime() + OPEN_FOR);
  const deadline = `${getFormattedDateLocalMMMDDYYYY(end)} ${getTimeSlotFromDate(end)}`;
  return (
    <Text>
      {'The Appointment link will be active till '}
      <Text style={{ fontFamily: typography.secondary }}>{deadline}</Text>. It will automatically
      get cancelled and refunded in case consultation does not happen.
    </Text>
  );
}
