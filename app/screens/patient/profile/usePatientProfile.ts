import { useState } from 'react';
import { AppEventBus } from '@/core/eventBus';
import { showSnackBar } from '@/core/notices/snackbar';
import { optimistic } from '@/core/requests/optimistic';
import { UserData } from '@/core/session/userData';
import { useBusEvent } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { getFormattedDateFromDDMMYY, yearFirst } from '@/core/time/dates';
import { updatePatientDetails } from '@/services/booking';
import type { ProfileParams } from '../params';

interface Shown {
  name: string;
  /** Day first; empty when there is none. */
  dob: string;
}

/** What is on its way to the backend, for a profile that is opened again before the answer. */
const saving = new Map<string, Shown>();

/** An account's name and date of birth. A change shows at once, and goes back when it isn't stored. */
export function usePatientProfile({ patientObj, index, updateAttendeeList }: ProfileParams) {
  const key = `profile ${patientObj.patient_account_id}`;
  const refused = `${key} refused`;
  const [shown, setShown] = useState<Shown>(
    saving.get(key) ?? {
      name: patientObj.patient_name ?? '',
      dob: getFormattedDateFromDDMMYY(patientObj.patient_dob),
    },
  );
  useBusEvent(refused, setShown);

  async function updateProfileApiCall(change: Partial<Shown>): Promise<void> {
    const next = { ...shown, ...change };
    // A stored date is shown with dashes, a typed one with slashes.
    const patient_dob = yearFirst(next.dob.replaceAll('-', '/'));
    const stored = { patient_name: next.name, patient_dob };
    const { ok, reply, message } = await optimistic({
      key,
      apply: () => {
        saving.set(key, next);
        setShown(next);
      },
      undo: () => {
        saving.delete(key);
        AppEventBus.emit(refused, shown);
      },
      confirm: () => saving.delete(key),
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
