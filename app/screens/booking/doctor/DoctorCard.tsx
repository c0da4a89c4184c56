import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { getFormattedDateFromDateStr } from '@/core/time/dates';
import { getTimePlusDuration } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import { DoctorLine, regNo } from '../parts/DoctorLine';
import { Panel } from '../parts/Page';
import type { BookingDoctor, PastCheckupAppointment } from '../records';

const VERIFIED = 'NVR Registration Verified';

interface Props {
  doctor: BookingDoctor;
  /** The note that says whether the registration was checked is open. */
  isVarified: boolean;
  onToggleNote: () => void;
  onViewDetails: () => void;
}

export function DoctorCard({ doctor, isVarified, onToggleNote, onViewDetails }: Props) {
  const isChecked = doctor.approval_status === VERIFIED;
  return (
    <Panel style={styles.card}>
      <DoctorLine doctor={doctor} size={40}>
        <Text variant="card">{doctor.display_name}</Text>
        <View style={styles.row}>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={isChecked ? 'Registration verified' : 'Registration not verified'}
            aria-expanded={isVarified}
            hitSlop={13}
            onPress={onToggleNote}
          >
            <Icon
              name={isChecked ? 'check-decagram' : 'alert-decagram-outline'}
              size={18}
              color={isChecked ? palette.green1 : palette.brownishGrey}
            />
          </Pressable>
          <Text variant="caption" style={styles.rest}>
            {regNo(doctor)}
          </Text>
        </View>
        {isVarified ? (
          <Text variant="action" accessibilityLiveRegion="polite" style={styles.note}>
            {doctor.approval_status}
          </Text>
        ) : (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="View Details"
            hitSlop={{ bottom: 20, right: 20 }}
            style={styles.link}
            onPress={onViewDetails}
          >
            <Text variant="strong" style={styles.linkText}>
              View Details
            </Text>
          </Pressable>
        )}
      </DoctorLine>
    </Panel>
  );
}

/** The doctor, and the visit that is followed up. */
export function PastCheckupCard(props: { doctor: BookingDoctor; past: PastCheckupAppointment }) {
  const { appointment_date, appointment_start_date_time, appointment_start_time } = props.past;
  const time = getTimePlusDuration(
    appointment_start_date_time ?? '',
    appointment_start_time ?? '',
    undefined,
    true,
  );
  const date = appointment_date && getFormattedDateFromDateStr(appointment_date);
  return (
    <Panel>
      <DoctorLine doctor={props.doctor} size={40} />
      <View style={styles.checkup}>
        <Icon name="calendar-check-outline" />
        <View style={styles.rest}>
          <Text variant="caption">PREVIOUS CHECKUP</Text>
          <Text variant="strong">{[date, time.toUpperCase()].filter(Boolean).join(' || ')}</Text>
        </View>
      </View>
    </Panel>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 12, paddingBottom: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  rest: { flex: 1 },
  link: { alignSelf: 'flex-start', paddingTop: 4 },
  linkText: { color: palette.navyTwo, textDecorationLine: 'underline' },
  note: {
    alignSelf: 'flex-start',
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 4,
    color: palette.white,
    backgroundColor: palette.navyTwo,
  },
  checkup: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: palette.lightPrimary1,
  },
});
