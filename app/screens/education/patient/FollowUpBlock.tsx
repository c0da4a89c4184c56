/*
 * Lists the doctors with whom a patient can book a follow-up, with a button for each. A press has
 * the server verify the doctor's short code, builds a profile from the reply and opens the
 * doctor's page with it. No state is kept here: the doctors come from the caller, and the result
 * leaves through the booking journey and the route's params.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { afterLast } from '@/components/documents/fileRecord';
import { Text, textStyle } from '@/components/Text';
import { usePageSides } from '@/components/usePageSides';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { ask } from '@/core/requests/ask';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { setDoctorProfileParams } from '@/screens/booking/journey';
import { profileOf } from '@/screens/booking/records';
import { bookAppointmentVerify } from '@/services/booking';
import { PersonAvatar } from '../parts/Avatars';
import { doctorTitle } from '../posts/postRules';
import type { FollowUpDoctorRecord } from '../records';

async function navigateForFollowup(navigation: AppNavigation, slug_url: string): Promise<void> {
  Keyboard.dismiss();
  // The server is asked by short code, which is the last part of the slug. A missing slug is
  // replaced by an empty string first, so there is text to cut.
  const body = { doctor_url_short_code: afterLast(slug_url ?? '', '/') };
  const answer = await ask(() => bookAppointmentVerify(body), { loader: 'busy' });
  // The patient may have gone to another page during the request. Opening the profile then would
  // pull them away from it, so a late answer is dropped just as a failed one is.
  if (!answer.ok || !navigation.isFocused()) return;
  const doctorProfile = profileOf(answer.reply);
  // Stays undefined when the profile has no alternate numbers or the list is empty.
  const alternateNumber = doctorProfile.alternate_numbers?.[0]?.phone_no;
  const params = { doctorProfile, proceedFollowUp: false, alternateNumber };
  // Set before the route opens, so that the journey already holds the same params when the
  // doctor's page is first drawn.
  setDoctorProfileParams(params);
  openRoute(navigation, 'DoctorProfile', params);
}

interface Props {
  /**
   * `slug_url` has to differ from doctor to doctor, as it is the key of the row as well as the
   * source of the short code.
   */
  doctors: FollowUpDoctorRecord[];
  navigation: AppNavigation;
}

export function FollowUpBlock({ doctors, navigation }: Props) {
  // Read before the early return below, because hooks must run in the same order on every draw,
  // with or without doctors.
  const marginHorizontal = usePageSides().paddingHorizontal;
  if (doctors.length === 0) return null;
  return (
    <Card style={[styles.card, { marginHorizontal }]}>
      <Text variant="secondary" accessibilityRole="header">
        Follow-up with your Doctors
      </Text>
      {doctors.map((doctor) => (
        <View key={doctor.slug_url} style={styles.row}>
          <PersonAvatar
            size={45}
            name={doctor.user_full_name}
            picture={doctor.profile_picture_presigned_url?.[0]}
            color={palette.primary}
          />
          <View style={styles.words}>
            <Text variant="strong" numberOfLines={2}>
              {doctorTitle(doctor.user_full_name)}
            </Text>
            <Text variant="caption">{camalize(doctor.speciality)}</Text>
          </View>
          <Button
            variant="secondary"
            title="Book Follow-up"
            accessibilityLabel={`Book Follow-up with ${doctorTitle(doctor.user_full_name)}`}
            style={styles.book}
            textStyle={textStyle('action', styles.label)}
            onPress={() => navigateForFollowup(navigation, doctor.slug_url)}
          />
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 16, gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
  words: { flex: 1 },
  book: { height: 36, paddingHorizontal: 10 },
  label: { color: palette.navyTwo },
});
