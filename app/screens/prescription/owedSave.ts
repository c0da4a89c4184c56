import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { sender } from '@/screens/prescription-older/request';
import { isOpenInEditor, isSaved, saveOpen } from '@/screens/prescription-older/saving';
import { hasText } from '@/screens/prescription-older/state';
import { getRequestObjSavePrescription } from '@/screens/prescription-older/worker';
import { isOwed } from './jobs/saving';
import { forceSave } from './save';
import { isAnythingLeft, settle } from './sheets';
import { saveVitals, visitsOwingVitals } from './vitalsSaving';

const olderState = () => AppStore.getState().PresciptionIntitals;

/** Sends what either editor has left behind of a visit. True when the backend still lacks some of it. */
export const isSaveOwed = async (appointmentId: string | number): Promise<boolean> =>
  !(await settle(appointmentId));

/** What the open editor, of either kind, holds and the backend lacks. */
function written() {
  const { prescriptionReducer: sections } = AppStore.getState();
  const older = olderState();
  const isBegun =
    isOpenInEditor(older) && (older.isAutoSave || hasText(older.patient_info.cheifComplaints));
  return {
    isSectionsOwed: sections.isAutoSave && isOwed(sections),
    older: isBegun && !isSaved(older) ? older : undefined,
  };
}

/** Whether anything that was written here has not reached the backend. */
export function isAnythingOwed(): boolean {
  const { isSectionsOwed, older } = written();
  return isSectionsOwed || !!older || visitsOwingVitals().length > 0 || isAnythingLeft();
}

/** Sends all of it now. False when the backend lacks some after that. */
export async function saveAllOwed(): Promise<boolean> {
  const { isSectionsOwed, older } = written();
  const saves = [
    ...visitsOwingVitals().map(async (appointmentId) => {
      const save = () => saveVitals(appointmentId, sender(UserData));
      return (await ask(save, { say: false })).ok;
    }),
    isSectionsOwed ? forceSave() : true,
    older ? saveOpen(getRequestObjSavePrescription(older), olderState) : true,
    settle(),
  ];
  return (await Promise.all(saves)).every(Boolean);
}
