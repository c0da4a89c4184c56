import { useState } from 'react';
import { showSnackBar } from '@/core/notices/snackbar';
import { optimistic } from '@/core/requests/optimistic';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { getFormattedDateFromDDMMYY } from '@/core/time/dates';
import { updatePatientDetails } from '@/services/booking';
import type { ProfileParams } from '../params';
import { sentBirthDate } from './profileRules';

interface Shown {
  name: string;
  /** Day first; empty when there is none. */
  dob: string;
}

/** An account's name and date of birth. A change shows at once, and goes back when it isn't stored. */
export function useProfile({ patientObj, index, updateAttendeeList }: ProfileParams) {
  const [shown, setShown] = useState<Shown>({
    name: patientObj.patient_name ?? '',
    dob: getFormattedDateFromDDMMYY(patientObj.patient_dob),
  });

  async function updateProfileApiCall(change: Partial<Shown>): Promise<void> {
    const next = { ...shown, ...change };
    const stored = { patient_name: next.name, patient_dob: sentBirthDate(next.dob) };
    const { ok, reply, message } = await optimistic({
      key: `profile ${patientObj.patient_account_id}`,
      apply: () => setShown(next),
      undo: () => setShown(shown),
      say: false,
      call: () =>
        updatePatientDetails({
          ...stored,
          patient_account_id: patientObj.patient_account_id,
          patient_email: patientObj.email,
          patient_gender: patientObj.patient_gender,
          patient_id: patientObj.patient_id || UserData.user_id,
          user_id: UserData.user_id,
          user_type: UserData.user_type,
        }),
    });
    if (ok) updateAttendeeList?.(index, stored);
    else showSnackBar(reply ? 'Something went wrong unable to update' : message, palette.red2);
  }

  return { ...shown, save: updateProfileApiCall };
}
