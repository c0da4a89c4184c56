import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { editErx } from '@/screens/prescription-older/opening';
import { downloadFileFromUrl, printPrescription, sharePrescription } from '../prescriptionFile';
import type { FileAppointment, FilePlace, PrescriptionFileItem } from './types';

export interface FileActionProps extends FilePlace {
  callBackAfterShare?: () => void;
  /** Opens a prescription of the clinic in the sections' editor. */
  isEditCallBack?: (
    isNew: false,
    appointmentId: string,
    appointment: FileAppointment,
    isFromMyPatientsDetail: boolean,
  ) => void;
}

interface Props extends FileActionProps {
  selectedItem: PrescriptionFileItem;
  dimissMenu?: () => void;
}

/** What can be done with one prescription file. */
export function PrescriptionMenuStatic({
  selectedItem: item,
  navigation,
  appointment,
  isFromMyPatientsDetail = false,
  callBackAfterShare,
  isEditCallBack,
  dimissMenu,
}: Props) {
  const place = { navigation, appointment, isFromMyPatientsDetail };
  const edit = () => {
    const kind = String(appointment?.consult?.consultation_type).toLowerCase();
    if (isEditCallBack && appointment && kind === 'in-clinic') {
      isEditCallBack(false, String(item.appointment_id ?? ''), appointment, isFromMyPatientsDetail);
    } else {
      void editErx(item, navigation, appointment, isFromMyPatientsDetail);
    }
  };
  const entry = (title: string, icon: IconName, action: () => void, isLast = false) => (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      style={({ pressed }) => [styles.entry, !isLast && styles.divided, pressed && styles.pressed]}
      onPress={() => {
        dimissMenu?.();
        action();
      }}
    >
      <Icon name={icon} size={16} />
      <Text variant="button" style={styles.title}>
        {title}
      </Text>
    </Pressable>
  );
  return (
    <View>
      {item.isEdit && entry('Edit', 'pencil-outline', edit)}
      {!item.isPrint && entry('Print', 'printer-outline', () => printPrescription(item, place))}
      {entry('Download', 'download-outline', () => downloadFileFromUrl(item, place))}
      {entry(
        'Share',
        'share-variant-outline',
        () => sharePrescription(item, callBackAfterShare, place),
        true,
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { height: 56, flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 25 },
  divided: { borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  pressed: { opacity: 0.6 },
  title: { color: palette.primary },
});
