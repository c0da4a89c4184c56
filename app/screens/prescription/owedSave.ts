import { ask } from '@/core/requests/ask';
import { actingUserId, UserData, type UserRecord } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { sender } from '@/screens/prescription-older/request';
import {
  isOpenInEditor,
  isUnsaved,
  putByOpen as putOlderByOpen,
  saveOpen,
} from '@/screens/prescription-older/saving';
import { getRequestObjSavePrescription } from '@/screens/prescription-older/worker';
import { putByOpen } from './jobs/leftBehind';
import { isOwed } from './jobs/saving';
import { copiesOfLeft, isAnythingLeft, restoreLeft, settle } from './ledger';
import { forceSave } from './save';
import { copyOfOwedVitals, restoreOwedVitals, saveVitals, visitsOwingVitals } from './vitalsSaving';

const olderState = () => AppStore.getState().PresciptionIntitals;

/** Sends what either editor has left behind of a visit. True when the backend still lacks some of it. */
export const isSaveOwed = async (appointmentId: string | number): Promise<boolean> =>
  !(await settle(appointmentId));

/** What the open editor, of either kind, holds and the backend lacks. */
function written() {
  const { prescriptionReducer: sections } = AppStore.getState();
  const older = olderState();
  return {
    isSectionsOwed: sections.isAutoSave && isOwed(sections),
    older: isOpenInEditor(older) && isUnsaved(older) ? older : undefined,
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

/** What an expired session has left unsent. It is in memory only, and nobody but its writer gets it. */
let kept: { writer: string; giveBack: () => void } | undefined;

const writerOf = (user: UserRecord): string => `${user.user_type} ${actingUserId(user) ?? ''}`;

/** To be told before a session that has expired takes everything along. */
export function keepOwed(): void {
  if (!isAnythingOwed()) return;
  const { isSectionsOwed, older } = written();
  if (isSectionsOwed) putByOpen(AppStore.getState().prescriptionReducer);
  if (older) putOlderByOpen(olderState);
  const ledgers = copiesOfLeft();
  const vitals = copyOfOwedVitals();
  const giveBack = () => {
    restoreLeft(ledgers);
    restoreOwedVitals(vitals);
    void saveAllOwed();
  };
  kept = { writer: writerOf(UserData), giveBack };
}

/** To be told when somebody is signed in. */
export function giveBackOwed(): void {
  if (!kept || !actingUserId(UserData)) return;
  const { writer, giveBack } = kept;
  kept = undefined;
  if (writer === writerOf(UserData)) giveBack();
}
