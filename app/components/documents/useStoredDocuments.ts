import { useEffect, useRef, useState } from 'react';
import { showSnackBar } from '@/core/notices/snackbar';
import type { Answer } from '@/core/requests/ask';
import { actingUserId, UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import {
  fetchingDocument,
  fetchingReceiverDocument,
  getManualPrescription,
} from '@/services/appointments';
import { askForList } from './askForList';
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

export const hitApiToGetDocuments = (appointment_id: string) =>
  askForList(() => fetchingDocument({ appointment_id }), { isAnyStatus: true });

export const hitApiToGetReceiverDocuments = (appointment_id: string) =>
  askForList(() =>
    fetchingReceiverDocument({ appointment_id, 'authorizer-principal-id': { user_type: 1 } }),
  );

function hitGetManualPrescriptionApi(appointment_id: string) {
  const isDoctor = UserData.user_type?.toLowerCase() === 'doctor';
  const user_id = isDoctor ? UserData.user_id : actingUserId();
  const user_type = isDoctor ? '1' : '4';
  return askForList(() => getManualPrescription({ user_id, appointment_id, user_type }));
}

const requests: Record<DocumentList, (appointmentId: string) => Promise<Answer>> = {
  documents: hitApiToGetDocuments,
  guest: hitApiToGetReceiverDocuments,
  prescriptions: hitGetManualPrescriptionApi,
};

/** One stored list of an appointment, loaded when its drawer opens. `onFound` hears of a filled one. */
export function useStoredDocuments(
  appointmentId: string,
  list: DocumentList | null,
  onFound: () => void,
) {
  const [stored, setStored] = useState<readonly FileObj[]>([]);
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>(list ? 'loading' : 'ready');
  const isOpen = useRef(true);

  const load = async () => {
    if (!list) return;
    setState('loading');
    const answer = await requests[list](appointmentId);
    if (!isOpen.current) return;
    setState(answer.ok ? 'ready' : 'failed');
    if (answer.ok) {
      const found = recordsOf(answer.reply.data, records[list]);
      setStored(found);
      if (found.some(({ name }) => name)) onFound();
    } else if (answer.reply && list === 'prescriptions') {
      showSnackBar(answer.reply.errorMessage || answer.message, palette.lightRed);
    }
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the drawer serves one appointment and goes
  useEffect(() => {
    isOpen.current = true;
    load();
    return () => {
      isOpen.current = false;
    };
  }, []);

  return { stored, setStored, state, load };
}
