import { EVENT_LISTENER_CONSTANTS } from '@/core/constants';
import type { Call } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import { useLoaded } from '@/core/requests/useLoaded';
import { useBusEvent } from '@/core/store/hooks';
import {
  savedPrescitionFetch,
  sender,
  sharedPrescriptionFetch,
} from '@/screens/prescription-output/pdfAge';
import { getManualPrescription } from '@/services/appointments';
import type { ReplyWith } from '@/services/request';
import type { ListedFile } from './rows';

/** The codes by which a list says that it is empty. */
export const NO_FILES = [504, 511];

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
  const saved = useLoaded(
    keys,
    files(() => savedPrescitionFetch(appointment_id)),
  );
  const shared = useLoaded(
    keys,
    files(() => sharedPrescriptionFetch(appointment_id)),
  );
  useBusEvent(EVENT_LISTENER_CONSTANTS.REFRESHPRESCRIPTIONLIST, saved.reload);
  return { manual, saved, shared };
}
