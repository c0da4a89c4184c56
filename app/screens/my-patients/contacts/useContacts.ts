import { useRef } from 'react';
import { useLoaded } from '@/core/requests/useLoaded';
import { getCareGroup } from '@/services/patients';
import type { CareGroupContact } from '../records';
import { inKnownOrder, readContact } from './contacts';

/** The patients whom a doctor can write to. */
export function useContacts(doctor_id: string) {
  const known = useRef<CareGroupContact[]>([]);
  return useLoaded([doctor_id], async (need) => {
    if (!doctor_id) return [];
    const { all_patients } = await need(() =>
      getCareGroup({
        appointment_date: '',
        'authorizer-principal-id': { user_type: '1' },
        doctor_id,
      }),
    );
    known.current = inKnownOrder(known.current, all_patients.map(readContact));
    return known.current;
  });
}
