import { useState } from 'react';
import { ActivityIndicator, Keyboard, StyleSheet, View } from 'react-native';
import { Sheet } from '@/components/modals/Sheet';
import { useWindowSize } from '@/components/useWindowSize';
import { emptyFunction, showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { cancelAppointmentConfirmation, cancelAppointmentRequest } from '@/services/appointments';
import { actionReason, cancellationBody, refusal } from './cancellation';
import { CancellationDone } from './parts/CancellationDone';
import { CancellationButtons, CancellationForm } from './parts/CancellationForm';
import { refreshAppointments } from './refreshAppointments';

/** A message waits until the sheet has gone. */
const CLOSING_MS = 200;

interface Props {
  appointment: { appointment_id?: string | number; doctor_id?: string };
  onClose?: () => void;
  refreshMyCard?: () => void;
}

/** Cancels one appointment: what would be refunded, why, and that it is done. */
export function CancelAppointmentModal({
  appointment,
  onClose = emptyFunction,
  refreshMyCard = emptyFunction,
}: Props) {
  const { screenHeight } = useWindowSize();
  const [isSending, setIsSending] = useState(false);
  const [reason, setReason] = useState(-1);
  const [otherReason, setOtherReason] = useState('');
  const [isDone, setIsDone] = useState(false);

  const refund = useLoaded(
    [appointment.appointment_id],
    async (need) => {
      const body = { ...cancellationBody(appointment, UserData), reason: 'Testing' };
      const reply = await need(() => cancelAppointmentRequest(body));
      return Number(reply.refunded_amount ?? -1);
    },
    {
      // Without the refund, the form would look like that of an unpaid visit.
      onFailed: (failure) => {
        onClose();
        setTimeout(() => showSnackBar(refusal(failure), palette.lightRed), CLOSING_MS);
      },
    },
  );
  const isBusy = refund.face !== 'ready' || isSending;

  const confirm = async () => {
    Keyboard.dismiss();
    setIsSending(true);
    const body = {
      ...cancellationBody(appointment, UserData),
      action_reason: actionReason(reason, otherReason),
    };
    const answer = await ask(() => cancelAppointmentConfirmation(body), { say: false });
    setIsSending(false);
    if (!answer.ok) {
      showSnackBar(refusal(answer), palette.lightRed);
      return;
    }
    setIsDone(true);
    refreshMyCard();
    setTimeout(() => refreshAppointments('', false, true), 500);
  };

  return (
    <Sheet
      scrolls
      backdropStyle={styles.backdrop}
      panelStyle={[styles.panel, { maxHeight: screenHeight - 60 }]}
      footer={!isBusy && !isDone && <CancellationButtons onConfirm={confirm} onClose={onClose} />}
      onClose={onClose}
    >
      <View style={styles.notch} />
      {isBusy ? (
        <ActivityIndicator
          size="large"
          color={palette.primary}
          accessibilityLabel="Loading"
          style={styles.busy}
        />
      ) : isDone ? (
        <CancellationDone reason={actionReason(reason, otherReason)} onClose={onClose} />
      ) : (
        <CancellationForm
          refund={refund.data}
          reason={reason}
          otherReason={otherReason}
          onReason={(index) => {
            setReason(index);
            setOtherReason('');
          }}
          onOtherReason={setOtherReason}
        />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0,0,0,0.5)' },
  panel: { paddingHorizontal: 25 },
  notch: {
    width: 30,
    height: 4,
    marginVertical: 10,
    alignSelf: 'center',
    borderRadius: 2,
    backgroundColor: '#E2E2E2',
  },
  busy: { height: 320 },
});
