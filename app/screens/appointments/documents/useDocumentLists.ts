import { useEffect, useState } from 'react';
import { askForList } from '@/components/documents/askForList';
import type { StoredDocument } from '@/components/documents/storedRecords';
import { EVENT_LISTENER_CONSTANTS } from '@/core/constants';
import { GlobalLoader } from '@/core/notices/loaders';
import { useBusEvent } from '@/core/store/hooks';
import { fetchingDocument, getPastPrescriptionV2 } from '@/services/appointments';
import type { ReplyWith } from '@/services/request';
import { type DocumentItem, pastPrescriptions, splitDocuments } from './lists';

type Source = 'documents' | 'prescriptions';

/** How a source's last load ended. */
type State = 'loading' | 'ready' | 'failed';

interface Lists {
  patient: DocumentItem[];
  doctor: DocumentItem[];
  prescriptions: DocumentItem[];
}

/** The three lists of the documents screen. What a load doesn't bring stays as it was. */
export function useDocumentLists(appointment_id: string) {
  const [lists, setLists] = useState<Lists>({ patient: [], doctor: [], prescriptions: [] });
  const [states, setStates] = useState<Record<Source, State>>({
    documents: 'loading',
    prescriptions: 'loading',
  });

  const load = async (
    source: Source,
    call: () => Promise<ReplyWith<{ data: StoredDocument[] }>>,
    read: (elements: StoredDocument[]) => Partial<Lists>,
  ) => {
    const mark = (state: State) => setStates((before) => ({ ...before, [source]: state }));
    mark('loading');
    const answer = await askForList(call, { isAnyStatus: true });
    const elements = answer.ok ? answer.reply.data : [];
    if (elements.length) setLists((before) => ({ ...before, ...read(elements) }));
    mark(answer.ok ? 'ready' : 'failed');
  };

  const loadPrescriptions = () =>
    load(
      'prescriptions',
      () => getPastPrescriptionV2({ appointment_id }),
      (elements) => ({ prescriptions: pastPrescriptions(elements) }),
    );
  useBusEvent(EVENT_LISTENER_CONSTANTS.REFRESHPRESCRIPTIONLIST, loadPrescriptions);

  const loadAll = () => {
    loadPrescriptions();
    load('documents', () => fetchingDocument({ appointment_id }), splitDocuments);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the screen shows one appointment
  useEffect(() => {
    loadAll();
  }, []);

  const isLoading = Object.values(states).includes('loading');
  useEffect(() => {
    if (!isLoading) return;
    GlobalLoader.showLoader();
    return GlobalLoader.hideLoader;
  }, [isLoading]);

  return { lists, states, isLoading, loadAll };
}
