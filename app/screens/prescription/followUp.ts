import { updateFollowUpDate } from '@/services/appointments';
import { saveInTurn } from './saveInTurn';

/** The follow-up date is kept with the appointment, as a reminder, and travels with no other save. */

const turnOf = (appointmentId: string) => `follow-up ${appointmentId}`;

export const saveFollowUp = (id: string, follow_up_date: string) =>
  saveInTurn(turnOf(id), (cancelToken) =>
    updateFollowUpDate({ id, follow_up_date, prescription: true, cancelToken }),
  );

/** To be waited for before the date is read: the old one would come back, and be saved again. */
export const followUpSaved = (appointmentId: string): Promise<void> =>
  saveInTurn(turnOf(appointmentId), async () => undefined);
