import { StyleSheet, View } from 'react-native';
import { SelectDoctorArt } from '@/assets/art/SelectDoctorArt';
import { Button } from '@/components/Button';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { useOneAtATime } from '@/core/useOneAtATime';
import { searchDoctorName } from '@/services/booking';
import { clearPatientBookingJourneyData, setDoctorProfileParams } from './journey';
import { Panel } from './parts/Page';
import { AutoFillDoctorDetails } from './search/AutoFillDoctorDetails';
import { findDoctor } from './search/findDoctor';
import { useDoctorEntry } from './search/useDoctorEntry';

/** Where a signed-in patient begins a booking, with a doctor's link or name. */
export function BookAppointmentFromUrl({
  navigation,
  route,
}: ScreenProps<'BookAppointmentFromSlug'>) {
  const { entry, paste, fieldProps } = useDoctorEntry(searchDoctorName);
  const { isTablet } = useWindowSize();
  useOnChange([], clearPatientBookingJourneyData);

  const once = useOneAtATime();
  const bookNow = () =>
    once(async () => {
      const doctorProfile = await findDoctor(entry, 'busy');
      if (!navigation.isFocused()) return;
      if (typeof doctorProfile === 'string') return showSnackBar(doctorProfile, palette.red2);
      const alternateNumber = doctorProfile.alternate_numbers?.[0]?.phone_no;
      const params = { doctorProfile, proceedFollowUp: false, alternateNumber };
      setDoctorProfileParams(params);
      openRoute(navigation, 'DoctorProfile', params);
    });

  return (
    <Screen variant="scroll" showMenu isPatient currrentScene={route.name} onNavigate={navigation}>
      <UniversalNavigationHeader title="Book Appointment" hideBack />
      <View style={[styles.content, isTablet && styles.wide]}>
        <Panel>
          <View style={styles.picture}>
            <SelectDoctorArt width={250} height={120} />
          </View>
          <Text>Copy paste the link or search below to book an appointment</Text>
          <AutoFillDoctorDetails {...fieldProps} />
          <View style={styles.buttons}>
            <Button variant="secondary" title="Paste URL" style={styles.button} onPress={paste} />
            <Button
              title="Book Now"
              disabled={entry.url === ''}
              style={styles.button}
              onPress={bookNow}
            />
          </View>
        </Panel>
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { padding: 16, paddingBottom: 100 },
  wide: { paddingHorizontal: 24 },
  picture: { alignItems: 'center' },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1 },
});
