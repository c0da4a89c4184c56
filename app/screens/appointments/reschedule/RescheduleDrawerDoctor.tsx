import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { CrossButton } from '@/components/modals/CrossButton';
import { Toast } from '@/components/notices/Toast';
import { Text } from '@/components/Text';
import { useBackButton } from '@/components/useBackButton';
import { useInsets } from '@/components/useInsets';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { type ToastHandle, ToastRef } from '@/core/notices/toast';
import { type Answer, ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import { camalize } from '@/core/text';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { autoReschedule } from '@/services/appointments';
import type { KnownAppointment } from '../knownAppointment';
import {
  autoRescheduleBody,
  presentSlotText,
  proposalText,
  slotScreenParams,
} from './rescheduleRules';

export interface RescheduleProps {
  appointment: KnownAppointment;
  navigation: AppNavigation;
  /** Asks the owner to remove the sheet. */
  closeInitiateReschedule: () => void;
  /** Called after a move: the first says so, the second refreshes what the owner shows. */
  rescheduleMessageDoctor: () => void;
  navigateTo: () => void;
}

/** Moves an appointment to the next free slot, or leads to all others. Its owner holds the window. */
export function RescheduleDrawerDoctor(props: RescheduleProps) {
  const { closeInitiateReschedule } = props;
  const { bottom } = useInsets();
  const clinic = useAppSelector((state) => state.ClinicModuleReducer);
  const [nextSlotDateAndTime, setNextSlotDateAndTime] = useState('');
  const [isAsking, setIsAsking] = useState(true);
  const [appointment] = useState(props.appointment);
  const toast = useRef<ToastHandle>(null);

  const hitAutoRescheduleApi = async (isConfirmed: boolean) => {
    const body = autoRescheduleBody(appointment, UserData, clinic, isConfirmed);
    const answer = await ask(() => autoReschedule(body, 'clinic_id' in body), {
      loader: 'busy',
      say: false,
    });
    if (!answer.ok) sayFailure(answer, toast.current);
    return answer;
  };

  const yesBttnPressed = () => {
    closeInitiateReschedule();
    props.rescheduleMessageDoctor();
    props.navigateTo();
  };
  const moveToProposed = async () => {
    closeInitiateReschedule();
    const { ok } = await hitAutoRescheduleApi(true);
    if (ok) yesBttnPressed();
  };
  const chooseSlot = () => {
    closeInitiateReschedule();
    openRoute(props.navigation, 'RescheduleAppointmentScreen', {
      ...slotScreenParams(appointment, UserData, clinic),
      yesBttnPressed,
    });
  };

  const propose = async () => {
    const answer = await hitAutoRescheduleApi(false);
    if (answer.ok) setNextSlotDateAndTime(proposalText(answer.reply));
    setIsAsking(false);
  };
  const proposeOnce = useRef(propose);
  useEffect(() => void proposeOnce.current(), []);
  useBackButton(() => {
    closeInitiateReschedule();
    return true;
  });

  return (
    <View style={styles.window}>
      <Pressable
        accessible={false}
        focusable={false}
        aria-hidden
        style={styles.dim}
        onPress={closeInitiateReschedule}
      />
      <Appear from="below" style={styles.column}>
        <CrossButton onPress={closeInitiateReschedule} />
        <ScrollView
          style={styles.panel}
          contentContainerStyle={[styles.content, { paddingBottom: 24 + bottom }]}
        >
          <Text accessibilityRole="header" style={styles.title}>
            Reschedule Appointment
          </Text>
          <Patient name={appointment.patient_name ?? ''} />
          <View style={styles.line}>
            <Icon name="clock-outline" size={20} />
            <Text style={styles.slot}>{presentSlotText(appointment)}</Text>
          </View>
          <View style={styles.box}>
            <Text style={styles.question}>
              {'Do you want to reschedule this appointment to your next available slot for '}
              {appointment.consult?.consultation_type && (
                <Text style={styles.strong}>{`${appointment.consult.consultation_type} `}</Text>
              )}
              {'at '}
              <Text style={styles.strong}>
                {nextSlotDateAndTime || ' Reschedule Not Available'}
              </Text>
            </Text>
          </View>
          <Button
            title="Reschedule to Next Available Slot"
            disabled={!nextSlotDateAndTime}
            loading={isAsking}
            onPress={moveToProposed}
          />
          <Button
            variant="secondary"
            title="Reschedule to Any Other Slot"
            style={styles.other}
            textStyle={styles.otherLabel}
            onPress={chooseSlot}
          />
        </ScrollView>
      </Appear>
      <Toast ref={toast} />
    </View>
  );
}

/** A refusal has its reason. Without an answer, the sheet's toast says so, or the root's once it closed. */
function sayFailure({ reply, message }: Answer, toast: ToastHandle | null): void {
  if (reply) showSnackBar(reply.message || reply.message2 || message, palette.lightRed);
  else (toast ?? ToastRef)?.show('cannot be rescheduled ');
}

const Patient = ({ name }: { name: string }) => (
  <View style={styles.line}>
    <View style={styles.circle}>
      <Text style={styles.initial}>{name.charAt(0).toUpperCase()}</Text>
    </View>
    <View style={styles.patient}>
      <Text style={styles.caption}>PATIENT NAME</Text>
      <Text numberOfLines={1} style={styles.name}>
        {camalize(name)}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'flex-end' },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: palette.semiTransparent1 },
  column: { maxHeight: '100%', pointerEvents: 'box-none' },
  panel: {
    flexGrow: 0,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.white,
  },
  content: { padding: 25 },
  title: { marginBottom: 16, fontSize: 20, fontFamily: typography.secondary },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 12 },
  circle: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: palette.navyTwo,
  },
  initial: { fontSize: 17, fontFamily: typography.secondary, color: palette.white },
  patient: { flex: 1 },
  caption: { fontSize: 12, color: palette.brownishGrey },
  name: { fontSize: 17, fontFamily: typography.secondary },
  slot: { flex: 1 },
  box: { marginBottom: 20, padding: 16, borderRadius: 8, backgroundColor: palette.warmGrey9 },
  question: { fontSize: 15 },
  strong: { fontFamily: typography.secondary },
  other: { marginTop: 12, borderWidth: 1, borderColor: palette.warmGrey12 },
  otherLabel: { color: palette.primary },
});
