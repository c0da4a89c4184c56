import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { Button } from '@/components/Button';
import { Fact } from '@/components/Fact';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { getInitials } from '@/core/text';
import { palette } from '@/core/theme';
import { getFormattedDateFromDateStr } from '@/core/time/dates';
import { getTime } from '@/core/time/times';
import { capitalised } from '../call/names';
import type { CallAppointment } from '../params';
import { FormPage } from '../parts/FormPage';

interface Props {
  appointment: CallAppointment;
  reschedule: () => void;
  goOn: () => void;
}

export function OverlapWarning({ appointment, reschedule, goOn }: Props) {
  const { patient_name, appointment_date, start_time, end_time } = appointment;
  const day = getFormattedDateFromDateStr(appointment_date ?? '');
  return (
    <FormPage>
      <View style={styles.row}>
        <Icon name="alert-circle-outline" color={palette.red2} />
        <Text variant="title" accessibilityRole="header" style={styles.warning}>
          Appointment Scheduled
        </Text>
      </View>
      <Text>Your instant consultation is overlapping with the below scheduled appointment</Text>
      <View style={styles.box}>
        <View style={styles.row}>
          <AvatarImage
            size={48}
            fontSize={17}
            initials={getInitials(patient_name)}
            backgroundColor={palette.navyTwo}
          />
          <Fact
            isStrong
            caption="PATIENT NAME"
            value={capitalised(patient_name)}
            style={styles.rest}
          />
        </View>
        <View style={styles.row}>
          <Icon name="clock-outline" size={20} />
          <Text variant="strong" style={styles.rest}>
            {`${day}, ${getTime(start_time)} - ${getTime(end_time)}`}
          </Text>
        </View>
      </View>
      <View style={styles.buttons}>
        <Button title="Reschedule Appointment" onPress={reschedule} />
        <Button variant="secondary" title="Okay, Continue" onPress={goOn} />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  rest: { flex: 1 },
  warning: { color: palette.red2 },
  box: { gap: 16, padding: 16, borderRadius: 12, backgroundColor: palette.lightPrimary1 },
  buttons: { gap: 8, marginTop: 8 },
});
