import { useRef, useState } from 'react';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import { downloadAbhaHealthCard } from '@/services/booking';
import { downloadFileFromBase64Url } from '@/services/downloads';

const FAILED = 'Download file failed!';

interface Owner {
  txnid: string;
  patient_id?: string;
}

interface Manner {
  /** Of the message when the card can't be fetched. */
  tone: string;
  /** Whether a fetch that nobody waits for says that it got no answer. */
  saysNoAnswer: boolean;
}

/** The health card: fetched as soon as it is offered, and again if that has failed. */
export function useHealthCard({ tone, saysNoAnswer }: Manner) {
  const [owner, setOwner] = useState<Owner>();
  const [isSaving, setIsSaving] = useState(false);
  const content = useRef('');

  async function hitDownloadAbhaHealthCard(of: Owner, isAwaited: boolean): Promise<boolean> {
    const answer = await ask(() => downloadAbhaHealthCard({ ...of, type: 'card' }), { say: false });
    if (answer.ok) content.current = answer.reply.content ?? '';
    else if (answer.reply || isAwaited || saysNoAnswer) showSnackBar(FAILED, tone);
    return answer.ok;
  }

  async function save(): Promise<void> {
    if (!content.current && !(owner && (await hitDownloadAbhaHealthCard(owner, true)))) return;
    if (!content.current) return showSnackBar(FAILED, palette.red2);
    await downloadFileFromBase64Url(content.current).catch((error) =>
      showSnackBar(error?.message || FAILED, palette.red2),
    );
  }

  return {
    isOffered: owner !== undefined,
    isSaving,
    offer(to: Owner) {
      setOwner(to);
      void hitDownloadAbhaHealthCard(to, false);
    },
    async onDownloadPress() {
      setIsSaving(true);
      await save();
      setIsSaving(false);
    },
  };
}
