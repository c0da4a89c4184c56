import { useEffect, useState } from 'react';
import { usePages } from '@/core/requests/usePages';
import { readSession } from '@/core/session/session';
import { fetchPreviousCheckup } from '@/services/booking';
import type { PastAppointment } from '../records';

/** Codes by which the backend says, in its `message`, that there are none. */
const NONE = [404, 503];

/** The past appointments of all days, or of one. Their `facts` are what is said when there are none. */
export function useCheckups(day: string) {
  const pages = usePages<PastAppointment, string>([day], {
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
      const reply = await need(() => fetchPreviousCheckup(body), { accept: [200, ...NONE] });
      if (reply.message || Number(reply.statusCode) !== 200) {
        return { rows: [], facts: reply.message };
      }
      const isLast = page_no >= (Number(reply.total_pages_count) || 1);
      return { rows: reply.past_appointments ?? [], isLast };
    },
  });

  // The calendar goes on showing the other days while one is chosen.
  const [completeList, setCompleteList] = useState<readonly PastAppointment[]>([]);
  useEffect(() => {
    if (!day && pages.face === 'ready') setCompleteList(pages.rows);
  }, [day, pages.face, pages.rows]);

  return { pages, completeList };
}
