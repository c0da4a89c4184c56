import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import { startOfDay } from '@/core/time/india';
import { BookConsultation } from '../BookConsultation';
import { openBooking } from '../openBooking';
import type { Home, HomeState } from './Home';
import { MarkDelay } from './laterParts';

/** What a doctor starts with a patient at the door, or with a train that is late. */
export function BookingButtons({ home, state }: { home: Home; state: HomeState }) {
  const selectedDate = useAppSelector((root) => root.DoctorApptReducer.selectedDate);
  const isTablet = useAppSelector((root) => root.DeviceInfoReducer.isTablet);
  const [isBooking, setIsBooking] = useState(false);
  /** Each press tries anew to open the sheet, whose code may not have come the last time. */
  const [delayPress, setDelayPress] = useState(0);
  const close = () => setIsBooking(false);
  const mayBeDelayed = !state.isOnVacation && selectedDate >= startOfDay(new Date());
  const profile = state.doctorProfileInfo;

  return (
    <View style={[styles.row, isTablet && styles.tabletRow]}>
      {mayBeDelayed && (
        <Button
          variant="secondary"
          title="Mark Delay"
          style={styles.button}
          textStyle={styles.label}
          onPress={() => setDelayPress((count) => count + 1)}
        />
      )}
      <Button
        title="Book Appointment"
        style={styles.button}
        textStyle={styles.label}
        onPress={() => setIsBooking(true)}
      />
      {/* Gone at once: while it faded, it would keep the focus from the screen that it opens. */}
      {isBooking && (
        <DynamicCrossModal onClose={close} onRequestClose={close}>
          <BookConsultation
            close={close}
            optionsPressed={(option) => {
              close();
              openBooking(
                option,
                home.navigation,
                profile,
                option === 0 ? {} : { isFromDoctorDashBoard: true },
              );
            }}
          />
        </DynamicCrossModal>
      )}
      {delayPress > 0 && (
        <MarkDelay
          key={delayPress}
          doctorObj={{ doctor_id: UserData.user_id, dr_name: UserData.full_name }}
          selectedDate={selectedDate}
          onRequestClose={() => setDelayPress(0)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingVertical: 12, paddingHorizontal: 16 },
  tabletRow: { paddingHorizontal: 24 },
  button: { flex: 1, height: 44, paddingHorizontal: 8 },
  label: { fontSize: 15 },
});
