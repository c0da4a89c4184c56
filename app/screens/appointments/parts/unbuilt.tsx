import { StyleSheet } from 'react-native';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';

/** What is opened already and yet to be built. It says so. */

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
