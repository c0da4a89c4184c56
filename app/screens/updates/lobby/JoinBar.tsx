import { staffAccessPermissions } from '@/core/session/permissions';
import { openUrl } from '@/platform/links';
import { BottomBar } from '../webinar/frame';
import { useOpenWebinar } from '../webinar/useWebinar';

/** Hands the meeting's link to the system, once the lobby has opened the door. */
export function JoinBar() {
  const { isEnableJoinBttn: isClosed, webinarMeetingDetails } = useOpenWebinar();
  const link = webinarMeetingDetails.unique_zoom_registration_link;
  return (
    <BottomBar
      title="Join Webinar"
      disabled={isClosed || !staffAccessPermissions.join_webinar_allow}
      onPress={() => link && openUrl(link).catch(() => {})}
    />
  );
}
