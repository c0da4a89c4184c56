import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/Badge';
import { Button, type ButtonProps } from '@/components/Button';
import { Card } from '@/components/Card';
import { Text } from '@/components/Text';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import type { AppointmentRecord } from '@/services/parsers';
import type { CallKind } from './activeCardRules';
import { ActiveCardLine } from './parts/ActiveCardLine';
import { ActiveCardPatient } from './parts/ActiveCardPatient';

interface Props {
  appointment?: Partial<AppointmentRecord>;
  /** Told what the doctor wants; the home screen carries it out. */
  navigateToCall?: (kind: CallKind) => void;
  callMaskclick?: () => void;
}

/** The doctor's consultation that is running or about to start. It folds into one line. */
export function ActiveCard({
  appointment = {},
  navigateToCall = emptyFunction,
  callMaskclick = emptyFunction,
}: Props) {
  const [isOpen, setIsOpen] = useState(true);
  const isInClinic = appointment.appointment_type?.toLowerCase() === 'in-clinic';
  const isRunning = Number(appointment.meeting_status) === 1;
  if (!isOpen) {
    return (
      <ActiveCardLine
        name={appointment.patient_name ?? ''}
        calls={isInClinic ? [] : isRunning ? ['rejoin', 'endcall'] : ['video', 'audio']}
        onCall={navigateToCall}
        onUnfold={() => setIsOpen(true)}
      />
    );
  }
  const call = (kind: CallKind, title: string, look?: ButtonProps) => (
    <Button
      title={title}
      style={styles.button}
      textStyle={styles.label}
      onPress={() => navigateToCall(kind)}
      {...look}
    />
  );
  return (
    <Card style={styles.card}>
      {isRunning && (
        <View style={styles.status}>
          <Text variant="secondary">Call Status</Text>
          <Badge text="In Progress" color={palette.green1} tint={palette.green2} />
        </View>
      )}
      <ActiveCardPatient
        appointment={appointment}
        onFold={() => setIsOpen(false)}
        onCallPatient={callMaskclick}
      />
      {!isInClinic && (
        <View style={styles.buttons}>
          {isRunning
            ? call('rejoin', 'Rejoin Call', { variant: 'secondary' })
            : call('video', 'Join Video', { icon: 'video-outline' })}
          {isRunning
            ? call('endcall', 'End Call')
            : call('audio', 'Join Audio', { variant: 'secondary', icon: 'phone-outline' })}
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: 16 },
  status: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: 12 },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 16 },
  button: { flex: 1, height: 44 },
  label: { fontSize: 15 },
});
