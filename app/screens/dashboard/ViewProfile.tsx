import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Screen } from '@/components/Screen';
import { useWindowSize } from '@/components/useWindowSize';
import { type AppNavigation, openRoute, type ScreenProps } from '@/core/navigation/navigate';
import type { DoctorProfileInfo } from '@/core/records/doctorProfile';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { fetchDoctorMyProfile } from '@/services/practice';
import { BookConsultation } from './BookConsultation';
import { openBooking } from './openBooking';
import { BookingLinkRow } from './parts/BookingLinkRow';
import { ProfileFacts } from './parts/ProfileFacts';
import { ProfileNameCard } from './parts/ProfileNameCard';

interface Props {
  /** The profile to show where the view is part of another screen. */
  doctorProfileInfo?: DoctorProfileInfo;
  /** Part of the home's information tab. */
  isFromInfoTab?: boolean;
  /** The doctor's onboarding is unfinished: only what is known by then is shown. */
  isFromDoctorOnboard?: boolean;
  navProps?: AppNavigation;
  /** What the home loads again once the profile has been edited. */
  fetchAllDoctorsAgain?: () => void;
  navigation?: AppNavigation;
  route?: Pick<ScreenProps<'ViewProfileScreen'>['route'], 'params'>;
}

/** The signed-in doctor's own profile: a screen, and a part of the home. */
export function ViewProfile(props: Props) {
  const { isFromInfoTab = false, isFromDoctorOnboard = false, route } = props;
  const navigation = (props.navProps ?? props.navigation) as AppNavigation;
  const given = props.doctorProfileInfo ?? route?.params.doctorProfileInfo ?? {};
  const { isTablet } = useWindowSize();
  const [reloaded, setReloaded] = useState<DoctorProfileInfo>();
  const [isBooking, setIsBooking] = useState(false);
  const profile = isFromInfoTab ? given : (reloaded ?? given);

  const fetchDoctorProfileInfo = async () => {
    const call = () => fetchDoctorMyProfile({ doctor_id: UserData.user_id });
    const { reply } = await ask(call, { loader: 'busy', say: false });
    if (reply) setReloaded(reply.doctor_profile_info);
  };

  const updateProfileOnPress = () =>
    openRoute(navigation, 'UpdateProfileScreen', {
      doctorId: UserData.user_id,
      doctorProfile: profile,
      callDashboardFetch: () => {
        if (isFromInfoTab) {
          props.fetchAllDoctorsAgain?.();
        } else {
          route?.params.fetchAllDoctorsAgain?.();
          fetchDoctorProfileInfo();
        }
      },
    });

  const optionsPressed = (option: number) => {
    openBooking(option, navigation, profile);
    setIsBooking(false);
  };

  const content = (
    <View style={[styles.cards, { paddingHorizontal: isTablet ? 24 : 16 }]}>
      {!isFromDoctorOnboard && (
        <>
          <ProfileNameCard
            profile={profile}
            onEdit={updateProfileOnPress}
            onBook={isFromInfoTab ? undefined : () => setIsBooking(true)}
          />
          <BookingLinkRow profile={profile} />
        </>
      )}
      <ProfileFacts profile={profile} isFromDoctorOnboard={isFromDoctorOnboard} />
    </View>
  );
  if (isFromInfoTab) return content;

  return (
    <Screen>
      <UniversalNavigationHeader title="View Profile" goBack={() => navigation.goBack()} />
      <ScrollView contentContainerStyle={styles.page}>{content}</ScrollView>
      <DynamicCrossModal
        isModalwithCloseButton={isBooking}
        onClose={setIsBooking}
        onRequestClose={() => setIsBooking(false)}
      >
        <BookConsultation optionsPressed={optionsPressed} close={() => setIsBooking(false)} />
      </DynamicCrossModal>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { paddingTop: 16, paddingBottom: 40 },
  cards: { gap: 16 },
});
