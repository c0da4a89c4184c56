import { StyleSheet } from 'react-native';
import { Text } from '@/components/Text';
import { camalize } from '@/core/text';
import { typography } from '@/core/theme';
import { getDayOfWeekWithoutToday, getTime } from '@/core/time/times';
import type { CallKind } from '@/screens/appointments/activeCardRules';
import type { AlertDialogRecord } from '@/screens/appointments/listHelpers';
import type { AppointmentRecord } from '@/services/parsers';
import { dialogType } from '../dialogType';

/** What is asked before a call is ended, or joined long before or after its time. */
export function callQuestion(
  kind: CallKind,
  appointment: Partial<AppointmentRecord>,
): AlertDialogRecord {
  const buttons = { positiveBtnTitle: 'Yes', negativeBtnTitle: 'No', type: dialogType.activeCard };
  if (kind === 'endcall') {
    return {
      title: 'Are you sure you want to\nend this call?',
      containtConsult: 'Once ended, you cannot rejoin the call',
      ...buttons,
    };
  }
  const day = getDayOfWeekWithoutToday(appointment.appointment_start_date_time ?? '');
  return {
    imageIcon: 'video-outline',
    title: 'Start Consultation',
    containtConsult: (
      <Text style={styles.text}>
        {'Patient Name: '}
        <Text style={styles.strong}>{camalize(appointment.patient_name)}</Text>
        {' \n\nAppointment Scheduled Time : '}
        <Text style={styles.strong}>{`\n${getTime(appointment.start_time)} on ${day}`}</Text>
        {'\n\n You can put the call on hold and rejoin later if you feel the need during the '}
        {'consultation. '}
      </Text>
    ),
    ...buttons,
  };
}

const styles = StyleSheet.create({
  text: { fontSize: 16 },
  strong: { fontSize: 16, fontFamily: typography.secondary },
});
