import { useSyncExternalStore } from 'react';
import { useOnLaterChange } from '@/core/useOnChange';
import { UserData, watchUserData } from './userData';

/** The home fetches the doctor's profile after the login: a quick doctor is here before it. */

export const useProfile = () => useSyncExternalStore(watchUserData, () => UserData.profile);

/** A list that was asked for without the specialisation lacks what is meant for it. */
export function useOnSpecialization(reload: () => void): void {
  const id = useSyncExternalStore(watchUserData, () => UserData.specialization_id);
  useOnLaterChange([id], () => {
    if (id) reload();
  });
}
