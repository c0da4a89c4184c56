import { staffAccessPermissions } from '@/core/session/permissions';
import { openUrl } from '@/platform/links';
import { NextStepBar } from '../webinar/frame';
import { useOpenWebinar } from '../webinar/useWebinar';

/** Hands the meeting's link to the system, once that has come and the lobby has opened the door. */
export function JoinBar() {
  const { isEnableJoinBttn: isClosed, webinarMeetingDetails } = useOpenWebinar();
  const link = webinarMeetingDetails.unique_zoom_registration_link;
  return (
    <NextStepBar
      title="Join Webinar"
      disabled={isClosed || !link || !staffAccessPermissions.join_webinar_allow}
      onPress={() => link && openUrl(link).catch(() => {})}
    />
  );
}
