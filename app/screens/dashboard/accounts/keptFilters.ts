import { useEffect } from 'react';
import { ask, Newest } from '@/core/requests/ask';
import { actingUserId } from '@/core/session/userData';
import { put } from '@/core/store/put';
import { AppStore } from '@/core/store/store';
import { getDoctorAccountsFilters, setDoctorAccountsFilters } from '@/services/practice';
import {
  FILTER_ROOM_STATUS,
  SELECTED_DOCTORS_SPECIALIZATION_FILTER,
  SORT_OPTION_FILTER,
  SPECIALIAZATION_FILTER,
} from '../slice';
import { getFilteredDoctorAccounts } from '../specializations';
import {
  type KeptFilters,
  restoredFilters,
  savedFilters,
  sortingFiltersDoctorAccounts,
  specializationValue,
} from './filters';

/** Settings belong to a user in a clinic; the own practice goes by the user's id. */
function settingsOwner() {
  const { isMyClinic, selectedClinic } = AppStore.getState().ClinicModuleReducer;
  const user_id = actingUserId() ?? '';
  return { user_id, clinic_id: isMyClinic ? user_id : selectedClinic.clinic_id };
}

/** What was kept is asked for once; a choice that the user makes meanwhile counts more. */
const restoring = new Newest();

/** Puts the filters in force and keeps them for the next time. */
export function uploadAllFilters(
  sortId: number,
  roomStatus: string,
  specialization: (string | number)[],
): void {
  restoring.cancel();
  put(SPECIALIAZATION_FILTER, specializationValue(specialization));
  put(SORT_OPTION_FILTER, sortingFiltersDoctorAccounts[sortId - 1].value);
  put(FILTER_ROOM_STATUS, roomStatus);
  const filter_options = savedFilters(sortId, roomStatus, specialization);
  // The list is filtered all the same when they can't be kept.
  void ask(() => setDoctorAccountsFilters({ ...settingsOwner(), filter_options }), { say: false });
}

/** Staff and administrators find the accounts as they left them. */
export function useRestoredFilters(): void {
  useEffect(() => {
    const { isStaff, isAdminDoctor } = AppStore.getState().ClinicModuleReducer;
    if (!isStaff && !isAdminDoctor) return;
    const call = () => getDoctorAccountsFilters(settingsOwner());
    ask(call, { newest: restoring, say: false }).then((answer) => {
      const [kept] = (answer.ok && answer.reply.data) || [];
      if (kept) restore(kept);
    });
    return () => restoring.cancel();
  }, []);
}

function restore(kept: KeptFilters): void {
  const { sortId, roomStatus, specialization } = restoredFilters(kept);
  const { selectedDoctors } = AppStore.getState().ClinicModuleReducer;
  const fits = getFilteredDoctorAccounts(selectedDoctors, specialization).length > 0;
  const chosen = fits || selectedDoctors.length === 0 ? specialization : [''];
  put(FILTER_ROOM_STATUS, roomStatus);
  put(SORT_OPTION_FILTER, sortingFiltersDoctorAccounts[sortId - 1].value);
  put(SPECIALIAZATION_FILTER, specializationValue(chosen));
  put(SELECTED_DOCTORS_SPECIALIZATION_FILTER, chosen);
}
