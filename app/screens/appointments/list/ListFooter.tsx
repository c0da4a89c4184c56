import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { deferred } from '@/core/navigation/deferred';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { dialogType } from '@/screens/dashboard/dialogType';
import type { WebinarRecord } from '@/screens/updates/webinarRecords';

const MainWebinarCard = deferred(
  () => import('@/screens/updates/MainWebinarCard'),
  'MainWebinarCard',
);

interface Props {
  hasMore: boolean;
  navigation: AppNavigation;
  webinars: WebinarRecord[];
  isFromDoctorOnboard: boolean;
}

/** Below the last card: more cards are coming, or what a doctor without a clinic may like to attend. */
export function ListFooter({ hasMore, navigation, webinars, isFromDoctorOnboard }: Props) {
  const isQueueSelected = useAppSelector((state) => state.DoctorApptReducer.isQueueSelected);
  const hasOwnPracticeOnly = useAppSelector(
    ({ ClinicModuleReducer: { isSingleClinic, isMyClinic, isStaff } }) =>
      isSingleClinic && isMyClinic && !isStaff,
  );
  if (hasMore) {
    return (
      <ActivityIndicator
        size="large"
        color={palette.primary}
        accessibilityLabel="Loading"
        style={styles.spinner}
      />
    );
  }
  if (isQueueSelected || !(isFromDoctorOnboard || hasOwnPracticeOnly)) return null;
  if (webinars.length === 0) {
    return isFromDoctorOnboard ? <Text style={styles.none}>No Webinars Found</Text> : null;
  }
  return (
    <View style={styles.webinars}>
      <View style={styles.heading}>
        <Text accessibilityRole="header" variant="secondary">
          {dialogType.upComingWebinar}
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="View All"
          hitSlop={12}
          onPress={() => openRoute(navigation, 'WebinarScreen')}
        >
          <Text variant="secondary" style={styles.all}>
            View All
          </Text>
        </Pressable>
      </View>
      {webinars.map((webinar) => (
        <MainWebinarCard
          key={webinar.webinar_id}
          item={webinar}
          typeOfWebinar={false}
          navigation={navigation}
          isFromDoctorDash
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  spinner: { marginTop: 4 },
  none: { marginTop: 60, fontSize: 15, textAlign: 'center' },
  webinars: { gap: 12, paddingTop: 12, paddingHorizontal: 16 },
  heading: { flexDirection: 'row', justifyContent: 'space-between' },
  all: { color: palette.navyTwo, textDecorationLine: 'underline' },
});
