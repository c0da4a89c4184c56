import { useEffect, useState } from 'react';
import { isOk, saysNoneBooked } from '@/core/requests/ask';
import { usePages } from '@/core/requests/usePages';
import { readSession } from '@/core/session/session';
import { fetchPreviousCheckup } from '@/services/booking';
import type { PastAppointment } from '../records';

/** The past appointments of all days, or of one. */
export function useCheckups(day: string, isCalendarOpen: boolean) {
  const pages = usePages<PastAppointment>([day], {
    idOf: ({ appointment_id }) => appointment_id,
    load: async (page_no, need) => {
      const body = {
        patient_id: (await readSession())?.user_id,
        rows_per_page: 10,
        search_string: '',
        page_no,
        upcoming: false,
        ...(day && { start_date: day }),
      };
      const reply = await need(() => fetchPreviousCheckup(body), {
        // Without visits a message says why there are none.
        accept: (each) => isOk(each) && (each.past_appointments?.length > 0 || !each.message),
        // A later one is asked for only where the one before has said that there is one.
        none: (each) => page_no === 1 && (isOk(each) || saysNoneBooked(each)),
      });
      if (!reply) return { rows: [] };
      const isLast = page_no >= (Number(reply.total_pages_count) || 1);
      return { rows: reply.past_appointments ?? [], isLast };
    },
  });

  // The calendar goes on showing the other days while one is chosen.
  const [completeList, setCompleteList] = useState<readonly PastAppointment[]>([]);
  useEffect(() => {
    if (!day && pages.face === 'ready') setCompleteList(pages.rows);
  }, [day, pages.face, pages.rows]);

  // It marks the visits of all pages, not only of those that were scrolled to.
  const { next, more } = pages;
  useEffect(() => {
    if (isCalendarOpen && !day && next === 'unasked') void more();
  }, [isCalendarOpen, day, next, more]);

  return { pages, completeList };
}
