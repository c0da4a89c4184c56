import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { AvatarImage } from '@/components/AvatarImage';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { rupees } from '@/core/money';
import { ask } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { readSupportNumber } from '@/core/supportNumber';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { getDayOfWeekWithoutToday, getTime } from '@/core/time/times';
import { openUrl } from '@/platform/links';
import { Pressable } from '@/platform/pressable';
import { cancelAppointmentConfirmation, cancelAppointmentRequest } from '@/services/appointments';
import type { AppointmentRecord } from '@/services/parsers';
import { CANCEL_HOURS, mayCancel } from './homeRules';

interface Props {
  appointment: AppointmentRecord;
  /** true after a cancellation, false after a failure, nothing when the patient backs out. */
  close: (isCancelled?: boolean) => void;
  /** Follows a cancellation, also when the modal was closed while it was on its way. */
  navigateTo: () => void;
}

type Step =
  | { name: 'sheet' | 'refusal' | 'asking' | 'confirming' }
  | { name: 'question'; message: string; refund?: number | string | null };

/** Cancelling in two steps: the backend names the refund, and the patient agrees to it. */
export default function CancelAppointmentModal({ appointment, close, navigateTo }: Props) {
  const [step, setStep] = useState<Step>(() => ({
    name: mayCancel(appointment, Date.now()) ? 'sheet' : 'refusal',
  }));
  const body = { appointment_id: appointment.id, patient_id: appointment.patient_id };
  const backOut = () => close();

  const request = async () => {
    setStep({ name: 'asking' });
    const answer = await ask(() => cancelAppointmentRequest({ ...body, reason: 'Testing' }));
    if (!answer.ok) return close(false);
    setStep({ name: 'question', message: answer.message, refund: answer.reply.refunded_amount });
  };
  const confirm = async () => {
    setStep({ name: 'confirming' });
    const { ok } = await ask(() => cancelAppointmentConfirmation(body));
    close(ok);
    if (ok) navigateTo();
  };

  return (
    <SystemModal animationType="none" accessibilityLabel="Cancellation" onRequestClose={backOut}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close"
        style={styles.dim}
        onPress={backOut}
      >
        {(step.name === 'asking' || step.name === 'confirming') && (
          <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />
        )}
      </Pressable>
      {step.name === 'sheet' && <CancelSheet appointment={appointment} onPress={request} />}
      {step.name === 'refusal' && <Refusal close={backOut} />}
      {step.name === 'question' && (
        <ConfirmationAlertModal
          imageIcon="alert-outline"
          title="Appointment Cancellation"
          containt={
            step.refund === undefined || step.refund === null ? (
              step.message
            ) : (
              <Text>
                <Text variant="figure">{`${rupees(step.refund)}\n`}</Text>
                Will be refunded on cancelling this appointment.
              </Text>
            )
          }
          positiveBtnTitle="Yes"
          positiveAction={confirm}
          negativeBtnTitle="No"
          negativeAction={backOut}
        />
      )}
    </SystemModal>
  );
}

function CancelSheet({
  appointment,
  onPress,
}: {
  appointment: AppointmentRecord;
  onPress: () => void;
}) {
  const { patient_name, appointment_start_date_time, start_time, end_time } = appointment;
  const day = getDayOfWeekWithoutToday(appointment_start_date_time);
  const { bottom } = useInsets();
  return (
    <Appear from="below" style={[styles.sheet, { paddingBottom: 25 + bottom }]}>
      <AvatarImage size={56} initials={patient_name.charAt(0)} />
      <Text variant="title">{camalize(patient_name)}</Text>
      <View style={styles.time}>
        <Icon name="clock-outline" size={20} />
        <Text variant="secondary" style={styles.when}>
          {`${day}, ${getTime(start_time)} - ${getTime(end_time)}`}
        </Text>
      </View>
      <Button
        title="Cancel Appointment"
        icon="calendar-remove-outline"
        style={styles.button}
        onPress={onPress}
      />
    </Appear>
  );
}

function Refusal({ close }: { close: () => void }) {
  const support = useLoaded([], readSupportNumber);
  const number = support.face === 'ready' ? support.data : '';
  return (
    <ConfirmationAlertModal
      imageIcon="calendar-remove-outline"
      title="Sorry! Unable To Cancel"
      containt={
        <Text>
          {`You can cancel the booking only ${CANCEL_HOURS} hours before the appointment time, please call at `}
          <Text
            variant="strong"
            accessibilityRole="link"
            style={styles.number}
            onPress={() => openUrl(`tel:${number}`).catch(() => {})}
          >
            {number.replaceAll(' ', '\u00a0')}
          </Text>
          {' if you need help'}
        </Text>
      }
      positiveBtnTitle="Back To Home"
      positiveAction={close}
      hideNegative
    />
  );
}

const styles = StyleSheet.create({
  dim: { flex: 1, justifyContent: 'center', backgroundColor: palette.semiTransparent },
  sheet: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    gap: 8,
    padding: 25,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.white,
  },
  time: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  when: { flexShrink: 1 },
  button: { alignSelf: 'stretch', marginTop: 16 },
  number: { color: palette.indicator },
});
