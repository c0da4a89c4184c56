import { UserData } from '@/core/session/userData';
import { getFormattedDateLocal } from '@/core/time/dates';
import { doctorLastFeedback } from '@/services/practice';
import { askForUser } from './askForUser';
import type { Home } from './Home';

/** Asks for a rating of the last consultation that the doctor hasn't rated. */
export async function lastRatingInfo(home: Home): Promise<void> {
  const answer = await askForUser(() => doctorLastFeedback({ user_id: UserData.user_id }));
  if (!answer.ok || answer.reply.feedback_provided !== false) return;
  const { appointment_id = '', patient_name, appointment_date } = answer.reply.data ?? {};
  const day = getFormattedDateLocal(appointment_date);
  home.set({
    ratingPrompt: {
      appointmentId: appointment_id,
      rateDetails: `Patient ${patient_name}.Completed on ${day}`,
    },
  });
}
