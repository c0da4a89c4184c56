import { useMemo, useState } from 'react';
import { isInstant } from '@/core/records/consultationLabels';
import { isOk, saysNoneBooked } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { usePages } from '@/core/requests/usePages';
import { getPatientUpcomingAppoitments, patientLastFeedback } from '@/services/booking';
import { parseAppointmentObj } from '@/services/parsers';
import { getActiveCard } from '@/services/practice';
import { addBttnArray, type UpcomingAppointment } from '../cards/buttons';
import { ratingText } from './homeRules';

/** The appointment that is about to start, those after it, and the last one if it lacks its stars. */
export function useAppointments(patient_id: string | undefined) {
  // Each refresh is a round of its own: nothing that an earlier one asked for can reach it.
  const [round, setRound] = useState(0);
  const [ratingClosedIn, setRatingClosedIn] = useState(-1);
  const keys = [patient_id, round];

  const active = useLoaded(
    keys,
    async (need) => {
      const reply = await need(() => getActiveCard({ patient_id }, false), { accept: () => true });
      const isThere = isOk(reply) && reply.data;
      return isThere ? parseAppointmentObj(reply.data) : undefined;
    },
    { when: patient_id !== undefined },
  );
  const when = active.face === 'ready';

  const unrated = useLoaded(
    keys,
    async (need) => {
      const { feedback_provided, data } = await need(() =>
        patientLastFeedback({ user_id: patient_id }),
      );
      if (feedback_provided !== false || !data?.appointment_id) return undefined;
      return { appointmentId: data.appointment_id as string, text: ratingText(data) };
    },
    { when },
  );

  const pages = usePages<UpcomingAppointment>(keys, {
    when,
    idOf: ({ id }) => id,
    load: async (page_no, need) => {
      const body = { patient_id, rows_per_page: 10, page_no };
      const reply = await need(() => getPatientUpcomingAppoitments(body), { none: saysNoneBooked });
      const sent: object[] = reply?.upcoming_appointments ?? [];
      const rows = sent.map((each) => addBttnArray(parseAppointmentObj(each), Date.now()));
      return { rows, isLast: page_no === 1 && rows.every(isInstant) };
    },
  });
  const rows = useMemo(() => pages.rows.filter((row) => !isInstant(row)), [pages.rows]);

  const nextRound = async () => setRound((before) => before + 1);
  const list = { ...pages, rows, reload: nextRound };
  const upcoming =
    active.face === 'failed' ? { ...list, face: active.face, message: active.message } : list;
  const isLoading = upcoming.face === 'loading';
  return {
    round,
    active: active.face === 'ready' ? active.data : undefined,
    upcoming,
    rating: unrated.face === 'ready' && ratingClosedIn !== round ? unrated.data : undefined,
    closeRating: () => setRatingClosedIn(round),
    isRefreshing: isLoading && round > 0,
    refresh: () => {
      if (!isLoading) void nextRound();
    },
  };
}
