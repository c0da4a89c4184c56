import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Toast } from '@/components/notices/Toast';
import { Text } from '@/components/Text';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import type { ToastHandle } from '@/core/notices/toast';
import { palette } from '@/core/theme';
import { useOneAtATime } from '@/core/useOneAtATime';
import { searchDoctorNameWithoutAut } from '@/services/booking';
import { addToDoctorProfileParams } from '../journey';
import { AutoFillDoctorDetails } from './AutoFillDoctorDetails';
import { findDoctor } from './findDoctor';
import { useDoctorEntry } from './useDoctorEntry';

interface Props {
  navigation: AppNavigation;
  isOpen: boolean;
  onClose: () => void;
}

/** Takes a doctor's link, or finds the doctor by name, and leads to the doctor's page. */
export function DoctorLinkSheet({ navigation, isOpen, onClose }: Props) {
  const { entry, empty, paste, fieldProps } = useDoctorEntry(
    searchDoctorNameWithoutAut,
    (text) => !text.includes('http'),
  );
  const toast = useRef<ToastHandle>(null);

  function close() {
    onClose();
    empty();
  }

  const once = useOneAtATime();
  const bookNow = () =>
    once(async () => {
      if (entry.url.trim() === '' && entry.slug_url.trim() === '') {
        return toast.current?.show('Please enter the valid url or doctor name');
      }
      const doctorProfile = await findDoctor(entry);
      if (typeof doctorProfile === 'string') return toast.current?.show(doctorProfile);
      addToDoctorProfileParams({ doctorProfile });
      close();
      openRoute(navigation, 'DoctorProfile', { doctorProfile, proceedFollowUp: false });
    });

  return (
    <DynamicCrossModal
      isModalwithCloseButton={isOpen}
      onClose={close}
      onRequestClose={close}
      subContainerStyle={styles.sheet}
    >
      <View pointerEvents="none" style={styles.toastArea}>
        <Toast ref={toast} />
      </View>
      <Text variant="title" accessibilityRole="header">
        Book Appointment
      </Text>
      <Text style={styles.text}>Copy paste the link or search below to book an appointment</Text>
      <AutoFillDoctorDetails {...fieldProps} />
      <View style={styles.buttons}>
        <Button variant="secondary" title="Paste" style={styles.button} onPress={paste} />
        <Button title="Book Now" style={styles.button} onPress={bookNow} />
      </View>
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  sheet: { minHeight: 400 },
  /** A toast stands 150 above the end of what holds it: here, at the top of the sheet. */
  toastArea: { position: 'absolute', top: 0, left: 0, right: 0, height: 210, zIndex: 1 },
  text: { marginTop: 6, marginBottom: 16, color: palette.brownishGrey },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 20 },
  button: { flex: 1 },
});
