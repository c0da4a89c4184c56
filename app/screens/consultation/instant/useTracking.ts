import { useRef, useState } from 'react';
import { ask } from '@/core/requests/ask';
import { useBusEvent } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { EveryTenSecs } from '@/core/time/clock';
import { useOnChange } from '@/core/useOnChange';
import { instantConsultationStatus } from '@/services/consultation';
import { patientConsultationTracking } from '@/services/practice';
import {
  hasExpired,
  type InstantConsultTracking,
  isPaying,
  noProgress,
  progressAfter,
} from './rules';

const plainly = { tone: palette.darkGrey };

/** Follows the patient until the payment, and cancels a link that has waited too long for it. */
export function useTracking(instant_consult_id: string | number) {
  const [progress, setProgress] = useState(noProgress);
  const [isCancelled, setIsCancelled] = useState(false);
  const known = useRef(progress);
  const payingSince = useRef<number>(undefined);

  const poll = async () => {
    if (known.current.appointment) return;
    const answer = await ask(() => patientConsultationTracking({ instant_consult_id }), plainly);
    const tracking: InstantConsultTracking | undefined = answer.ok ? answer.reply.data : undefined;
    if (!tracking) return;
    known.current = progressAfter(known.current, tracking);
    setProgress(known.current);
    const now = Date.now();
    if (isPaying(tracking)) payingSince.current ??= now;
    if (known.current.appointment || !hasExpired(tracking, now, payingSince.current)) return;
    const body = { instant_consult_id, is_cancelled: true };
    if ((await ask(() => instantConsultationStatus(body), plainly)).ok) setIsCancelled(true);
  };
  useOnChange([instant_consult_id], () => void poll());
  useBusEvent(EveryTenSecs, poll);

  return { ...progress, isCancelled };
}
