import { ASYNC_STORAGE_CONSTANTS } from '@/core/constants';
import { AppEventBus } from '@/core/eventBus';
import { launchURLData } from '@/core/links/launchUrl';
import { isAppOpenedFromURL } from '@/core/links/pendingLink';
import { checkIfRatingPopNeedsToShow } from '@/core/notices/appReview';
import { takeLandingClinics } from '@/core/session/landing';
import { kLogout } from '@/core/session/logout';
import { actingUserId, setUserData, type UserRecord } from '@/core/session/userData';
import { persistentStore, readJson } from '@/core/storage';
import { AppStore } from '@/core/store/store';
import { RESET_MED } from '@/screens/updates/slice';
import { CLINIC_MODULE_PERSISTER } from '../persistSelection';
import { type ClinicModuleState, SET_IS_STAFF } from '../slice';
import { fetchActiveCardDetails } from './activeCard';
import type { Home } from './Home';
import { checkInstantConsultationAndNavigate, deepLinkRedirection } from './pendingLinks';
import { loadPracticeContext } from './practiceContext';
import { fetchDoctorInfo, fetchDoctorInfoUserData } from './profile';
import { lastRatingInfo } from './rating';
import { hitGetPatientUhidList } from './uhid';
import { apiCallForceUpdate } from './updateCheck';
import { fetchMarkDelayProcedure } from './vacation';

/** Sent by the prescription's overview to its sections, which are all gone when a home opens. */
const PrescriptionFieldFocus = 'PrescriptionFieldFocus';

const LINK_MS = 1000;
const UHID_MS = 2000;
const RATING_MS = 100;

/** Everything that a home starts when it opens. */
export function openHome(home: Home): void {
  AppStore.dispatch({ type: RESET_MED });
  AppEventBus.removeAllListeners(PrescriptionFieldFocus);
  void apiCallForceUpdate();
  const role = launchURLData[3];
  // A push notice for another role: it isn't for the user who is signed in.
  if (launchURLData.some(Boolean) && role !== 'doctor') AppEventBus.emit(kLogout);
  const { isMyClinic } = AppStore.getState().ClinicModuleReducer;
  void readUser().then((user) => {
    if (user) enter(home, user, isMyClinic);
  });
  void checkInstantConsultationAndNavigate(home);
  home.later(UHID_MS, () => home.whenClinicIsKnown(hitGetPatientUhidList));
}

/** The stored login record; nothing when there is none, or none that can be read. */
async function readUser(): Promise<UserRecord | undefined> {
  try {
    const text = await persistentStore.getItem(ASYNC_STORAGE_CONSTANTS.USER_DATA);
    const user: UserRecord | null = text ? JSON.parse(text) : null;
    setUserData(user ?? {});
    return user ?? undefined;
  } catch {
    return undefined;
  }
}

function enter(home: Home, user: UserRecord, openedInOwnPractice: boolean): void {
  const isStaff = user.user_type?.toLowerCase() === 'staff';
  home.set({ user, isStaff });
  void recallClinic(home);
  // A link that comes later opens a home of its own, which follows it.
  if (isAppOpenedFromURL) home.later(LINK_MS, () => deepLinkRedirection(home));
  void fetchDoctorInfoUserData(home, user.user_id, true);
  AppStore.dispatch({ type: SET_IS_STAFF, payload: isStaff });
  if (!isStaff) void fetchMarkDelayProcedure(home);
  void loadPracticeContext(home, user, takeLandingClinics(actingUserId(user), isStaff));

  if (isStaff && openedInOwnPractice) {
    home.later(RATING_MS, checkIfRatingPopNeedsToShow);
    return;
  }
  void fetchDoctorInfo(home, user.user_id);
  if (isStaff) return;
  fetchActiveCardDetails(home, user.user_id);
  if (openedInOwnPractice) void lastRatingInfo(home);
}

/** Spares the user a look at another header until the clinics have come. */
async function recallClinic(home: Home): Promise<void> {
  const last = await readJson<ClinicModuleState>(CLINIC_MODULE_PERSISTER);
  if (!last || last.isSingleClinic || last.previousUser !== actingUserId()) return;
  const { isMyClinic, personal_clinic_details, selectedClinic } = last;
  home.set({
    lastClinicName: isMyClinic
      ? personal_clinic_details.doctor_clinic_name
      : selectedClinic.clinic_name,
  });
}
