import { GlobalLoader } from '@/core/notices/loaders';
import { currentActing } from '@/core/session/currentActing';
import type { ClinicList } from '@/core/session/landing';
import { UserData, type UserRecord } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { getClinicDoctorsList, getCompleteStaffInfo } from '@/services/practice';
import type { ReplyWith } from '@/services/request';
import type { ClinicDoctor } from '../clinicRecords';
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

/**
 * Doctors join and leave, and some desks are never closed. Where nobody has, the home stays as it is: somebody may
 * be typing on it.
 */
export async function followDoctors(home: Home): Promise<void> {
  const { isStaff, clinicId } = currentActing();
  if (home.read().context !== 'known' || !(isStaff || clinicId)) return;
  const { reply, overtaken } = await askForUser<DoctorList>(() =>
    clinicId
      ? getClinicDoctorsList(clinicId)
      : getCompleteStaffInfo(relatedDoctorQuery(UserData.staff_id)),
  );
  if (overtaken) return;
  const { allDoctorAccounts } = AppStore.getState().ClinicModuleReducer;
  const doctors = reply?.doctor_list ?? reply?.all_related_doctors;
  if (idsOf(doctors) !== idsOf(allDoctorAccounts)) void loadPracticeContext(home, UserData);
}

type DoctorList = ReplyWith<{ doctor_list?: ClinicDoctor[]; all_related_doctors?: ClinicDoctor[] }>;

const idsOf = (doctors: ClinicDoctor[] = []) => doctors.map(({ doctor_id }) => doctor_id).join();

/** The profile and the whole practice context once more: after an account has been changed. */
export function fetchAllDoctorsAgain(home: Home): void {
  void reloadProfile(home);
  void loadPracticeContext(home, UserData);
}
