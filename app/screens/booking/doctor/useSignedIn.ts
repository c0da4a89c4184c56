import { useEffect, useState } from 'react';
import { USER_TYPE } from '@/core/constants';
import type { AppNavigation } from '@/core/navigation/navigate';
import { readSession } from '@/core/session/session';

/** The id of the patient who is signed in; null for nobody, undefined until that is known. */
export function useSignedIn(navigation: AppNavigation): string | null | undefined {
  const [patientId, setPatientId] = useState<string | null>();
  useEffect(() => {
    const read = async () => {
      const user = await readSession();
      const isPatient = user?.user_type?.toLowerCase() === USER_TYPE.PATIENT;
      setPatientId((isPatient && user?.user_id) || null);
    };
    void read();
    // The page stays in the stack through a login.
    return navigation.addListener('focus', read);
  }, [navigation]);
  return patientId;
}
