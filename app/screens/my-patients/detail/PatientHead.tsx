import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { getConsultationType, kindWithLabel } from '@/core/records/consultationLabels';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { getTime, week_days_full } from '@/core/time/times';
import { dayText, kindText } from '../list/cardTexts';
import { Initials } from '../parts/Initials';
import type { PatientAccountDetails } from '../records';

/** Who the patient is, and when they come next. */
export function PatientHead({ record }: { record: PatientAccountDetails }) {
  const { patient_name, patient_phone, upcoming_appointment: next } = record;
  const { appointment_date: date, start_time, end_time } = next;
  return (
    <View style={styles.head}>
      <View style={styles.row}>
        <Initials letters={patient_name.trim().charAt(0)} size={56} />
        <View style={styles.texts}>
          <Text variant="header" numberOfLines={1} text={camalize(patient_name)} />
          <Text text={patient_phone} style={styles.dim} />
        </View>
      </View>
      <View style={[styles.row, styles.box, !date && styles.none]}>
        <Icon name="calendar-clock-outline" color={date ? palette.navyTwo : palette.brownishGrey} />
        {date ? (
          <View style={styles.texts}>
            <Text variant="caption" text="Upcoming Appointment" />
            <Text variant="strong">
              {`${dayText(date, week_days_full)}, ${getTime(start_time)} - ${getTime(end_time)}`}
            </Text>
            <Text>{kindText(kindWithLabel(next.appointment_type, getConsultationType(next)))}</Text>
          </View>
        ) : (
          <Text text="No Upcoming Appointment" style={styles.dim} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { gap: 12, padding: 16, paddingBottom: 8, backgroundColor: palette.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1 },
  dim: { color: palette.brownishGrey },
  box: { padding: 12, borderRadius: 8, backgroundColor: palette.lightPrimary1 },
  none: { backgroundColor: palette.warmGrey9 },
});
