/*
 * Brings a test to the point where a visit's prescription is open: the outcome lives in the shared
 * `AppStore`, and the caller gets back only the visit.
 */
import { AppStore } from '@/core/store/store';
import { openPrescription } from '@/screens/prescription/hub/openPrescription';
import { SET_IS_AUTO_SAVE } from '@/screens/prescription/slice';
import type { Practice } from '../backend/practice';
import type { Appointment } from '../backend/records';
import { hubParams, inClinicVisit } from './flows/visits/prescribing';
import { dispatch, until } from './testPractice';

export { inClinicVisit };

/** Opens a visit's prescription as the hub does, creating a missing one, and waits until all is there. */
export async function openSavedPrescription(
  practice: Practice,
  visit = inClinicVisit({ practice }),
): Promise<Appointment> {
  const card = hubParams({ practice }, visit).appointment;
  // A visit without a prescription gives `true`, so the open call is asked to create one.
  const isCreate = !visit.prescription;
  if (!(await openPrescription({ card, isCreate, isFromMyPatientsDetail: false }))) {
    throw new Error('The prescription did not open');
  }
  // Notes are compared with `undefined`, so empty or null notes still count as loaded.
  await until(() => {
    const state = AppStore.getState().prescriptionReducer;
    const hasTables = state.growthChart.zScore.weight_for_age;
    return hasTables && !state.drugDropdownDataLoading && state.vaccineChartNotes !== undefined;
  });
  // Set only after the wait, so a failed open or wait leaves the flag untouched.
  dispatch(SET_IS_AUTO_SAVE, true);
  return visit;
}
