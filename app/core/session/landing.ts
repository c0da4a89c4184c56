import { isFromInstantConsultationLink } from '@/core/links/consultationLink';
import { type AppNavigation, openRoute, resetTo } from '@/core/navigation/navigate';
import { pause } from '@/core/pause';
import { persistentStore } from '@/core/storage';
import { authHeaders } from '@/services/headers';
import { getClinicList } from '@/services/practice';
import type { ReplyOf } from '@/services/request';
import type { UserRecord } from './userData';

export const PRACTICE_HOME = 'MultipleDoctorAccountDashboardScreen';

/** A line that is neither up nor down must not keep a doctor from the home, which loads by itself. */
const PATIENCE_MS = 10_000;
/** A refused token ends the session a moment after the refusal; the home is not opened before that. */
export const REFUSAL_MS = 300;

/** An older list is not of this landing: its home was never opened. */
const FRESH_MS = 10_000;

/** What the backend tells of a user's clinics. */
export type ClinicList = ReplyOf<typeof getClinicList>;

let landedWith: { asker: string; at: number; reply: ClinicList } | undefined;

const askerOf = (id: string | undefined, isStaff: boolean) =>
  [authHeaders.authorization, id, isStaff].join();

/** The clinics that the landing has just been told, for the home that it opens. Given out once. */
export function takeLandingClinics(
  id: string | undefined,
  isStaff: boolean,
): ClinicList | undefined {
  const kept = landedWith;
  landedWith = undefined;
  const isFresh = kept?.asker === askerOf(id, isStaff) && Date.now() - kept.at < FRESH_MS;
  return isFresh ? kept.reply : undefined;
}

/**
 * Asks for the user's clinics and then lands, without a connection too: the home then asks for
 * them itself. Nobody lands whose session has ended meanwhile.
 */
export async function landAfterClinicList(
  id: string | undefined,
  isStaff: boolean,
  land: (reply: ClinicList | null) => void,
): Promise<void> {
  const token = authHeaders.authorization;
  const answer = getClinicList(id, isStaff).catch(() => pause(REFUSAL_MS).then(() => null));
  const reply = await new Promise<ClinicList | null>((resolve) => {
    const patience = setTimeout(() => resolve(null), PATIENCE_MS);
    void answer.then(resolve).then(() => clearTimeout(patience));
  });
  if (authHeaders.authorization !== token) return;
  const isListed = reply !== null && Number(reply.statusCode) === 200;
  landedWith = isListed ? { asker: askerOf(id, isStaff), at: Date.now(), reply } : undefined;
  land(reply);
}

/** Lands a doctor or staff member who has logged in, or followed a link, on the home. */
export function navugateToDoctorDashboardAfterDoctorLogin(
  { navigation }: { navigation: AppNavigation },
  isFromDoctorOnboard: boolean | null,
  user: UserRecord,
): Promise<void> {
  const isStaff = user.user_type === 'staff';
  return landAfterClinicList(isStaff ? user.staff_id : user.user_id, isStaff, (reply) => {
    persistentStore.setItem('isFreshLoginShowQueueGuidance', 'true').catch(() => {});
    const isWithoutClinic = reply !== null && !reply.clinc_list?.length;
    if (isWithoutClinic && !isStaff && !isFromDoctorOnboard && !isFromInstantConsultationLink) {
      const token = authHeaders.authorization;
      setTimeout(() => {
        if (authHeaders.authorization === token) openRoute(navigation, PRACTICE_HOME);
      }, 1000);
    }
    resetTo(navigation, PRACTICE_HOME, { isFromDoctorOnboard });
  });
}
