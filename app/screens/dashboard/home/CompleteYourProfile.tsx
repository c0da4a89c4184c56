import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { DoctorArt } from '@/assets/art/DoctorArt';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { openRoute } from '@/core/navigation/navigate';
import { setUserData, UserData } from '@/core/session/userData';
import { palette, typography } from '@/core/theme';
import type { Home, HomeState } from './Home';

/** Leads a doctor in onboarding to what is still missing. */
export function CompleteYourProfile({ home, state }: { home: Home; state: HomeState }) {
  const link = state.doctorProfileInfo.doctor_onboard_link;
  // Other screens offer the same; the record may have been replaced since the last drawing.
  useEffect(() => {
    const isKnown = UserData.onBoardApplicationUrl === link && UserData.isPartial;
    if (!isKnown) setUserData({ ...UserData, onBoardApplicationUrl: link, isPartial: true });
  });
  return (
    <View style={styles.strip}>
      <View style={styles.art}>
        <DoctorArt width={64} height={80} />
      </View>
      <Text style={styles.text}>Complete your profile to get full access to Noverra.</Text>
      <Button
        title="Complete Now"
        style={styles.button}
        textStyle={styles.label}
        onPress={() =>
          openRoute(home.navigation, 'DoctorOnBoardingWebViewScreen', {
            onBoardApplicationUrl: link,
          })
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    minHeight: 80,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingRight: 16,
    overflow: 'hidden',
    backgroundColor: palette.NVRPaleIvory,
  },
  art: { alignSelf: 'flex-end' },
  text: { flex: 1, paddingVertical: 8, lineHeight: 18, fontFamily: typography.secondary },
  button: { height: 36, paddingHorizontal: 14 },
  label: { fontSize: 14 },
});
