import { useState } from 'react';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { SystemModal } from '@/components/modals/SystemModal';
import { AppEventBus } from '@/core/eventBus';
import type { AppNavigation } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import { kNotableTime } from '@/core/time/clock';
import { refusal } from '@/screens/appointments/cancellation';
import { cancelAppointmentConfirmation, cancelAppointmentRequest } from '@/services/appointments';
import ConsultationOverlapping from '../ConsultationOverlapping';
import type { CallAppointment } from '../params';
import { RescheduleSheet } from './RescheduleSheet';

const REASON = 'Doctor Delayed';
const busy = { loader: 'busy', say: false } as const;

type Step = { name: 'warning' | 'reschedule' | 'waiting' } | { name: 'cancel'; message: string };

interface Props {
  /** Read once: its cancellation may be asked about while the backend names another one. */
  next: CallAppointment;
  navigation: AppNavigation;
  /** The doctor has decided, or has put it aside. */
  done: () => void;
}

/** From the warning about the next appointment to its move or its cancellation. */
export function Overlap({ navigation, done, ...first }: Props) {
  const [next] = useState(first.next);
  const [step, setStep] = useState<Step>({ name: 'warning' });
  const body = { appointment_id: next.id, doctor_id: next.doctor_id };

  // This request only says what a cancellation would mean.
  const preview = async () => {
    setStep({ name: 'waiting' });
    const answer = await ask(() => cancelAppointmentRequest({ ...body, reason: 'Testing' }), busy);
    if (answer.ok) return setStep({ name: 'cancel', message: answer.message });
    done();
    showSnackBar(refusal(answer), palette.lightRed);
  };
  const cancel = async () => {
    setStep({ name: 'waiting' });
    const request = () => cancelAppointmentConfirmation({ ...body, action_reason: REASON });
    const answer = await ask(request, busy);
    done();
    if (!answer.ok) return showSnackBar(refusal(answer), palette.lightRed);
    AppEventBus.emit(kNotableTime);
    showSnackBar(answer.message || 'Appointment Cancelled', palette.successColor);
  };

  switch (step.name) {
    case 'waiting':
      return null;
    case 'reschedule':
      return <RescheduleSheet appointment={next} navigation={navigation} close={done} />;
    case 'cancel':
      return (
        <ConfirmationAlertModal
          imageIcon="alert-circle-outline"
          title="Confirmation Cancellation"
          containt={step.message}
          positiveBtnTitle="Okay"
          positiveAction={cancel}
          negativeBtnTitle="Keep Appointment"
          negativeAction={done}
        />
      );
    case 'warning':
      return (
        <SystemModal animationType="none" onRequestClose={done}>
          <ConsultationOverlapping
            appointment={next}
            close={done}
            rescheduleBttnPressed={() => setStep({ name: 'reschedule' })}
            cancelApptmntBttnPressed={preview}
          />
        </SystemModal>
      );
  }
}
