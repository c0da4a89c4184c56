import { SystemModal } from '@/components/modals/SystemModal';
import { AppEventBus } from '@/core/eventBus';
import type { AppNavigation } from '@/core/navigation/navigate';
import { emptyFunction, showSnackBar } from '@/core/notices/snackbar';
import { getConsultationType } from '@/core/records/consultationLabels';
import { palette } from '@/core/theme';
import { kNotableTime } from '@/core/time/clock';
import { RescheduleDrawerDoctor } from '@/screens/appointments/sheets';
import type { CallAppointment } from '../params';

/** A message waits until the sheet has gone. */
const CLOSING_MS = 500;

interface Props {
  appointment: CallAppointment;
  navigation: AppNavigation;
  close: () => void;
  onMoved?: () => void;
}

/** Moves the appointment that is in an instant consultation's way. */
export function RescheduleSheet({
  appointment,
  navigation,
  close,
  onMoved = emptyFunction,
}: Props) {
  // The questions name the kind of appointment as the cards of the day's list carry it.
  const kind = getConsultationType(appointment) ?? undefined;
  const consult = { consultation_type: kind, procedure_name: kind };
  const sayMoved = () => {
    AppEventBus.emit(kNotableTime);
    setTimeout(
      () => showSnackBar('Appointment Rescheduled', palette.successColor, true),
      CLOSING_MS,
    );
  };
  return (
    <SystemModal animationType="none" onRequestClose={close}>
      <RescheduleDrawerDoctor
        appointment={{ consult, ...appointment }}
        navigation={navigation}
        closeInitiateReschedule={close}
        rescheduleMessageDoctor={sayMoved}
        navigateTo={onMoved}
      />
    </SystemModal>
  );
}
