import { GlobalLoader } from '@/core/notices/loaders';
import { currentActing } from '@/core/session/currentActing';
import type { ClinicList } from '@/core/session/landing';
import { UserData, type UserRecord } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { getCompleteStaffInfo } from '@/services/practice';
import {
  checkAndValidatePreviousUser,
  goOnAsStored,
  NO_DOCTORS,
  relatedDoctorQuery,
} from '../loginFollowUp';
import { SET_STAFF_DETAILS } from '../slice';
import { askForUser } from './askForUser';
import type { Home } from './Home';
import { reloadProfile } from './profile';

/** Finds out in which clinic the user acts and for which doctors. */
export async function loadPracticeContext(
  home: Home,
  user: UserRecord,
  clinicList?: ClinicList,
): Promise<void> {
  const { isStaff } = home.read();
  home.set({ context: 'loading' });
  let worksForClinicsOnly = false;
  if (isStaff) {
    GlobalLoader.showLoader();
    const query = relatedDoctorQuery(user.staff_id);
    const answer = await askForUser(() => getCompleteStaffInfo(query));
    GlobalLoader.hideLoader();
    if (answer.overtaken) return;
    if (!answer.reply) {
      const isStored = await goOnAsStored(isStaff, user);
      return home.set({ context: isStored ? 'unconfirmed' : 'failed' });
    }
    worksForClinicsOnly = Number(answer.reply.statusCode) === NO_DOCTORS;
    if (worksForClinicsOnly) AppStore.dispatch({ type: SET_STAFF_DETAILS, payload: true });
  }
  const isConfirmed = await checkAndValidatePreviousUser(
    isStaff,
    user,
    worksForClinicsOnly,
    clinicList,
  );
  home.set({ context: isConfirmed ? 'known' : 'unconfirmed' });
}

/** Looks again for the clinics and doctors if they could not be loaded. */
export function recoverPracticeContext(home: Home): void {
  const { user, context } = home.read();
  if (!user || context === 'loading') return;
  if (context !== 'known' || currentActing().doctorIds.length === 0) {
    void loadPracticeContext(home, UserData);
  }
}

/** The profile and the whole practice context once more: after an account has been changed. */
export function fetchAllDoctorsAgain(home: Home): void {
  void reloadProfile(home);
  void loadPracticeContext(home, UserData);
}
