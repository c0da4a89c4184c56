import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { fieldTouches } from '@/platform/touchWhileTyping';
import { Headed, StepCard } from '../booking/parts';
import { useBooking } from '../booking/state';

/** What the picked patient has booked already, so that nobody books it twice. */
export function FutureAppointments() {
  const appointments = useBooking((booking) => booking.upcomingAppointments);
  const { name, patient_account_id } = useBooking((booking) => booking.patientDetails);
  if (appointments.length === 0 || !patient_account_id) return null;
  return (
    <StepCard>
      <Headed heading="Future Appointments">
        <Text variant="strong" style={styles.band} text={name} />
        <ScrollView nestedScrollEnabled style={styles.list}>
          {/* A touch that the page took would scroll the page. */}
          <View {...fieldTouches} style={styles.rows}>
            {appointments.map(({ date, month, time, consultation_type }, index) => (
              <View key={index} accessible style={styles.row}>
                <View style={styles.day}>
                  <Text variant="button" style={styles.ink} text={date} />
                  <Text variant="action" style={styles.ink} text={month} />
                </View>
                <View style={styles.facts}>
                  <View style={styles.line}>
                    <Text variant="caption" text="Consultation Type" />
                    <Text variant="action" text={time} />
                  </View>
                  <Text variant="secondary" text={consultation_type} />
                </View>
              </View>
            ))}
          </View>
        </ScrollView>
      </Headed>
    </StepCard>
  );
}

const styles = StyleSheet.create({
  band: {
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: palette.warmGrey9,
  },
  list: { maxHeight: 190 },
  rows: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  day: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: palette.lightPrimary1,
  },
  ink: { color: palette.navyTwo },
  facts: { flex: 1 },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
});
