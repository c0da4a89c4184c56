import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { TextInputWithLeftRightView } from '@/components/views';
import { doctorSlug } from '@/core/links/classify';
import { dropLink } from '@/core/links/dropLink';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { ToastRef } from '@/core/notices/toast';
import { palette, typography } from '@/core/theme';
import { addToDoctorProfileParams } from '@/screens/booking/journey';
import { profileOf } from '@/screens/booking/records';
import { bookAppointmentVerify } from '@/services/booking';
import { env } from '@/services/settings';
import { codeOf, request } from '../request';
import { useWhileBusy } from '../whileBusy';
import { column } from './column';

/** Where every doctor link begins. */
const prefix = `${env.url}doctor/`;

/** Lets a patient book with the doctor whose link they hold, before any login. */
export function BookFromLink({ navigation }: { navigation: AppNavigation }) {
  const [text, setText] = useState('');
  const whileBusy = useWhileBusy();

  async function bookNowBttnPress() {
    Keyboard.dismiss();
    const link = text.trim();
    if (link === '' || link === prefix) {
      ToastRef?.show('Please enter the valid url or doctor name');
      return;
    }
    const doctor_url_short_code = doctorSlug(link);
    await whileBusy(async () => {
      const profile = await request(() => bookAppointmentVerify({ doctor_url_short_code }));
      if (!profile) return;
      if (codeOf(profile) !== 200) {
        const isLink = link.toLowerCase().includes('https');
        ToastRef?.show(
          isLink ? 'Please input the valid URL' : 'Sorry! We couldn’t find the doctor you entered.',
        );
        return;
      }
      // This booking takes the place of the one whose link may have led here.
      dropLink();
      const doctorProfile = profileOf(profile);
      addToDoctorProfileParams({ doctorProfile });
      openRoute(navigation, 'DoctorProfile', { doctorProfile, proceedFollowUp: false });
    });
  }

  return (
    <View style={styles.panel}>
      <View style={column}>
        <Text accessibilityRole="header" style={styles.title}>
          Book an Appointment
        </Text>
        <Text style={styles.text}>Copy paste the link shared by your doctor</Text>
        <TextInputWithLeftRightView
          value={text}
          onChangeText={setText}
          placeholder={prefix}
          containerStyle={styles.field}
          textInputProps={{
            accessibilityLabel: 'Link of your doctor',
            autoCapitalize: 'none',
            autoCorrect: false,
            onFocus: () => {
              if (text.trim() === '') setText(prefix);
            },
          }}
        />
        <Button
          variant="secondary"
          title="Book Now"
          style={styles.button}
          onPress={bookNowBttnPress}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { flexGrow: 1, paddingVertical: 24, backgroundColor: palette.warmGrey9 },
  title: { fontFamily: typography.secondary, fontSize: 17, color: palette.navyTwo },
  text: { marginTop: 4, color: palette.brownishGrey },
  field: { borderColor: palette.warmGrey12, backgroundColor: palette.white },
  button: { marginTop: 16 },
});
