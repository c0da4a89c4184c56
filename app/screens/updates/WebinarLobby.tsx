import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Icon } from '@/components/Icon';
import { Screen } from '@/components/Screen';
import type { ScreenProps } from '@/core/navigation/navigate';
import { staffAccessPermissions } from '@/core/session/permissions';
import { useDispatch } from '@/core/store/hooks';
import { Pressable } from '@/platform/pressable';
import { JoinBar } from './lobby/JoinBar';
import { LobbyMenu } from './lobby/LobbyMenu';
import { Stage } from './lobby/Stage';
import { Testimonials } from './lobby/Testimonials';
import { IncompleteLine, NoWebinarYet } from './webinar/frame';
import { lobbyItemsOf } from './webinar/sections';
import { isDoorOpen } from './webinar/timing';
import { useTimeLeft } from './webinar/useTimeLeft';
import { useWebinar } from './webinar/useWebinar';
import { SET_JOIN_ENABLED } from './webinarSlice';

/** The waiting room of a webinar. It keeps the time for the screen above it too. */
export function WebinarLobby({ navigation, route }: ScreenProps<'WebinarLobby'>) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const { webinar, face, isIncomplete, load } = useWebinar(route.params);
  const { webinarDetails, webinarLobbyPath, webinarTestimonials, isEnableJoinBttn } = webinar;
  const meeting = webinar.webinarMeetingDetails;
  // A missing link counts only for staff who may join, and only after the meeting request has been
  // answered. Before the answer the link is absent anyway, and without that check the line would
  // show while the request is still running.
  const isLinkMissing =
    staffAccessPermissions.join_webinar_allow &&
    webinar.isMeetingAnswered &&
    !meeting.unique_zoom_registration_link;
  // The meeting's own message is shown only when it came without a status code; in other cases the
  // line gets no text from here.
  const refusal = isLinkMissing && !meeting.statusCode ? meeting.message : undefined;
  const left = useTimeLeft(webinarDetails.start_date_time);
  const isClosed = !isDoorOpen(left);
  // Mind the sense of the stored flag: it is set from isClosed, so true stands for a closed door.
  // Comparing first keeps a running clock from sending an action at each new time. If the store
  // holds false while the door is closed, true is sent once, and nothing more until the door opens
  // and false is sent.
  useEffect(() => {
    if (isClosed !== isEnableJoinBttn) dispatch({ type: SET_JOIN_ENABLED, payload: isClosed });
  }, [isClosed, isEnableJoinBttn, dispatch]);

  return (
    <Screen>
      <UniversalNavigationHeader
        title="Webinar Lobby"
        goBack={navigation.goBack}
        showRightView
        rightView={() => (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Lobby menu"
            style={styles.menu}
            onPress={() => setIsMenuOpen(true)}
          >
            <Icon name="menu" />
          </Pressable>
        )}
      />
      {face === 'ready' ? (
        <>
          <Stage left={left} title={webinarDetails.title} picture={webinarLobbyPath} />
          <Testimonials people={webinarTestimonials.testimonial_data} />
          {(isIncomplete || isLinkMissing) && <IncompleteLine text={refusal} onRetry={load} />}
          <JoinBar />
        </>
      ) : (
        <NoWebinarYet hasFailed={face === 'failed'} onRetry={load} />
      )}
      {/* It would lie over the screen that it has opened, and is there again after it. */}
      {isMenuOpen && isFocused && (
        <LobbyMenu
          items={lobbyItemsOf(webinar)}
          navigation={navigation}
          close={() => setIsMenuOpen(false)}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  menu: { padding: 18 },
});
