import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Keyboard, StyleSheet, View } from 'react-native';
import { Sheet } from '@/components/modals/Sheet';
import { useWindowSize } from '@/components/useWindowSize';
import { emptyFunction, showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { cancelAppointmentConfirmation, cancelAppointmentRequest } from '@/services/appointments';
import { actionReason, cancellationBody, refusal } from './cancellation';
import { CancellationDone } from './parts/CancellationDone';
import { CancellationForm } from './parts/CancellationForm';
import { refreshAppointments } from './refreshAppointments';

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
  const [isBusy, setIsBusy] = useState(true);
  const [refund, setRefund] = useState(-1);
  const [reason, setReason] = useState(-1);
  const [otherReason, setOtherReason] = useState('');
  const [isDone, setIsDone] = useState(false);
  const newest = useRef({ appointment, onClose });
  newest.current = { appointment, onClose };

  useEffect(() => {
    let isShown = true;
    const { appointment } = newest.current;
    const body = { ...cancellationBody(appointment, UserData), reason: 'Testing' };
    ask(() => cancelAppointmentRequest(body), { say: false }).then((answer) => {
      if (!isShown) return;
      setIsBusy(false);
      if (answer.ok) {
        setRefund(Number(answer.reply.refunded_amount ?? -1));
        return;
      }
      // A refusal closes the dialog, and its message waits until the window has gone.
      if (answer.reply) newest.current.onClose();
      setTimeout(() => showSnackBar(refusal(answer), palette.lightRed), answer.reply ? 200 : 0);
    });
    return () => {
      isShown = false;
    };
  }, []);

  const confirm = async () => {
    Keyboard.dismiss();
    setIsBusy(true);
    const body = {
      ...cancellationBody(appointment, UserData),
      action_reason: actionReason(reason, otherReason),
    };
    const answer = await ask(() => cancelAppointmentConfirmation(body), { say: false });
    setIsBusy(false);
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
          refund={refund}
          reason={reason}
          otherReason={otherReason}
          onReason={(index) => {
            setReason(index);
            setOtherReason('');
          }}
          onOtherReason={setOtherReason}
          onConfirm={confirm}
          onClose={onClose}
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
