import { useEffect, useState } from 'react';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { getAllProcedure } from '@/services/appointments';

/** The names of what the doctors offer beside consultations. Without an answer there are none. */
export function useProcedures(isWanted: boolean, doctorIds: string[], choosesDoctors: boolean) {
  const [procedures, setProcedures] = useState<string[]>([]);
  const ids = (choosesDoctors ? doctorIds : [UserData.user_id]).join();
  useEffect(() => {
    if (!isWanted) return;
    let isShown = true;
    const { clinic_id } = AppStore.getState().ClinicModuleReducer.selectedClinic;
    const body = { doctor_ids: ids ? ids.split(',') : [], clinic_id };
    ask(() => getAllProcedure(body), { say: false }).then(({ reply }) => {
      if (isShown && reply?.response === 200) setProcedures(reply.procedures ?? []);
    });
    return () => {
      isShown = false;
    };
  }, [isWanted, ids]);
  return procedures;
}
