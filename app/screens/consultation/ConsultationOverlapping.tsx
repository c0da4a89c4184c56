import { useState } from 'react';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { toTitleCase } from '@/core/text';
import { getTime } from '@/core/time/times';
import type { CallAppointment } from './params';
import { PromptSheet } from './parts/PromptSheet';

interface Props {
  /** The next one. */
  appointment?: CallAppointment;
  close: () => void;
  rescheduleBttnPressed: () => void;
  cancelApptmntBttnPressed: () => void;
}

/** Warns that an instant consultation runs into the next booked appointment. */
export default function ConsultationOverlapping(props: Props) {
  const [appointment] = useState(props.appointment);
  return (
    <PromptSheet
      title="Your next appointment starts in 5 mins."
      text={
        appointment && (
          <Text>
            Your ongoing consultation is overlapped with the next appointment booked at{' '}
            <Text variant="strong">{getTime(appointment.start_time)}</Text>
            {` with ${toTitleCase(appointment.patient_name)}`}
          </Text>
        )
      }
      onTouchBeside={() => props.close()}
    >
      <Button title="Reschedule Appointment" onPress={() => props.rescheduleBttnPressed()} />
      <Button
        variant="secondary"
        title="Cancel Appointment"
        onPress={() => props.cancelApptmntBttnPressed()}
      />
    </PromptSheet>
  );
}
