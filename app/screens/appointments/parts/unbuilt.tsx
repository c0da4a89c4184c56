import { StyleSheet } from 'react-native';
import { DynamicCrossModal } from '../../../components/DynamicCrossModal';
import { Text } from '../../../components/Text';
import type { AppNavigation } from '../../../core/navigate';
import type { AppointmentCardModel } from '../cardModel/types';

/** Sheets that cards already open and that are yet to be built. Each says so. */

export interface ViewDetailsProps {
  appointment: Record<string, any>;
  bottomDraweCollapsed: (isOpen?: boolean) => void;
  fromAppointmentHistory?: boolean;
  isEditUHIDPress?: boolean;
}

export interface RescheduleProps {
  appointment: AppointmentCardModel;
  navigation: AppNavigation;
  closeInitiateReschedule: () => void;
  rescheduleMessageDoctor: () => void;
  navigateTo: () => void;
}

export interface AppointmentFiltersProps {
  isFromMyPatientDetails: boolean;
  close: () => void;
  isAll: boolean;
  isUpcoming: boolean;
  filters: Record<string, any>;
  selAppointmentTypeIndex: number;
  applyBttnPressed: (...choices: any[]) => void;
  resetAllPressed: () => void;
  allProcedures: any[];
}

export const ViewDetailsBottomDrawer = ({ bottomDraweCollapsed }: ViewDetailsProps) => (
  <Unbuilt name="Appointment details" onClose={() => bottomDraweCollapsed(false)} />
);

export const RescheduleDrawerDoctor = ({ closeInitiateReschedule }: RescheduleProps) => (
  <Unbuilt name="Reschedule Appointment" onClose={closeInitiateReschedule} />
);

export const FilterAppointmentsModal = ({ close }: AppointmentFiltersProps) => (
  <Unbuilt name="Filters" onClose={close} />
);

function Unbuilt({ name, onClose }: { name: string; onClose: () => void }) {
  return (
    <DynamicCrossModal onClose={onClose} onRequestClose={onClose}>
      <Text style={styles.text}>{`${name}: not built yet`}</Text>
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({ text: { fontSize: 16 } });
