import { GlobalLoader } from '@/core/notices/loaders';
import { UserData, type UserRecord } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { getCompleteStaffInfo } from '@/services/practice';
import { checkAndValidatePreviousUser, NO_DOCTORS, relatedDoctorQuery } from '../loginFollowUp';
import { SET_STAFF_DETAILS } from '../slice';
import { askForUser } from './askForUser';
import type { Home } from './Home';
import { reloadProfile } from './profile';

/** Finds out in which clinic the user acts and for which doctors. */
export async function loadPracticeContext(home: Home, user: UserRecord): Promise<void> {
  const { isStaff } = home.read();
  home.set({ context: 'loading' });
  let worksForClinicsOnly = false;
  if (isStaff) {
    GlobalLoader.showLoader();
    const query = relatedDoctorQuery(user.staff_id);
    const answer = await askForUser(() => getCompleteStaffInfo(query));
    GlobalLoader.hideLoader();
    if (!answer.reply) return home.set({ context: 'failed' });
    worksForClinicsOnly = Number(answer.reply.statusCode) === NO_DOCTORS;
    if (worksForClinicsOnly) AppStore.dispatch({ type: SET_STAFF_DETAILS, payload: true });
  }
  await checkAndValidatePreviousUser(isStaff, user, worksForClinicsOnly);
  home.set({ context: 'known' });
}

/** The profile and the whole practice context once more: after an account has been changed. */
export function fetchAllDoctorsAgain(home: Home): void {
  void reloadProfile(home);
  void loadPracticeContext(home, UserData);
}
