import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { isEmptyObject } from '@/core/text';
import { muSpecialityList, muSpecialityMapping } from '@/services/updates';
import type { MedSpecialityRecord } from '../records';
import { isFinding } from '../refusal';
import {
  MED_FETCH_FAILED,
  SET_DOCTORS_SPECIALITY,
  SET_DOCTORS_SPECIALITY_LIST,
  SET_MED_IS_LOADING,
} from '../slice';
import { ALL_SPECIALITIES, everySpeciality, ownSpeciality } from '../speciality';
import { sectionsOf } from '../useUpdates';
import { CallDisplayMedUpdates } from '../worker';

const quietly = { accept: isFinding, say: false };

/** Loads the home for the doctor's own speciality, and what the filter offers. */
export async function callInitialSetupApi(): Promise<void> {
  AppStore.dispatch({ type: SET_MED_IS_LOADING, payload: true });
  await Promise.all([loadSections(), loadSpecialities()]);
}

async function loadSections(): Promise<void> {
  const mapping = await findMapping();
  if (mapping) {
    AppStore.dispatch({ type: SET_DOCTORS_SPECIALITY, payload: mapping });
    AppStore.dispatch(sectionsOf(ownSpeciality(mapping)));
  } else {
    AppStore.dispatch({ type: MED_FETCH_FAILED, payload: CallDisplayMedUpdates });
    AppStore.dispatch({ type: SET_MED_IS_LOADING, payload: false });
  }
}

async function findMapping(): Promise<MedSpecialityRecord | undefined> {
  if (!isEmptyObject(UserData.medUpdatesSpecialization)) return UserData.medUpdatesSpecialization;
  const { ok, reply } = await ask(() => muSpecialityMapping(), quietly);
  return ok ? (reply?.data?.[0] ?? everySpeciality) : undefined;
}

export async function loadSpecialities(): Promise<void> {
  const { ok, reply } = await ask(() => muSpecialityList(), quietly);
  if (!ok) return;
  const payload = [ALL_SPECIALITIES, ...(reply?.data ?? [])];
  AppStore.dispatch({ type: SET_DOCTORS_SPECIALITY_LIST, payload });
}
