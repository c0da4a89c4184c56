import { useCallback, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { ask } from '@/core/requests/ask';
import { AppStore } from '@/core/store/store';
import { palette, typography } from '@/core/theme';
import { dateFormat } from '@/core/time/dates';
import { getTotalAppointmentBooked } from '@/services/practice';
import type { DoctorAccount } from '../doctorAccount';

interface Props {
  account: DoctorAccount;
  onClose: () => void;
}

/** How many patients are booked with one account on the chosen day. */
export function BookedCount({ account: { doctor_id }, onClose }: Props) {
  const { screenHeight } = useWindowSize();
  const [count, setCount] = useState<number | 'asked' | 'failed'>('asked');

  const load = useCallback(() => {
    let isShown = true;
    setCount('asked');
    ask(() => getTotalAppointmentBooked(countQuery(doctor_id)), { say: false }).then((answer) => {
      if (isShown) setCount((answer.ok && answer.reply.data?.total_appointments) ?? 'failed');
    });
    return () => {
      isShown = false;
    };
  }, [doctor_id]);
  useEffect(load, [load]);

  return (
    <DynamicCrossModal
      hideNotch
      subContainerStyle={{ maxHeight: screenHeight / 3 }}
      onClose={onClose}
      onRequestClose={onClose}
    >
      <View style={styles.box}>
        {count === 'asked' && (
          <ActivityIndicator color={palette.primary} accessibilityLabel="Loading" />
        )}
        {count === 'failed' && (
          <>
            <Text style={styles.text}>The appointments could not be counted</Text>
            <Button variant="link" title="Try Again" onPress={load} />
          </>
        )}
        {typeof count !== 'string' && (
          <Text style={styles.text}>
            <Text style={styles.count}>{String(count)}</Text>
            {' Appointments Booked'}
          </Text>
        )}
      </View>
    </DynamicCrossModal>
  );
}

function countQuery(doctor_id: string) {
  const { ClinicModuleReducer, DoctorApptReducer } = AppStore.getState();
  return {
    doctor_id,
    clinic_id: ClinicModuleReducer.selectedClinic.clinic_id,
    selected_date: dateFormat(DoctorApptReducer.selectedDate),
  };
}

const styles = StyleSheet.create({
  box: { minHeight: 60, alignItems: 'center', justifyContent: 'center', gap: 8 },
  text: { fontSize: 16 },
  count: { fontSize: 16, fontFamily: typography.secondary },
});
