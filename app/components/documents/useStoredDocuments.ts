import { showSnackBar } from '@/core/notices/snackbar';
import { FAILURE_TEXT, isOk } from '@/core/requests/ask';
import type { Failure } from '@/core/requests/load';
import { useLoaded } from '@/core/requests/useLoaded';
import { actingUserId, UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import {
  fetchingDocument,
  fetchingReceiverDocument,
  getManualPrescription,
} from '@/services/appointments';
import type { ServiceReply } from '@/services/request';
import { askForList, hasList } from './askForList';
import type { FileObj } from './fileRecord';
import {
  appointmentDocument,
  guestDocument,
  manualPrescription,
  recordsOf,
  type StoredDocument,
} from './storedRecords';

/** The lists that the backend keeps for an appointment. */
export type DocumentList = 'documents' | 'guest' | 'prescriptions';

const records: Record<DocumentList, (stored: StoredDocument) => FileObj> = {
  documents: appointmentDocument,
  guest: guestDocument,
  prescriptions: manualPrescription,
};

const requests: Record<DocumentList, (appointment_id: string) => Promise<ServiceReply>> = {
  documents: (appointment_id) => fetchingDocument({ appointment_id }),
  guest: (appointment_id) =>
    fetchingReceiverDocument({ appointment_id, 'authorizer-principal-id': { user_type: 1 } }),
  prescriptions(appointment_id) {
    const isDoctor = UserData.user_type?.toLowerCase() === 'doctor';
    const user_id = isDoctor ? UserData.user_id : actingUserId();
    return getManualPrescription({ user_id, appointment_id, user_type: isDoctor ? '1' : '4' });
  },
};

export const hitApiToGetDocuments = (appointmentId: string) =>
  askForList(() => requests.documents(appointmentId), { isAnyStatus: true });

export const hitApiToGetReceiverDocuments = (appointmentId: string) =>
  askForList(() => requests.guest(appointmentId));

function sayRefused({ reply, message }: Failure): void {
  if (!reply) return;
  // What a success says of itself is no reason for a failure.
  showSnackBar(reply.errorMessage || (isOk(reply) ? FAILURE_TEXT : message), palette.lightRed);
}

const none: readonly FileObj[] = [];

/** One stored list of an appointment, loaded when its drawer opens. `onFound` hears of a filled one. */
export function useStoredDocuments(
  appointmentId: string,
  list: DocumentList | null,
  onFound: () => void,
) {
  const load = useLoaded<readonly FileObj[]>(
    [appointmentId, list],
    async (need) => {
      if (!list) return none;
      const accept = (reply: ServiceReply) => hasList(reply, list === 'documents');
      const { data } = await need(() => requests[list](appointmentId), { accept });
      return recordsOf(data, records[list]);
    },
    { when: list !== null, onFailed: list === 'prescriptions' ? sayRefused : undefined },
  );
  const stored = load.face === 'ready' ? load.data : none;
  useOnChange([load.face], () => {
    if (stored.some(({ name }) => name)) onFound();
  });

  return { stored, setStored: load.change, state: list ? load.face : 'ready', load: load.reload };
}
