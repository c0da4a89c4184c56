import { useEffect, useState } from 'react';
import {
  instantConsultationMeetingId,
  isFromInstantConsultationLink,
  resetInstantConsultProperties,
  setInstantConsultationData,
} from '@/core/links/consultationLink';
import { withoutAuthinstantConsultStatus } from '@/services/accounts';
import { isLinkExpired } from './instantLink';
import { codeOf } from './request';

/** Settles when the link's record has come, or won't: its booking can't begin without that. */
export let linkCheck: Promise<void> = Promise.resolve();

/** Judges the age of the instant-consultation link that has led a patient to a login screen. */
export function useInstantLink(isPatient: boolean) {
  const [isAsking, setIsAsking] = useState(false);
  const [isExpired, setIsExpired] = useState(false);

  useEffect(() => {
    if (isPatient && isFromInstantConsultationLink) linkCheck = instantConsultAPICall();

    async function instantConsultAPICall() {
      const meeting_id = instantConsultationMeetingId;
      setIsAsking(true);
      const reply = await withoutAuthinstantConsultStatus({ meeting_id }).catch(() => null);
      setIsAsking(false);
      // Another link may have been followed meanwhile.
      if (!reply || codeOf(reply) !== 200 || meeting_id !== instantConsultationMeetingId) return;
      const record = reply.data?.[0] ?? {};
      const isOver = isLinkExpired(record.link_generated_at, Date.now());
      setIsExpired(isOver);
      if (isOver) resetInstantConsultProperties();
      else setInstantConsultationData(record);
    }
  }, [isPatient]);

  return {
    isAsking,
    isExpired,
    close: () => {
      setIsExpired(false);
      resetInstantConsultProperties();
    },
  };
}
