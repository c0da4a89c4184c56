import { useEffect, useState } from 'react';
import type { FileObj } from '@/components/documents/fileRecord';
import {
  appointmentDocument,
  guestDocument,
  recordsOf,
} from '@/components/documents/storedRecords';
import {
  hitApiToGetDocuments,
  hitApiToGetReceiverDocuments,
} from '@/components/documents/useStoredDocuments';
import { useBusEvent } from '@/core/store/hooks';
import { EveryFiveSecs } from '@/core/time/clock';
import { useOneAtATime } from '@/core/useOneAtATime';

/** Spares the eye a spinner that only flashes. */
const SPINNER_TAIL_MS = 500;

const idsOf = (list: readonly FileObj[] | null) => list?.map(({ documentId }) => documentId).join();

/** One list; null until it was loaded. A refresh that brings the same documents changes nothing. */
function useList(ask: typeof hitApiToGetDocuments, toRecord: typeof appointmentDocument) {
  const [list, setList] = useState<readonly FileObj[] | null>(null);
  const oneAtATime = useOneAtATime();
  const load = async (appointmentId: string) => {
    const answer = await oneAtATime(() => ask(appointmentId));
    if (!answer?.ok) return;
    const found = recordsOf(answer.reply.data, toRecord);
    setList((before) => (idsOf(before) === idsOf(found) ? before : found));
  };
  return { list, load };
}

/** What the patient's side, the practice and the guest of a consultation have attached. */
export function useSharedDocuments(appointmentId: string, isRefreshed: boolean) {
  const documents = useList(hitApiToGetDocuments, appointmentDocument);
  const guest = useList(hitApiToGetReceiverDocuments, guestDocument);
  const [running, setRunning] = useState(0);

  /** The spinner shows until the work is done. */
  const showWork = async (work: Promise<unknown>) => {
    setRunning((count) => count + 1);
    await work;
    setTimeout(() => setRunning((count) => count - 1), SPINNER_TAIL_MS);
  };
  const loadAll = () => Promise.all([documents.load(appointmentId), guest.load(appointmentId)]);
  const load = () => showWork(loadAll());

  // biome-ignore lint/correctness/useExhaustiveDependencies: the drawer serves one appointment and goes
  useEffect(() => {
    load();
  }, []);
  useBusEvent(EveryFiveSecs, () => {
    if (isRefreshed) loadAll();
  });

  return {
    records: [...(documents.list ?? []), ...(guest.list ?? [])],
    isLoading: running > 0,
    isComplete: documents.list !== null && guest.list !== null,
    load,
    showWork,
  };
}
