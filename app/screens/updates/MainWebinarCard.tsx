import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import type { AppNavigation } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { staffAccessPermissions } from '@/core/session/permissions';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { registerForWebinar } from '@/services/updates';
import { DateAndTime } from './webinar/DateAndTime';
import { RegisteredPopup } from './webinar/RegisteredPopup';
import { cardCountdown, getMillisecondsFromDateStr, isLobbyNear } from './webinar/timing';
import { useTimeLeft } from './webinar/useTimeLeft';
import type { WebinarRecord } from './webinarRecords';

interface Props {
  item: WebinarRecord;
  /** True for a past webinar. */
  typeOfWebinar: boolean;
  navigation: AppNavigation;
  isFromDoctorDash?: boolean;
  /** Called after a registration. */
  refreshList?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A webinar in the lists and on the home, with the next step: register, go there, look back. */
export function MainWebinarCard(props: Props) {
  const { item, typeOfWebinar: isPast, navigation, isFromDoctorDash, refreshList, style } = props;
  const { webinar_id, webinar_link, webinar_title, description } = item;
  const { isTablet } = useWindowSize();
  const [hasRegistered, setHasRegistered] = useState(false);
  const [isPopupShown, setIsPopupShown] = useState(false);
  const isPending = item.is_doctor_registered === 'False' && !hasRegistered;

  const openDetails = () =>
    navigation.push('MainWebinarDetails', {
      webinar_link,
      webinar_id,
      isPastAppointment: isPast,
      isShowJoinNow: isLobbyNear(
        getMillisecondsFromDateStr(item.webinar_start_date_time) - Date.now(),
      ),
      isPersistingRegisterState: isPending,
    });
  const openLobby = () => navigation.push('WebinarLobby', { webinar_id });

  const registerUser = async () => {
    const { user_id, staff_id } = UserData;
    const body = {
      'authorizer-principal-id': { user_type: 1, user_id },
      doctor_id: user_id,
      staff_id: staff_id || null,
      webinar_id,
    };
    const { ok, message } = await ask(() => registerForWebinar(body), {
      loader: 'busy',
      say: false,
    });
    if (!ok) return showSnackBar(message, palette.lightRed, true);
    refreshList?.();
    setIsPopupShown(true);
    setHasRegistered(true);
  };

  const action = () => {
    if (isPast) return { title: 'View Webinar', onPress: openDetails };
    if (!isPending) return { title: 'Go to webinar', onPress: openLobby };
    const disabled = !staffAccessPermissions.register_for_upcoming_webinar_allow;
    return { title: 'Register', onPress: registerUser, disabled };
  };

  return (
    <Card style={[styles.card, isFromDoctorDash && styles.onHome, style]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${webinar_title}, Know More`}
        style={({ pressed }) => pressed && styles.pressed}
        onPress={openDetails}
      >
        <Text variant="button" text={webinar_title} />
        {description ? (
          <>
            <Text variant="caption" style={styles.label} text="Description" />
            <Text variant="card" numberOfLines={3} text={description} />
          </>
        ) : (
          isTablet && <View style={styles.band} />
        )}
        <Text variant="strong" style={styles.more} text="Know More" />
        <Text variant="caption" style={styles.label} text="Date & Time" />
        <DateAndTime item={item} />
      </Pressable>
      <View style={styles.filler} />
      <Button {...action()} style={styles.button} />
      {!isPast && !isPending ? (
        <StatusLine start={item.webinar_start_date_time} />
      ) : (
        isTablet && !isPast && <View style={styles.status} />
      )}
      {isPopupShown && <RegisteredPopup item={item} close={() => setIsPopupShown(false)} />}
    </Card>
  );
}

/** The only part of the card that is drawn each second. */
function StatusLine({ start }: { start: string }) {
  const left = useTimeLeft(start);
  if (Number.isNaN(left)) return null;
  return (
    <Text variant="strong" style={[styles.status, styles.statusText]}>
      {left > 0 ? `Starts in ${cardCountdown(left)} ` : 'Webinar Started '}
    </Text>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: 16 },
  onHome: { paddingTop: 16 },
  pressed: { opacity: 0.6 },
  label: { marginTop: 8, marginBottom: 2 },
  band: { height: 35 },
  more: { marginTop: 4, color: palette.primary },
  filler: { flexGrow: 1 },
  button: { width: '100%', height: 50, marginTop: 16 },
  status: { minHeight: 18, marginTop: 8 },
  statusText: {
    fontSize: 13,
    color: palette.navyTwo,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
});
