import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/hooks';
import { AppointmentCard, type AppointmentCardProps } from './parts/AppointmentCard';

/** One card of the list with the page around it. */
export const AppointmentRow = memo(function AppointmentRow(props: AppointmentCardProps) {
  const isTablet = useAppSelector((state) => state.DeviceInfoReducer.isTablet);
  return (
    <View style={[styles.row, isTablet && styles.tabletRow]}>
      <AppointmentCard {...props} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { paddingBottom: 20, paddingHorizontal: 16 },
  tabletRow: { paddingHorizontal: 24 },
});
