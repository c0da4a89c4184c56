import { useEffect, useMemo } from 'react';
import { CONSULTATION_TYPE } from '@/core/constants';
import { saysNoneBooked } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { useActing } from '@/core/session/currentActing';
import { put } from '@/core/store/put';
import { getConsultationTypeList } from '@/services/clinic';
import type { ConsultationEntry } from '../records';
import { SET_ALL_CONSULTATION } from '../slice';
import { inClinicEntries, type Mode, onlineEntries } from './stepRules';

interface ConsultationDetail {
  procedure_list?: { procedure_id: string; procedure_name: string }[] | null;
}

/** What can be booked. The consultations are there at once; the doctor's procedures follow. */
export function useEntries(mode: Mode, doctor_id: string | undefined) {
  const { clinicId: clinic_id } = useActing();
  const load = useLoaded(
    [doctor_id, clinic_id],
    async (need): Promise<ConsultationEntry[]> => {
      const reply = await need(
        () => getConsultationTypeList({ doctor_id, clinic_id }, Boolean(clinic_id)),
        { none: saysNoneBooked },
      );
      const details: ConsultationDetail[] = reply?.doctor_consultation_detail ?? [];
      return details
        .flatMap(({ procedure_list }) => procedure_list ?? [])
        .map((procedure) => ({
          ...procedure,
          consultation_type: CONSULTATION_TYPE.PROCEDURE,
          id: procedure.procedure_id,
          label: procedure.procedure_name,
        }));
    },
    { when: mode === 'in-clinic' },
  );
  const procedures = load.face === 'ready' ? load.data : undefined;
  const entries = useMemo(() => {
    if (mode === 'online') return onlineEntries;
    return mode === 'in-clinic' ? [...inClinicEntries, ...(procedures ?? [])] : [];
  }, [mode, procedures]);
  useEffect(() => put(SET_ALL_CONSULTATION, entries), [entries]);
  return { entries, load };
}
