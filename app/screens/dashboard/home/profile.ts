import { GlobalLoader } from '@/core/notices/loaders';
import { actingUserId, setUserData, UserData, type UserRecord } from '@/core/session/userData';
import { getItem, persistentStore, removeItem, setItem } from '@/core/storage';
import { AppStore } from '@/core/store/store';
import { SET_DOCTORS_SPECIALITY } from '@/screens/updates/slice';
import { everySpeciality } from '@/screens/updates/speciality';
import { parseDoctorProfileObj } from '@/services/parsers';
import { fetchDoctorMyProfile, getMyProfileRev1 } from '@/services/practice';
import { muSpecialityMapping } from '@/services/updates';
import { askForUser } from './askForUser';
import type { Home } from './Home';
import { fetchOfferedWebinars } from './webinars';

const CACHE = 'doctor_profile_info';
const FRESH_MS = 1000;

/** The user's enriched record of an earlier opening. */
function cachedRecord(doctorId: string | undefined): UserRecord | undefined {
  const cached = getItem<UserRecord>(CACHE);
  const isTheirs = cached?.user_id === doctorId && actingUserId(cached ?? {}) === actingUserId();
  return cached?.profile && isTheirs ? cached : undefined;
}

const isPartial = (flag: unknown) => String(flag).toLowerCase() === 'true';

function addToUser(changes: UserRecord): void {
  setUserData({ ...UserData, ...changes });
}

/**
 * Adds the doctor's profile to the user's record: at once as it was last time, then as it is. It changes
 * elsewhere too, and so does what a doctor in onboarding may use.
 */
export async function fetchDoctorInfoUserData(
  home: Home,
  doctorId: string | undefined,
  withMedUpdates: boolean,
): Promise<void> {
  const loadUpdates = () => {
    if (withMedUpdates) void fetchMedUpdatesSpeciality();
    fetchOfferedWebinars(home);
  };
  const cached = cachedRecord(doctorId);
  if (cached) {
    addToUser(cached);
    showCached(home, cached);
    loadUpdates();
  }

  const first = await askForUser(() => fetchDoctorMyProfile({ doctor_id: doctorId }));
  if (!first.ok) return;
  home.hasFreshProfile = true;
  setTimeout(() => {
    home.hasFreshProfile = false;
  }, FRESH_MS);
  const parsed = parseDoctorProfileObj(first.reply.doctor_profile_info ?? {});
  const profile = { ...parsed, specialization: parsed.display_name || parsed.specialization };
  const isFromDoctorOnboard = isPartial(parsed.is_partial_doctor);
  const { specialization_id } = parsed;
  addToUser({ specialization_id, profile, isPartial: isFromDoctorOnboard });
  home.set({ doctorProfileInfo: first.reply.doctor_profile_info ?? {}, isFromDoctorOnboard });
  persistentStore
    .setItem('isFromDoctorOnboard', JSON.stringify(isFromDoctorOnboard))
    .catch(() => {});
  if (!cached) loadUpdates();

  const second = await askForUser(() => getMyProfileRev1({ doctor_id: doctorId, staff_id: null }));
  if (!second.reply) return;
  if (second.ok) {
    const { profile_picture_url, display_name } = second.reply.doctor_profile_details ?? {};
    const specialization = display_name || profile.specialization;
    addToUser({
      prescription: second.reply,
      profile: { ...profile, profile_picture_url, specialization },
    });
  }
  setItem(CACHE, { ...UserData, isFromDoctorOnboard });
}

function showCached(home: Home, { profile = {}, isFromDoctorOnboard }: UserRecord): void {
  home.set({ doctorProfileInfo: profile, isFromDoctorOnboard: Boolean(isFromDoctorOnboard) });
}

/** For which speciality the doctor gets medical updates. */
export async function fetchMedUpdatesSpeciality(): Promise<void> {
  const answer = await askForUser(muSpecialityMapping);
  if (!answer.ok) return;
  const speciality = answer.reply.data?.[0] ?? everySpeciality;
  AppStore.dispatch({ type: SET_DOCTORS_SPECIALITY, payload: speciality });
  addToUser({ medUpdatesSpecialization: speciality });
}

/** The profile has been edited: what was kept of it is out of date. */
export function reloadProfile(home: Home): Promise<void> {
  removeItem(CACHE);
  return fetchDoctorInfoUserData(home, UserData.user_id, false);
}

/** What is known of the profile already; the backend is asked only while its answer is on the way. */
export async function fetchDoctorInfo(home: Home, doctorId = UserData.user_id): Promise<void> {
  const { isMyClinic } = AppStore.getState().ClinicModuleReducer;
  if (isMyClinic) GlobalLoader.showLoader();
  const cached = cachedRecord(doctorId);
  if (cached) {
    showCached(home, cached);
  } else if (home.hasFreshProfile) {
    const answer = await askForUser(() => fetchDoctorMyProfile({ doctor_id: doctorId }));
    const profile = answer.ok && answer.reply.doctor_profile_info;
    if (profile) {
      home.set({
        doctorProfileInfo: profile,
        isFromDoctorOnboard: isPartial(profile.is_partial_doctor),
      });
    }
  }
  if (isMyClinic) GlobalLoader.hideLoader();
}
