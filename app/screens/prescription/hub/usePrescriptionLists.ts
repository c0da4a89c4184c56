import { EVENT_LISTENER_CONSTANTS } from '@/core/constants';
import { withoutOldLinks } from '@/core/records/pdfAge';
import type { Call } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import { useLoaded } from '@/core/requests/useLoaded';
import { currentActing } from '@/core/session/currentActing';
import { useBusEvent } from '@/core/store/hooks';
import { getManualPrescription } from '@/services/appointments';
import { getEPrescriptionShared, getSavedPrescription } from '@/services/prescription';
import type { ReplyWith } from '@/services/request';
import type { ListedFile } from './rows';

function sender() {
  const { userId, userTypeCode } = currentActing();
  return { user_id: userId, user_type: String(userTypeCode) };
}

function listBody(appointment_id: string) {
  const principal = sender();
  return { 'authorizer-principal-id': principal, user_id: principal.user_id, appointment_id };
}

/** The codes by which a list says that it is empty. */
export const NO_FILES = [504, 511];

export const savedPrescitionFetch = (appointment_id: string) =>
  getSavedPrescription(listBody(appointment_id));

const files =
  (call: Call<ReplyWith<{ data?: ListedFile[] }>>) =>
  async (need: Need): Promise<ListedFile[]> =>
    (await need(call, { none: NO_FILES }))?.data ?? [];

/** The prescriptions of an appointment: on paper, saved and shared. */
export function usePrescriptionLists(appointment_id: string) {
  const keys = [appointment_id];
  const manual = useLoaded(
    keys,
    files(() => getManualPrescription({ ...sender(), appointment_id })),
    { loader: 'busy' },
  );
  const saved = useLoaded(keys, async (need) =>
    withoutOldLinks(await files(() => savedPrescitionFetch(appointment_id))(need)),
  );
  const shared = useLoaded(
    keys,
    files(() => getEPrescriptionShared(listBody(appointment_id))),
  );
  useBusEvent(EVENT_LISTENER_CONSTANTS.REFRESHPRESCRIPTIONLIST, saved.reload);
  return { manual, saved, shared };
}
