import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { FailedLine } from '@/components/lists/FailedLine';
import { Loaded } from '@/components/lists/Loaded';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { useLoaded } from '@/core/requests/useLoaded';
import { AppStore } from '@/core/store/store';
import { palette, typography } from '@/core/theme';
import { dateFormat } from '@/core/time/dates';
import { getTotalAppointmentBooked } from '@/services/practice';
import type { DoctorAccount } from '../../doctorAccount';

interface Props {
  account: DoctorAccount;
  onClose: () => void;
}

/** How many patients are booked with one account on the chosen day. */
export function BookedCount({ account: { doctor_id }, onClose }: Props) {
  const { screenHeight } = useWindowSize();
  const count = useLoaded([doctor_id], async (need) => {
    const reply = await need(() => getTotalAppointmentBooked(countQuery(doctor_id)), {
      accept: ({ statusCode, data }) =>
        Number(statusCode) === 200 && data?.total_appointments != null,
    });
    return String(reply.data.total_appointments);
  });

  return (
    <DynamicCrossModal
      accessibilityLabel="Booked appointments"
      hideNotch
      subContainerStyle={{ maxHeight: screenHeight / 3 }}
      onClose={onClose}
      onRequestClose={onClose}
    >
      <View style={styles.box}>
        <Loaded
          load={count}
          loading={<ActivityIndicator color={palette.primary} accessibilityLabel="Loading" />}
          failed={
            <FailedLine text="The appointments could not be counted" onRetry={count.reload} />
          }
        >
          {(booked) => (
            <Text style={styles.text}>
              <Text style={styles.count}>{booked}</Text>
              {' Appointments Booked'}
            </Text>
          )}
        </Loaded>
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
  box: { minHeight: 60, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 16 },
  count: { fontSize: 16, fontFamily: typography.secondary },
});
