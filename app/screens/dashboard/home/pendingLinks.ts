import { navigateToVideoCall } from '@/components/views/navigateToVideoCall';
import {
  instantConsultationId,
  isFromInstantConsultationLink,
} from '@/core/links/consultationLink';
import {
  navigateToMedUpdatesDescriptionDetails,
  navigateToWebinarDetail,
  navigateToWebinars,
} from '@/core/links/linkFunctions';
import {
  DeepLinkingTypes,
  deepLinkType,
  isAppOpenedFromURL,
  setIsAppOpenedFromUrl,
} from '@/core/links/pendingLink';
import { UserData } from '@/core/session/userData';
import { readServerDateTime } from '@/core/time/times';
import { patientConsultationTracking } from '@/services/practice';
import { askForUser } from './askForUser';
import type { Home } from './Home';

const JOINABLE_MS = 15 * 60_000;

/** Goes on to where the link leads that opened the application. */
export function deepLinkRedirection(home: Home): void {
  if (!isAppOpenedFromURL) return;
  setIsAppOpenedFromUrl(false);
  if (deepLinkType === DeepLinkingTypes.ViewWebinar) navigateToWebinars(home);
  if (deepLinkType === DeepLinkingTypes.WebinarKnowMore) navigateToWebinarDetail(home);
  const isDoctor = UserData.user_type?.toLowerCase() === 'doctor';
  if (deepLinkType === DeepLinkingTypes.MedUpdatesDescription && isDoctor) {
    navigateToMedUpdatesDescriptionDetails(home);
  }
}

/** An instant consultation can be joined until a quarter of an hour after its start. */
export const canStillJoin = (startText: string, now: number): boolean =>
  now - readServerDateTime(startText).getTime() <= JOINABLE_MS;

/** Opens the call of the instant consultation whose link the doctor follows. */
export async function checkInstantConsultationAndNavigate(home: Home): Promise<void> {
  if (!isFromInstantConsultationLink) return;
  const body = { instant_consult_id: instantConsultationId };
  const answer = await askForUser(() => patientConsultationTracking(body));
  const appointment = answer.ok ? answer.reply.data?.appointment_data : undefined;
  const start = appointment?.appointment_start_date_time;
  if (!start || !canStillJoin(start, Date.now())) return;
  navigateToVideoCall(appointment, 'video', home.navigation, UserData.user_id, true);
}
